/*
 * Shows the sheet for an onboarding offer. The offer's mode picks one set of text keys, which the
 * language provider turns into the heading, the body and the labels of the two buttons. The
 * component keeps no state of its own: visibility, the busy flag and the offer come from the
 * caller, and the user's answer goes back through the two callbacks.
 */
import { StyleSheet, View } from 'react-native'
import { MainButton } from '../../frame/controls/MainButton'
import { Sheet, type SheetProps } from '../../frame/controls/Sheet'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import type { TextKey } from '../../frame/texts'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { formatBackupTime } from '../backupTime'
import type { OnboardingOffer } from './findOffer'
import type { OnboardingMode } from './resolveOnboarding'

/**
 * Visibility and the dismissal callback are handed to the sheet untouched; the other props are
 * used here.
 */
interface CloudBackupOnboardingSheetProps extends Pick<SheetProps, 'visible' | 'onDismissed'> {
  offer: OnboardingOffer
  isBusy: boolean
  onAccept: () => void
  /** Also when the user closes the sheet without an answer. */
  onLater: () => void
}

/**
 * Leaving out 'none' lets the compiler demand a full set of texts for any mode added later. The
 * login and enable offers share their title and their refusal, and differ in the body and the
 * accepting button.
 */
const TEXTS: Record<
  Exclude<OnboardingMode, 'none'>,
  Record<'title' | 'body' | 'accept' | 'later', TextKey>
> = {
  restore: {
    title: 'cloudBackup.onboardingRestoreTitle',
    body: 'cloudBackup.onboardingRestoreBody',
    accept: 'cloudBackup.onboardingRestoreAction',
    later: 'cloudBackup.onboardingRestoreLater',
  },
  login: {
    title: 'cloudBackup.onboardingTitle',
    body: 'cloudBackup.onboardingLoginBody',
    accept: 'cloudBackup.onboardingLoginAction',
    later: 'cloudBackup.onboardingLater',
  },
  enable: {
    title: 'cloudBackup.onboardingTitle',
    body: 'cloudBackup.onboardingBody',
    accept: 'cloudBackup.onboardingEnableAction',
    later: 'cloudBackup.onboardingLater',
  },
}

/** Offers to keep the kitchen's data in the cloud, or to bring it back from there. */
export function CloudBackupOnboardingSheet({
  offer: { mode, backups },
  isBusy,
  onAccept,
  onLater,
  ...sheet
}: CloudBackupOnboardingSheetProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  // With mode 'none' there are no texts: the sheet is still rendered, but without label or
  // content. Its visibility stays with the caller, so both have to be changed together.
  const texts = mode === 'none' ? undefined : TEXTS[mode]
  // Nothing is sorted here, so the backup whose time is shown is whichever comes first in the
  // offer. An empty list gives undefined, and the line with the time is then left out.
  const [latest] = backups
  return (
    <Sheet
      {...sheet}
      label={texts && t(texts.title)}
      onClose={onLater}
      busy={isBusy}
      maxHeight={460}
      testID="cloud-backup-onboarding-sheet"
    >
      {texts && (
        <View style={styles.content}>
          <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
            {t(texts.title)}
          </ThemeHeading>
          <ThemedText style={[styles.body, { color: colors.textSecondary }]}>{t(texts.body)}</ThemedText>
          {mode === 'restore' && latest && (
            <ThemedText style={[styles.latest, { color: colors.textMuted }]}>
              {t('cloudBackup.onboardingRestoreMeta', formatBackupTime(latest, resolvedLanguage))}
            </ThemedText>
          )}
          <MainButton label={t(texts.accept)} isBusy={isBusy} onPress={onAccept} />
          <TextButton label={t(texts.later)} tone="textSecondary" disabled={isBusy} onPress={onLater} />
        </View>
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  body: { fontSize: 15, lineHeight: 22, textAlign: 'center', marginBottom: 4 },
  latest: { fontSize: 13, lineHeight: 19, textAlign: 'center' },
})
