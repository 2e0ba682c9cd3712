import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { type ComponentProps, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { useLanguage } from '../LanguageProvider'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { MENU_WIDTH } from './cardActionMenuPosition'
import { ThemedText } from './ThemedText'

export { getCardActionMenuPosition, type TouchPoint } from './cardActionMenuPosition'

export interface CardAction {
  key: string
  label: string
  icon: ComponentProps<typeof MaterialIcons>['name']
  tone?: 'primary' | 'danger'
  /** The menu stays until its owner hides it. */
  onPress: () => void
}

interface CardActionMenuProps {
  visible: boolean
  /** From getCardActionMenuPosition(). */
  position: { x: number; y: number }
  actions: CardAction[]
  /** The user wants none of the actions. */
  onClose: () => void
  /** The menu has been hidden, whoever hid it. */
  onDismiss?: () => void
}

const ROW_HEIGHT = 48

/** What can be done with a card, in a small list where the card was touched. */
export function CardActionMenu({ visible, position, actions, onClose, onDismiss }: CardActionMenuProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const [latest, setLatest] = useState({ position, actions })
  // Owners forget the card when they hide the menu; it keeps its rows while it fades out.
  if (visible && (latest.position !== position || latest.actions !== actions))
    setLatest({ position, actions })
  const shown = visible ? { position, actions } : latest

  const tellDismissed = useEffectEvent(() => onDismiss?.())
  const wasVisible = useRef(visible)
  useEffect(() => {
    if (wasVisible.current && !visible) tellDismissed()
    wasVisible.current = visible
  }, [visible])

  // A card at the lower edge is touched where there is no room below the finger.
  const lowest = window.height - insets.bottom - 12 - shown.actions.length * ROW_HEIGHT
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.cancel')}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
      />
      <View
        role="menu"
        style={[
          styles.menu,
          { backgroundColor: colors.surface },
          cardStyle,
          { left: shown.position.x, top: Math.min(shown.position.y, lowest) },
        ]}
      >
        {shown.actions.map(({ key, label, icon, tone, onPress }, index) => (
          <Pressable
            key={key}
            role="menuitem"
            onPress={onPress}
            style={({ pressed }) => [
              styles.row,
              index > 0 && [styles.divider, { borderColor: colors.border }],
              pressed && { backgroundColor: colors.surfaceAlt },
            ]}
          >
            <MaterialIcons name={icon} size={18} color={colors[tone ?? 'text']} />
            <ThemedText style={[styles.label, { color: tone === 'danger' ? colors.danger : colors.text }]}>
              {label}
            </ThemedText>
          </Pressable>
        ))}
      </View>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    minWidth: MENU_WIDTH,
    borderRadius: 14,
    overflow: 'hidden',
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.18)',
  },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 15, lineHeight: 21 },
})
