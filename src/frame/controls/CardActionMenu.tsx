import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Dimensions, Pressable, StyleSheet, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { MENU_WIDTH, placeCardActionMenu, type TouchPoint } from './cardActionMenuPosition'
import { type MenuAction, MenuActions, useMenuRowHeight } from './MenuActions'

export type { TouchPoint }

export type CardAction = MenuAction

/** Where the menu of a card opens that was touched there. */
export function getCardActionMenuPosition(touch: TouchPoint) {
  return placeCardActionMenu(touch, Dimensions.get('window').width)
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

/** What can be done with a card, in a small list where the card was touched. */
export function CardActionMenu({ visible, position, actions, onClose, onDismiss }: CardActionMenuProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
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
  const lowest = window.height - insets.bottom - 12 - shown.actions.length * useMenuRowHeight()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.cancel')}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
      />
      <MenuActions
        actions={shown.actions}
        style={{
          minWidth: MENU_WIDTH,
          left: shown.position.x,
          top: Math.min(shown.position.y, lowest),
        }}
      />
    </OverlayWindow>
  )
}
