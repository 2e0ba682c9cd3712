import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MainButton } from '../frame/controls/MainButton'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useGoBack } from '../frame/useGoBack'
import { RECIPE_SHARE_CARD_WIDTH } from './cards/cardConstants'

interface ShareDockProps {
  /** "Share" when left out. */
  label?: string
  /** There is nothing to share yet. */
  disabled?: boolean
  isSharing: boolean
  onShare: () => void
}

/** Ends a screen that shows a picture to share: the way back, and the way out. */
export function ShareDock({ label, disabled, isSharing, onShare }: ShareDockProps) {
  const goBack = useGoBack('/')
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  return (
    <View
      style={[styles.dock, { paddingBottom: Math.max(insets.bottom, 12) + 10 }, isSharing && styles.underWay]}
    >
      <Pressable
        role="button"
        disabled={isSharing}
        onPress={goBack}
        style={({ pressed }) => [
          styles.button,
          styles.cancel,
          { backgroundColor: colors.background, borderColor: colors.border },
          buttonStyle,
          pressed && styles.pressed,
        ]}
      >
        <ThemedText style={[styles.cancelLabel, { color: colors.textSecondary }]}>
          {t('common.cancel')}
        </ThemedText>
      </Pressable>
      <MainButton
        label={label ?? t('common.share')}
        isNarrow
        disabled={disabled}
        isBusy={isSharing}
        onPress={onShare}
        style={[styles.button, buttonStyle]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  dock: {
    width: '100%',
    maxWidth: RECIPE_SHARE_CARD_WIDTH,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 12,
    paddingTop: 10,
  },
  underWay: { opacity: 0.75 },
  button: { flex: 1, minHeight: 46, borderRadius: 23 },
  cancel: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16, borderWidth: 1 },
  cancelLabel: { fontSize: 15, lineHeight: 21, fontWeight: '700', textAlign: 'center' },
  pressed: { opacity: 0.6 },
})
