import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { KeyboardAvoidingView } from '../../platform/keyboard'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { useLanguage } from '../LanguageProvider'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { IconButton } from './IconButton'
import { ThemedSurface } from './ThemedSurface'
import { ThemeHeading } from './ThemeHeading'

interface CardDialogProps {
  visible: boolean
  title: string
  /** A touch beside the card or the back key. */
  onClose: () => void
  /** Beside the title, for cards without a button that leaves everything as it is. */
  hasCloseButton?: boolean
  /** Of the card. */
  style?: StyleProp<ViewStyle>
  testID?: string
  children: ReactNode
}

/** A card in the middle of the screen, over everything else. */
export function CardDialog({
  visible,
  title,
  onClose,
  hasCloseButton = false,
  style,
  testID,
  children,
}: CardDialogProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <View testID={testID} style={styles.window}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        />
        <KeyboardAvoidingView behavior="padding" style={styles.aboveKeyboard}>
          <View style={styles.place}>
            <ThemedSurface
              role="dialog"
              aria-label={title}
              style={[styles.card, { backgroundColor: colors.surface }, cardStyle, style]}
            >
              <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
                {title}
              </ThemeHeading>
              {hasCloseButton && (
                <IconButton
                  icon="close"
                  label={t('common.cancel')}
                  color={colors.icon}
                  onPress={onClose}
                  style={styles.close}
                />
              )}
              {children}
            </ThemedSurface>
          </View>
        </KeyboardAvoidingView>
      </View>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  aboveKeyboard: { flex: 1, pointerEvents: 'box-none' },
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 28,
    pointerEvents: 'box-none',
  },
  card: { width: '100%', flexShrink: 1, borderRadius: 20, paddingVertical: 16 },
  title: { paddingHorizontal: 20, fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  close: { position: 'absolute', top: 8, right: 8 },
})
