import { useRef, useState } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, type View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { ANCHORED_MENU_WIDTH, placeAnchoredMenu, type Rectangle } from './anchoredMenuPlace'
import { type MenuAction, MenuActions, useMenuRowHeight } from './MenuActions'

interface AnchoredMenuProps {
  visible: boolean
  /** Where its button is in the window. Until that is known, the panel doesn't show. */
  anchorRect: Rectangle | null
  actions: MenuAction[]
  /** What a touch beside the panel does, for those who can't see it. */
  closeLabel: string
  /** The user wants none of the actions. */
  onClose: () => void
}

const PADDING = 8

/** What a button offers, in a small list beside it. */
export function AnchoredMenu({ visible, anchorRect, actions, closeLabel, onClose }: AnchoredMenuProps) {
  const { width, height } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const menuHeight = actions.length * useMenuRowHeight() + 2 * PADDING
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={closeLabel}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
      {anchorRect && (
        <MenuActions
          actions={actions}
          style={[
            styles.panel,
            placeAnchoredMenu(anchorRect, menuHeight, { width, height: height - insets.bottom }),
          ]}
        />
      )}
    </OverlayWindow>
  )
}

/** An anchored menu's state: `button` goes to the button as its ref, `menu` to the menu. */
export function useAnchoredMenu() {
  const button = useRef<View>(null)
  const [isOpen, setIsOpen] = useState(false)
  // Stays while the menu fades out.
  const [anchorRect, setAnchorRect] = useState<Rectangle | null>(null)

  function open() {
    button.current?.measureInWindow((x, y, width, height) => {
      setAnchorRect({ x, y, width, height })
      setIsOpen(true)
    })
  }

  const close = () => setIsOpen(false)
  return { button, open, close, menu: { visible: isOpen, anchorRect, onClose: close } }
}

const styles = StyleSheet.create({
  panel: { width: ANCHORED_MENU_WIDTH, paddingVertical: PADDING },
})
