/*
 * Frames the results of one invite, as a page or in a sheet, and decides what fills the frame: the
 * results, the reason why they couldn't be read, or a spinner. useInviteResults holds the state
 * and does the loading and sharing; this component passes its options on and hands the results
 * down.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { InviteFrame, type InvitePresentation } from '../InviteFrame'
import { InvitesUnreadable } from '../InvitesUnreadable'
import { InviteResults } from './InviteResults'
import { type InviteResultsOptions, useInviteResults } from './useInviteResults'

interface DishInviteResultsContentProps extends InviteResultsOptions {
  /**
   * "page" unless told otherwise. It shapes the frame and tells the results whether they lie on a
   * sheet.
   */
  presentation?: InvitePresentation
}

/** Who wants which dishes, and the menu that the cook makes of it. Another invite needs another one of these. */
export function DishInviteResultsContent({
  presentation = 'page',
  ...options
}: DishInviteResultsContentProps) {
  const { t } = useLanguage()
  const { primary, textSecondary } = useThemeColors()
  const results = useInviteResults(options)
  // The invite is looked at first: once there is one, it stays on screen even if a failure is set
  // as well. Neither of the two means that loading is still under way. The share button also waits
  // for the invite.
  const { invite, failure } = results
  return (
    <InviteFrame
      presentation={presentation}
      title={t('invite.resultsTitle')}
      onBack={options.onClose}
      action={
        invite && {
          icon: 'share',
          label: t('invite.shareResults'),
          // The button expects no promise, so the result of sharing isn't waited for.
          onPress: () => void results.shareAgain(),
        }
      }
    >
      {invite ? (
        <InviteResults results={results} invite={invite} onSheet={presentation === 'sheet'} />
      ) : failure ? (
        <InvitesUnreadable
          title="invite.resultsFailed"
          reason={failure}
          onRetry={() => void results.load()}
        />
      ) : (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={primary} />
          <ThemedText style={[styles.loadingText, { color: textSecondary }]}>
            {t('invite.resultsLoading')}
          </ThemedText>
        </View>
      )}
    </InviteFrame>
  )
}

/**
 * The loading block fills the frame, and its bottom padding lifts the spinner a little above the
 * middle.
 */
const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingBottom: 120 },
  loadingText: { fontSize: 14, lineHeight: 20 },
})
