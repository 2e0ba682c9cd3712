/*
 * Draws a picture in a bordered frame and passes touches on to the avatar choice that its owner
 * holds. While that choice is busy, the button is disabled and dimmed.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { KitchenAvatar } from '../frame/controls/KitchenAvatar'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import type { useAvatarChoice } from './useAvatarChoice'

/**
 * The owner calls the hook and spreads its result in here, so two buttons fed by one call turn
 * busy together.
 */
interface AvatarButtonProps extends ReturnType<typeof useAvatarChoice> {
  avatarUri: string | null
  /** Its size, and a radius of half of it. */
  style: StyleProp<ViewStyle>
}

/** The kitchen's picture, which a touch changes. */
export function AvatarButton({ avatarUri, isBusy, choose, style }: AvatarButtonProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('settings.kitchenAvatar')}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={choose}
      style={({ pressed }) => [
        styles.frame,
        { borderColor: colors.borderStrong, backgroundColor: colors.primarySoft },
        style,
        (pressed || isBusy) && styles.pressed,
      ]}
    >
      <KitchenAvatar avatarUri={avatarUri} style={styles.picture} />
    </Pressable>
  )
}

/**
 * Hidden overflow cuts the picture to the caller's radius: 35 on a frame of 70 makes a circle.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 1, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  pressed: { opacity: 0.75 },
})
