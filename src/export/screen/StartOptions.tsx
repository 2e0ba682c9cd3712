/*
 * Presents what an export contains and lets the user choose between two arrangements before
 * starting it. The choice is read from pdfExport and written back through setGrouping, so no state
 * is held here and the marked option follows the hook. The main button calls confirmStart, and a
 * way back is offered where a job already exists.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { TagLabel } from '../../frame/controls/TagLabel'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipePdfExport } from './useRecipePdfExport'

interface StartOptionsProps {
  pdfExport: RecipePdfExport
  /**
   * Size of the library as it is now, not of an earlier job; it is filled into the texts about the
   * whole export.
   */
  recipeCount: number
  onSheet: boolean
}

/** What an export brings, and how it may arrange the recipes. */
export function StartOptions({ pdfExport, recipeCount, onSheet }: StartOptionsProps) {
  const { t } = useLanguage()
  const { textSecondary } = useThemeColors()
  // The job matters here only for the way back. If there is one, the user came by asking for a new
  // export, and setWantsNewExport(false) returns to that job. Without one these options are the
  // only view, so the button is left out. During a start it is disabled, and the main button shows
  // itself busy.
  const { job, grouping, setGrouping, isStarting, confirmStart, setWantsNewExport } = pdfExport
  return (
    <>
      <Card onSheet={onSheet} style={styles.card}>
        <SectionHeading>{t('recipePdf.completeOptionTitle')}</SectionHeading>
        <ThemedText style={[styles.body, { color: textSecondary }]}>
          {t('recipePdf.completeOptionBody', recipeCount)}
        </ThemedText>
        <Feature icon="menu-book" text={t('recipePdf.featureAllRecipes', recipeCount)} />
        <Feature icon="photo-library" text={t('recipePdf.featureAllImages')} />
        <Feature icon="notifications-none" text={t('recipePdf.featureBackground')} />
      </Card>
      <View role="radiogroup" style={styles.modes}>
        <SectionHeading style={styles.heading}>{t('recipePdf.modeTitle')}</SectionHeading>
        <Mode
          icon="category"
          title={t('recipePdf.modeCategoryTitle')}
          badge={t('recipePdf.modeRecommended')}
          body={t('recipePdf.modeCategoryBody')}
          isChosen={grouping === 'category'}
          onSheet={onSheet}
          onPress={() => setGrouping('category')}
        />
        <Mode
          icon="auto-stories"
          title={t('recipePdf.modeDefaultTitle')}
          body={t('recipePdf.modeDefaultBody')}
          isChosen={grouping === 'default'}
          onSheet={onSheet}
          onPress={() => setGrouping('default')}
        />
      </View>
      <MainButton
        icon="file-download"
        label={t('recipePdf.exportAllAction')}
        isBusy={isStarting}
        onPress={confirmStart}
      />
      {job && (
        <TextButton
          label={t('common.back')}
          tone="textSecondary"
          disabled={isStarting}
          onPress={() => setWantsNewExport(false)}
        />
      )}
    </>
  )
}

/**
 * One line of the promise list. The check mark at the end is part of the drawing and stands there
 * whatever the state of the export; the text takes the width between the two icons.
 */
function Feature({ icon, text }: { icon: IconName; text: string }) {
  const colors = useThemeColors()
  return (
    <View style={styles.feature}>
      <Icon name={icon} size={20} color={colors.primary} />
      <ThemedText style={[styles.featureText, { color: colors.text }]}>{text}</ThemedText>
      <Icon name="check-circle" size={18} color={colors.primary} />
    </View>
  )
}

interface ModeProps {
  icon: IconName
  title: string
  /**
   * Marks an option as recommended; without it the title stands alone. It has no influence on
   * which option is chosen.
   */
  badge?: string
  body: string
  /**
   * Worked out by the parent from grouping. As each option compares it with a different value, two
   * can't be chosen at once.
   */
  isChosen: boolean
  onSheet: boolean
  onPress: () => void
}

/**
 * One option of the radio group, pressable over its whole card. It doesn't mark itself: a press
 * only calls onPress, and the mark moves when the parent renders again with the new grouping.
 * Pressing the chosen option sets the same value and so never clears the choice. The state is told
 * to screen readers by aria-checked and to the eye by background and radio icon, so these must go
 * on reading the same isChosen.
 */
function Mode({ icon, title, badge, body, isChosen, onSheet, onPress }: ModeProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card onSheet={onSheet} style={[styles.mode, isChosen && { backgroundColor: colors.primarySoft }]}>
        <Icon name={icon} size={24} color={colors.primary} />
        <View style={styles.modeTexts}>
          <View style={styles.modeTitleLine}>
            <ThemedText style={[styles.modeTitle, { color: colors.text }]}>{title}</ThemedText>
            {badge && <TagLabel small label={badge} />}
          </View>
          <ThemedText style={[styles.body, { color: colors.textSecondary }]}>{body}</ThemedText>
        </View>
        <Icon
          name={isChosen ? 'radio-button-checked' : 'radio-button-unchecked'}
          size={22}
          color={isChosen ? colors.primary : colors.textMuted}
        />
      </Card>
    </Pressable>
  )
}

/**
 * The title line may wrap, so that a badge that doesn't fit beside a long title moves below it
 * instead of squeezing it.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  body: { fontSize: 14, lineHeight: 20 },
  feature: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  featureText: { flex: 1, fontSize: 15, lineHeight: 21 },
  modes: { gap: 10 },
  heading: { marginHorizontal: 4 },
  mode: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  modeTexts: { flex: 1, gap: 2 },
  modeTitleLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  modeTitle: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  pressed: { opacity: 0.75 },
})
