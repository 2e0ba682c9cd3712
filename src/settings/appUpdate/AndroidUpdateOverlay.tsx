/*
 * Shows the state of an app update as a card over the whole screen. The caller drives it through
 * `progress`: null hides the overlay, and a value shows the card for its phase. A copy of the last
 * value is kept, so the card can still be drawn after `progress` has become null. `hasEnded`
 * decides on the sign, the button and the back key together, and until it holds none of them lets
 * the user close the overlay.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { ProgressBar } from '../../frame/controls/ProgressBar'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'
import type { AndroidUpdateProgress } from './useAndroidUpdate'

interface AndroidUpdateOverlayProps {
  progress: AndroidUpdateProgress | null
  /**
   * Has to lead to a `progress` of null, as the overlay does not hide itself.
   */
  onClose: () => void
}

/** Follows an update over the whole screen. It can be closed once the update has come to its end. */
export function AndroidUpdateOverlay({ progress, onClose }: AndroidUpdateOverlayProps) {
  const colors = useThemeColors()
  // The last `progress` that was not null. Setting it during the render makes React render again
  // at once with the new value, and the comparison keeps that from repeating endlessly. When
  // 'opened' is followed by null, `drawn` still holds 'opened' while `visible` is already false.
  const [drawn, setDrawn] = useState(progress)
  // The card keeps its texts while it fades out.
  if (progress && progress !== drawn) setDrawn(progress)
  return (
    <OverlayWindow
      visible={progress !== null}
      fade
      onBackKey={() => progress && hasEnded(progress) && onClose()}
    >
      <View style={[styles.window, { backgroundColor: colors.overlay }]}>
        {drawn && <ProgressCard progress={drawn} onClose={onClose} />}
      </View>
    </OverlayWindow>
  )
}

/**
 * The phases that end an update. Any other counts as running, so a new final phase has to be added
 * here, or its card would have no button and ignore the back key.
 */
const hasEnded = ({ phase }: AndroidUpdateProgress) => phase === 'opened' || phase === 'error'

/**
 * The phase picks the texts: its name is the key of the title, and the name with `Body` the key of
 * the text below. A new phase needs both, except that 'error' takes its body from `failure`.
 */
function ProgressCard({ progress, onClose }: { progress: AndroidUpdateProgress; onClose: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const { phase, versionName, error } = progress
  const title = t(`settings.updatePhase.${phase}`)
  // Only a refused install permission has a text of its own; any other error gets the general one.
  const failure =
    error === 'INSTALL_PERMISSION_DENIED' ? 'settings.updatePermissionDenied' : 'settings.updateFailed'
  return (
    <ThemedSurface
      role="dialog"
      aria-label={title}
      style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}
    >
      {hasEnded(progress) ? (
        <View
          style={[
            styles.sign,
            { backgroundColor: phase === 'error' ? colors.dangerSoft : colors.primarySoft },
          ]}
        >
          <Icon
            name={phase === 'error' ? 'error-outline' : 'system-update-alt'}
            size={30}
            color={phase === 'error' ? colors.danger : colors.primary}
          />
        </View>
      ) : (
        <ActivityIndicator size="large" color={colors.primary} style={styles.sign} />
      )}
      <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
        {title}
      </ThemedText>
      <ThemedText aria-live="polite" style={[styles.body, { color: colors.textSecondary }]}>
        {phase === 'error' ? t(failure) : t(`settings.updatePhase.${phase}Body`, versionName)}
      </ThemedText>
      {phase === 'downloading' && <DownloadProgress share={progress.progress} />}
      {hasEnded(progress) && (
        <MainButton label={t('common.confirm')} onPress={onClose} style={styles.close} />
      )}
    </ThemedSurface>
  )
}

/**
 * Turns a share of 0 to 1 into whole percent, once for both the bar and the text, so they agree.
 * 0.456 becomes 46, and 0.996 already reads 100%.
 */
function DownloadProgress({ share }: { share: number }) {
  const { textMuted } = useThemeColors()
  const percent = Math.round(share * 100)
  return (
    <View style={styles.progress}>
      <ProgressBar percent={percent} />
      <ThemedText style={[styles.percent, { color: textMuted }]}>{percent}%</ThemedText>
    </View>
  )
}

/**
 * `sign` gives the spinner and the final icon the same 60 by 60 box, so the title keeps its place
 * when the phase changes. Tabular digits are equally wide, which keeps the percentage steady while
 * it counts.
 */
const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  card: { width: '100%', maxWidth: 340, alignItems: 'center', padding: 24, borderRadius: 20 },
  sign: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: 16, fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  body: { marginTop: 8, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  progress: { alignSelf: 'stretch', gap: 8, marginTop: 20 },
  percent: { fontSize: 13, lineHeight: 18, textAlign: 'center', fontVariant: ['tabular-nums'] },
  close: { alignSelf: 'stretch', marginTop: 20 },
})
