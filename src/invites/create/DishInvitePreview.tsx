/*
 * Prepares the guests' page and shows it full-screen over the form. Preparing starts once on mount
 * and ends in a page or in 'failed'; a page that WebPage can't show ends in 'failed' as well.
 * Closing aborts what is under way, and the back key and the title bar both lead to onClose.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../../frame/controls/BackButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { subscribeBackKey } from '../../platform/backKey'
import { WebPage } from '../../platform/WebPage'
import { preparePreview } from './previewInvite'
import type { InviteDetails } from './sendInvite'

interface DishInvitePreviewProps {
  details: InviteDetails
  onClose: () => void
}

/** The page that guests will see, over the form that it was opened from. Nothing can be sent there. */
export function DishInvitePreview({ details, onClose }: DishInvitePreviewProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  // Nothing here leads back to 'preparing': after a failure, another try means closing the preview
  // and opening it again.
  const [page, setPage] = useState<'preparing' | 'failed' | { html: string; script: string }>('preparing')
  // An effect event reads the current details and language without being a dependency, so a change
  // of either doesn't start the work over.
  const prepare = useEffectEvent((signal: AbortSignal) => preparePreview(details, resolvedLanguage, signal))
  // The caller passes a new onClose at each render; this way the back key is subscribed once and
  // still reaches the latest.
  const close = useEffectEvent(onClose)

  useEffect(() => {
    const leaving = new AbortController()
    // Drops a result that arrives after closing.
    const show = (next: typeof page) => leaving.signal.aborted || setPage(next)
    prepare(leaving.signal).then(show, error => {
      // An abort rejects too, but leaving is no failure and isn't logged.
      if (!leaving.signal.aborted) console.warn('Preview not shown:', error)
      show('failed')
    })
    return () => leaving.abort()
  }, [])
  useEffect(
    () =>
      subscribeBackKey(() => {
        close()
        // Marks the key as handled, so that one press closes the preview and not the form below it
        // as well.
        return true
      }),
    [],
  )

  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        styles.screen,
        { backgroundColor: colors.background, paddingTop: insets.top },
      ]}
    >
      <TitleBar
        title={t('invite.previewTitle')}
        left={<BackButton label={t('invite.previewBack')} onPress={onClose} />}
      />
      {page === 'failed' ? (
        <NothingHere
          icon="cloud-off"
          title={t('invite.previewFailed')}
          hint={t('invite.previewFailedHint')}
        />
      ) : page === 'preparing' ? (
        <View style={styles.preparing}>
          <ActivityIndicator size="large" color={colors.primary} />
          <ThemedText style={[styles.wait, { color: colors.textSecondary }]}>
            {t('invite.previewPreparing')}
          </ThemedText>
        </View>
      ) : (
        <WebPage
          source={{ html: page.html }}
          script={page.script}
          showsWebPictures
          onFailed={() => setPage('failed')}
        />
      )}
    </View>
  )
}

/**
 * The bottom padding lifts the spinner above the middle: 120 less room to centre in moves it up by
 * 60.
 */
const styles = StyleSheet.create({
  screen: { zIndex: 1 },
  preparing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingBottom: 120 },
  wait: { fontSize: 14, lineHeight: 20 },
})
