import { useEffect, useSyncExternalStore } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { BackButton } from '../../frame/controls/BackButton'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useGoBack } from '../../frame/useGoBack'
import { useLeaveGuard } from '../../frame/useLeaveGuard'
import { useMadeOnce } from '../../frame/useMadeOnce'
import { FormScrollView } from '../../platform/keyboard'
import { makerPageAddress } from '../makerPages'
import { useSettingsMessages } from '../settingsMessages'
import { FeedbackForm } from './FeedbackForm'
import { FeedbackItemCard } from './FeedbackItemCard'
import { createFeedbackDesk, type FeedbackDeskState, trackFeedbackEvent } from './feedbackDesk'
import { markSupportRepliesSeen } from './supportFeedback'

/** Writes to the app's maker and shows the replies. */
export function HelpFeedbackScreen() {
  const { t } = useLanguage()
  const { background } = useThemeColors()
  const desk = useMadeOnce(createFeedbackDesk)
  const state = useSyncExternalStore(desk.subscribe, desk.read, desk.read)
  useEffect(() => void desk.load(), [desk])

  const { message, images, items, isLoading, couldNotLoad } = state
  // A reply that comes when the user has left again is still news.
  useEffect(() => void markSupportRepliesSeen(items).catch(() => {}), [items])

  const isHalfWritten = message.trim() !== '' || images.length > 0
  useLeaveGuard(isHalfWritten, async leave => {
    const [title, loss] = [t('supportFeedback.unsentTitle'), t('supportFeedback.unsentMessage')]
    if (!(await askBeforeLoss(t, title, loss, t('common.discard')))) return
    desk.discard()
    leave()
  })

  const goBack = useGoBack('/(tabs)')

  return (
    <SafeAreaView edges={['top', 'bottom']} style={[styles.screen, { backgroundColor: background }]}>
      <TitleBar title={t('supportFeedback.title')} left={<BackButton onPress={goBack} />} />
      <SoftEdge />
      <FormScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <FeedbackForm desk={desk} state={state} />
        <ContactCard />
        <MyFeedback {...{ items, isLoading, couldNotLoad }} onRetry={desk.load} />
      </FormScrollView>
    </SafeAreaView>
  )
}

function ContactCard() {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { openExternalUrl } = useSettingsMessages()

  function openContactPage() {
    trackFeedbackEvent('support_feedback_open_contact')
    void openExternalUrl(makerPageAddress('contact', resolvedLanguage))
  }

  return (
    <Pressable role="link" onPress={openContactPage} style={({ pressed }) => pressed && styles.pressed}>
      <Card style={styles.contact}>
        <View style={styles.contactTexts}>
          <ThemedText style={[styles.contactTitle, { color: colors.text }]}>
            {t('supportFeedback.contactDeveloper')}
          </ThemedText>
          <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>
            {t('supportFeedback.contactDeveloperDesc')}
          </ThemedText>
        </View>
        <Icon name="chevron-right" size={22} color={colors.textMuted} />
      </Card>
    </Pressable>
  )
}

interface MyFeedbackProps extends Pick<FeedbackDeskState, 'items' | 'isLoading' | 'couldNotLoad'> {
  onRetry: () => void
}

function MyFeedback({ items, isLoading, couldNotLoad, onRetry }: MyFeedbackProps) {
  const { t } = useLanguage()
  const { primary, textSecondary } = useThemeColors()
  return (
    <>
      <View style={styles.listHead}>
        <SectionHeading>{t('supportFeedback.myFeedback')}</SectionHeading>
        {isLoading && <ActivityIndicator size="small" color={primary} />}
      </View>
      {items.map(item => (
        <FeedbackItemCard key={item.id} item={item} />
      ))}
      {couldNotLoad && <ListUnreadable onRetry={onRetry} />}
      {!isLoading && !couldNotLoad && items.length === 0 && (
        <ThemedText style={[styles.hint, { color: textSecondary }]}>
          {t('supportFeedback.emptyList')}
        </ThemedText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 12, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 32 },
  pressed: { opacity: 0.75 },
  contact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  contactTexts: { flex: 1, minWidth: 0, gap: 2 },
  contactTitle: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  hint: { fontSize: 13, lineHeight: 19 },
  listHead: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 12 },
})
