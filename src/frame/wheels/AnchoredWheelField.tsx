import { type ReactNode, useRef, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { OverlayWindow } from '../../platform/OverlayWindow'
import type { Rectangle } from '../controls/anchoredMenuPlace'
import { ThemedText } from '../controls/ThemedText'
import type { ThemeColors } from '../theme/colors'
import { useThemeStyles } from '../theme/themeStyles'
import { assumedCapsule, POPOVER_ACTIONS_HEIGHT, placePopover } from './popoverPlace'

export interface AnchoredWheelFieldProps {
  value: string
  /** Shown instead of the value. */
  displayValue?: string
  label: string
  hideLabel?: boolean
  testID?: string
  colors: ThemeColors
  disabled?: boolean
  labels: { cancel: string; confirm: string }
  onOpen: () => void
  onConfirm: () => void
  /** Explains the pending choice beside the buttons, for example by its weekday. */
  caption?: string
  preferredWidth?: number
  /** The wheel. It exists only while the popover is open, so each opening starts at the values of that moment. */
  children: ReactNode
}

/** A value in a capsule that opens a wheel over itself. Nothing changes until the user confirms. */
export function AnchoredWheelField({
  value,
  displayValue = value,
  label,
  hideLabel = false,
  testID,
  colors,
  disabled = false,
  labels,
  onOpen,
  onConfirm,
  caption,
  preferredWidth = 282,
  children,
}: AnchoredWheelFieldProps) {
  const { cardStyle, chipStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const window = { ...useWindowDimensions(), safeTop: insets.top, safeBottom: insets.bottom }
  const capsule = useRef<View>(null)
  const [capsulePlace, setCapsulePlace] = useState<Rectangle | null>(null)
  const [isOpen, setIsOpen] = useState(false)

  function open() {
    Keyboard.dismiss()
    onOpen()
    capsule.current?.measureInWindow((x, y, width, height) => setCapsulePlace({ x, y, width, height }))
    setIsOpen(true)
  }

  const close = () => setIsOpen(false)

  return (
    <View style={styles.field}>
      {!hideLabel && <ThemedText style={[styles.label, { color: colors.textSecondary }]}>{label}</ThemedText>}
      <Pressable
        ref={capsule}
        testID={testID}
        role="button"
        aria-label={`${label} ${displayValue}`}
        aria-expanded={isOpen}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={open}
        style={[
          styles.capsule,
          { backgroundColor: colors.surfaceAlt, borderColor: colors.border },
          chipStyle,
          disabled && styles.disabled,
        ]}
      >
        <ThemedText style={[styles.value, { color: colors.text }]}>{displayValue}</ThemedText>
      </Pressable>
      <OverlayWindow visible={isOpen} onBackKey={close}>
        <Pressable role="button" aria-label={labels.cancel} onPress={close} style={StyleSheet.absoluteFill} />
        <View
          role="dialog"
          aria-label={label}
          style={[
            styles.panel,
            { backgroundColor: colors.surface, borderColor: colors.border },
            cardStyle,
            styles.shadow,
            placePopover(capsulePlace ?? assumedCapsule(window), preferredWidth, window),
          ]}
        >
          {children}
          <View style={styles.actions}>
            {caption ? (
              <ThemedText
                aria-live="polite"
                numberOfLines={1}
                style={[styles.caption, { color: colors.textSecondary }]}
              >
                {caption}
              </ThemedText>
            ) : null}
            <PopoverButton text={labels.cancel} color={colors.textSecondary} onPress={close} />
            <PopoverButton
              text={labels.confirm}
              color={colors.primary}
              disabled={disabled}
              onPress={() => {
                onConfirm()
                close()
              }}
            />
          </View>
        </View>
      </OverlayWindow>
    </View>
  )
}

function PopoverButton({
  text,
  color,
  disabled = false,
  onPress,
}: {
  text: string
  color: string
  disabled?: boolean
  onPress: () => void
}) {
  return (
    <Pressable
      role="button"
      disabled={disabled}
      aria-disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.action, (pressed || disabled) && styles.disabled]}
    >
      <ThemedText style={[styles.actionText, { color }]}>{text}</ThemedText>
    </Pressable>
  )
}

/** For a wheel in the popover, which has the outline and the shadow already. */
export const popoverWheelStyle: ViewStyle = {
  width: '100%',
  borderWidth: 0,
  borderBottomWidth: 0,
  elevation: 0,
  shadowOpacity: 0,
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  label: { fontSize: 14 },
  capsule: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
  },
  value: { fontSize: 16, fontVariant: ['tabular-nums'] },
  disabled: { opacity: 0.5 },
  panel: {
    position: 'absolute',
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
  },
  // The popover floats over the form in every style.
  shadow: {
    shadowColor: '#000',
    shadowOpacity: 0.2,
    shadowRadius: 24,
    shadowOffset: { width: 0, height: 8 },
    elevation: 12,
  },
  actions: {
    height: POPOVER_ACTIONS_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: 6,
  },
  caption: { flex: 1, paddingLeft: 12, fontSize: 14 },
  action: { height: '100%', justifyContent: 'center', paddingHorizontal: 14 },
  actionText: { fontSize: 16, fontWeight: '600' },
})
