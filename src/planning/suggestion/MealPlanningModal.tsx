/*
 * Runs the window in which meals are suggested, looked over and put into the plans. Preferences
 * are filled in first; generating covers the page with a waiting card that can be cancelled; a
 * finished preview then appears below the folded preferences, and the bottom button now applies
 * it. The planning hook supplies the preview, the preferences and the current activity, and the
 * parts here read these and call back into it. The fold of the form and the slow hint are the only
 * state kept here.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type Animated from 'react-native-reanimated'
import { useAnimatedRef } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { MainButton } from '../../frame/controls/MainButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { clock } from '../../platform/clock'
import { FormScrollView } from '../../platform/keyboard'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { Reachable } from '../../platform/Reachable'
import { CookingPlanLoadingCard } from './CookingPlanLoadingCard'
import { PlanningCard } from './PlanningCard'
import { PreferenceForm } from './PreferenceForm'
import { PreviewDays } from './PreviewDays'
import { summarizePreferences } from './planPreferences'
import type { AiPlanPreview } from './planPreview'
import { type MealPlanning, type MealPlanningOptions, useMealPlanning } from './useMealPlanning'

/** Suggests meals from the user's own recipes and puts them into the plans once the user agrees. */
export function MealPlanningModal(props: MealPlanningOptions) {
  // Called outside the window, so the planning state isn't tied to the screen's life and the back
  // key can reach close.
  const planning = useMealPlanning(props)
  return (
    <OverlayWindow visible={props.visible} slide onBackKey={planning.close}>
      <PlanningScreen planning={planning} />
    </OverlayWindow>
  )
}

/** Exists only while the window shows, so each opening starts with the open form. */
function PlanningScreen({ planning }: { planning: MealPlanning }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const page = useAnimatedRef<Animated.ScrollView>()
  const { preview, activity } = planning
  // Holds the preview for which the form was opened, not a flag. When a new preview B replaces A,
  // B no longer matches and the form folds by itself, with nothing to reset.
  const [formOpenedFor, setFormOpenedFor] = useState<AiPlanPreview>()
  // The form makes room for each new preview.
  const isFormOpen = !preview || preview === formOpenedFor

  // Scrolls on the next frame and looks the page up only then, so a page that is gone by that time
  // is skipped.
  const scrollToEnd = () => requestAnimationFrame(() => page.current?.scrollToEnd({ animated: true }))
  useEffect(() => {
    // Its first day is near the top now, and the form was left at its end.
    if (preview) page.current?.scrollTo({ y: 0, animated: false })
  }, [preview, page])

  // While generating, the page is marked unreachable and lies under the waiting card; while
  // applying, it just ignores touches and stays in view.
  const isGenerating = activity === 'generating'
  return (
    <View
      role="dialog"
      aria-label={t('plan.aiPlanHeaderTitle')}
      style={[styles.fill, { backgroundColor: colors.background, paddingTop: insets.top }]}
    >
      <Reachable
        isReachable={!isGenerating}
        style={[styles.fill, (isGenerating || activity === 'applying') && styles.untouchable]}
      >
        <Header {...planning} />
        <SoftEdge />
        <FormScrollView
          ref={page}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
        >
          {isFormOpen ? (
            <PreferenceForm
              planning={planning}
              header={
                preview && (
                  <PreferenceSummary planning={planning} isOpen onPress={() => setFormOpenedFor(undefined)} />
                )
              }
              // Below the notes there may be a preview, whose end is far away.
              onFocusNotes={() => !preview && scrollToEnd()}
            />
          ) : (
            <PlanningCard>
              <PreferenceSummary
                planning={planning}
                isOpen={false}
                onPress={() => setFormOpenedFor(preview)}
              />
            </PlanningCard>
          )}
          {preview && <PreviewDays preview={preview} planning={planning} />}
        </FormScrollView>
        <BottomBar {...planning} />
      </Reachable>
      {isGenerating && <Waiting onCancel={planning.cancelGeneration} />}
    </View>
  )
}

/**
 * The close button is off while generating or applying. During generation the waiting card's own
 * button is the way out.
 */
function Header({ close, activity }: MealPlanning) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <TitleBar
      title={t('plan.aiPlanHeaderTitle')}
      left={
        <IconButton
          icon="close"
          label={t('common.cancel')}
          color={colors.text}
          disc="onScreen"
          disabled={activity === 'generating' || activity === 'applying'}
          onPress={close}
        />
      }
    />
  )
}

interface PreferenceSummaryProps {
  planning: MealPlanning
  /**
   * Affects the arrow and aria-expanded alone; showing the form is up to the parent.
   */
  isOpen: boolean
  onPress: () => void
}

/** Opens the preferences below a preview, and closes them again. */
function PreferenceSummary({ planning, isOpen, onPress }: PreferenceSummaryProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { mealSettings } = useDatabase()
  // The summary line is put together from the current values at each render, so edits in the open
  // form show up in it without a save.
  const { preferences, tastes } = planning
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [styles.summary, pressed && styles.pressed]}
    >
      <View style={styles.summaryTexts}>
        <SectionHeading>{t('plan.aiPreferenceSettings')}</SectionHeading>
        <ThemedText numberOfLines={1} style={[styles.summaryLine, { color: colors.textSecondary }]}>
          {summarizePreferences(preferences, { tastes, mealSettings, t })}
        </ThemedText>
      </View>
      <Icon name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'} size={24} color={colors.icon} />
    </Pressable>
  )
}

/**
 * Whether a preview exists picks label and action together, so the two can't disagree. Any
 * activity but 'idle' makes the button busy.
 */
function BottomBar({ preview, activity, generateAiPlanPreview, applyAiPlanPreview }: MealPlanning) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The bar adds the bottom inset to its own 10, so an inset of 34 gives 44; the top inset is
  // applied by the screen around it.
  const insets = useSafeAreaInsets()
  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: colors.surface, borderColor: colors.border, paddingBottom: insets.bottom + 10 },
      ]}
    >
      <MainButton
        icon="auto-awesome"
        label={t(preview ? 'plan.aiApplyPreview' : 'plan.aiGenerateMenu')}
        isBusy={activity !== 'idle'}
        onPress={preview ? applyAiPlanPreview : generateAiPlanPreview}
      />
    </View>
  )
}

/** By then something is slower than it should be. */
const SLOW_AFTER_MS = 15_000

/**
 * Mounted anew for each generation, so the slow hint never carries over from an earlier one.
 */
function Waiting({ onCancel }: { onCancel: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const [isSlow, setIsSlow] = useState(false)
  // The arrow hands the result of clock.after to React as the effect's cleanup; braces around the
  // body without a return would drop it. The empty list starts the timer once per mount, and 15 s
  // later the hint changes.
  useEffect(() => clock.after(SLOW_AFTER_MS, () => setIsSlow(true)), [])
  return (
    <Reachable
      isReachable
      takesFocus
      aria-modal
      role="dialog"
      aria-label={t('plan.aiCookingTitle')}
      style={[styles.waiting, { backgroundColor: colors.overlay }]}
    >
      <CookingPlanLoadingCard
        title={t('plan.aiCookingTitle')}
        hint={t(isSlow ? 'plan.aiCookingSlow' : 'plan.aiCookingHint')}
      >
        <Pressable
          role="button"
          onPress={onCancel}
          style={({ pressed }) => [
            styles.cancel,
            { backgroundColor: colors.surfaceAlt },
            buttonStyle,
            pressed && styles.pressed,
          ]}
        >
          <ThemedText style={[styles.cancelLabel, { color: colors.text }]}>{t('common.cancel')}</ThemedText>
        </Pressable>
      </CookingPlanLoadingCard>
    </Reachable>
  )
}

/**
 * The bottom padding of 74 on the centred waiting layer lifts the card by half of that, 37, above
 * the middle.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  content: { gap: 12, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 24 },
  summary: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  summaryTexts: { flex: 1, minWidth: 0, gap: 2 },
  summaryLine: { fontSize: 13, lineHeight: 19 },
  pressed: { opacity: 0.6 },
  bar: { paddingHorizontal: 16, paddingTop: 10, borderTopWidth: StyleSheet.hairlineWidth },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 28,
    paddingBottom: 74,
  },
  cancel: {
    minWidth: 120,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 16,
    paddingHorizontal: 20,
    borderRadius: 14,
  },
  cancelLabel: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
