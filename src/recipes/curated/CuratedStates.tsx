import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/**
 * Invisible for the first 250 ms, then fades in over 150 ms, so it is fully seen after 400 ms. The
 * 'backwards' fill applies opacity 0 during the delay; without it the spinner would show at once
 * and then vanish before fading in.
 */
export function CuratedLoading() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Animated.View style={[styles.place, comingLate]}>
      <ActivityIndicator size="large" color={colors.primary} />
      <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>
        {t('recipes.curatedLoading')}
      </ThemedText>
    </Animated.View>
  )
}

/**
 * Stays until the caller renders something else, so onRetry has to clear the failure as well as
 * try again.
 */
export function CuratedUnreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useLanguage()
  return (
    <NothingHere icon="cloud-off" title={t('recipes.curatedLoadFailed')}>
      <MainButton icon="refresh" label={t('recipes.curatedRetry')} onPress={onRetry} style={styles.retry} />
    </NothingHere>
  )
}

/** After the booklets that come with the app, until the server has told of the others. */
export function MissingPacks({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The spinner replaces the button, so a retry can't be pressed again while one is running.
  if (isLoading) return <ActivityIndicator size="small" color={colors.primary} style={styles.missing} />
  return (
    <Pressable
      role="button"
      onPress={onRetry}
      style={({ pressed }) => [styles.missing, pressed && { backgroundColor: colors.surfaceAlt }]}
    >
      <Icon name="refresh" size={20} color={colors.primary} />
      <ThemedText style={[styles.missingText, { color: colors.textMuted }]}>
        {t('recipes.curatedPacksMissing')}
      </ThemedText>
    </Pressable>
  )
}

/** What lies on the phone is there in a moment: nothing is to flicker in between. */
const comingLate: CSSAnimationProperties = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDelay: 250,
  animationDuration: 150,
  animationFillMode: 'backwards',
}

/**
 * The bottom padding of 120 lifts the centred spinner and hint by 60.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingBottom: 120 },
  hint: { fontSize: 14, lineHeight: 20 },
  missing: { alignItems: 'center', gap: 4, paddingVertical: 10, borderRadius: 12 },
  missingText: { fontSize: 12, lineHeight: 17, textAlign: 'center' },
  retry: { marginTop: 12 },
})
