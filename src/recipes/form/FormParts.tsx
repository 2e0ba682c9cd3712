/*
 * Building blocks shared by the form's sections: a text input, a field that opens a choice, a
 * button that removes a row, a section title and a button that adds a row. They hold no form
 * state; values and handlers come in as props, and what they look like comes from the theme hooks.
 * Both kinds of field take their box from useFieldBox and have the same height of 46, so they
 * match when stacked.
 */
import type { ComponentProps } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AddButton } from '../../frame/controls/AddButton'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { firstTouchOnly } from '../../platform/doubleTouch'

/**
 * The order matters twice. The props are spread first, so the theme's placeholder colour wins over
 * one passed in. The caller's style comes last, so it wins over the box and the base style; that
 * is how the multiline fields replace the fixed height of 46 with 'auto'.
 */
export function FormTextInput({ style, ...rest }: ComponentProps<typeof AppTextInput>) {
  const colors = useThemeColors()
  const box = useFieldBox()
  return (
    <AppTextInput
      {...rest}
      placeholderTextColor={colors.textMuted}
      style={[box, styles.input, { color: colors.text }, style]}
    />
  )
}

interface SelectFieldProps {
  /** Shown muted while nothing is chosen. */
  placeholder: string
  /**
   * The text to show, already translated. Empty brings up the placeholder.
   */
  value: string
  /**
   * Names the field to a screen reader. A chosen value is added after a colon, so "Difficulty"
   * with "Easy" is read as "Difficulty: Easy".
   */
  accessibilityLabel: string
  onPress: () => void
}

/** Shows what was chosen and opens the choices. */
export function SelectField({ placeholder, value, accessibilityLabel, onPress }: SelectFieldProps) {
  // One test of value decides text, colour and spoken label together, so the muted look goes with
  // the placeholder alone.
  const colors = useThemeColors()
  const box = useFieldBox()
  return (
    <Pressable
      role="button"
      accessibilityLabel={value ? `${accessibilityLabel}: ${value}` : accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [box, styles.select, pressed && { backgroundColor: colors.surfaceAlt }]}
    >
      <ThemedText
        numberOfLines={1}
        style={[styles.selectText, { color: value ? colors.text : colors.textMuted }]}
      >
        {value || placeholder}
      </ThemedText>
      <Icon name="expand-more" size={22} color={colors.icon} />
    </Pressable>
  )
}

/**
 * Made once for the module, so the remove buttons of all rows pass their presses through the same
 * function and share whatever it remembers. Made inside the button, it would start anew for each
 * row and render.
 */
const onFirstTouch = firstTouchOnly()

interface RemoveRowButtonProps {
  /** What the row holds. */
  row: string
  /**
   * Runs only through the shared onFirstTouch, not straight from the button.
   */
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

export function RemoveRowButton({ row, onPress, style }: RemoveRowButtonProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  return (
    <IconButton
      icon="remove-circle-outline"
      color={icon}
      label={`${t('common.delete')}: ${row}`}
      onPress={() => onFirstTouch(onPress)}
      style={style}
    />
  )
}

/**
 * Note and toggle are independent; either, both or neither may be given.
 */
interface SectionTitleProps {
  title: string
  /** What goes for the whole section. */
  note?: string
  /** The switch of the section's other mode. */
  toggle?: {
    label: string
    icon: IconName
    /**
     * Owned by the caller. The title only shows it, so onPress has to change it for the switch to
     * move.
     */
    isOn: boolean
    onPress: () => void
  }
}

/**
 * The switch's styles are layered: base, theme colours, the theme's chip style, and last the
 * colours for "on", which therefore show in whichever theme is used.
 */
export function SectionTitle({ title, note, toggle }: SectionTitleProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <View style={styles.sectionTitle}>
      <SectionHeading>{title}</SectionHeading>
      {note && <ThemedText style={[styles.note, { color: colors.textSecondary }]}>{note}</ThemedText>}
      {toggle && (
        <Pressable
          role="switch"
          aria-checked={toggle.isOn}
          accessibilityLabel={toggle.label}
          hitSlop={4}
          onPress={toggle.onPress}
          style={[
            styles.toggle,
            { borderColor: colors.border, backgroundColor: colors.surface },
            chipStyle,
            toggle.isOn && { borderColor: colors.primary, backgroundColor: colors.primarySoft },
          ]}
        >
          <Icon name={toggle.icon} size={16} color={toggle.isOn ? colors.primary : colors.icon} />
          <ThemedText
            style={[styles.toggleText, { color: toggle.isOn ? colors.text : colors.textSecondary }]}
          >
            {toggle.label}
          </ThemedText>
        </Pressable>
      )}
    </View>
  )
}

/** The last row of a section, which adds another. */
export function AddRow({ title, onPress }: { title: string; onPress: () => void }) {
  const { t } = useLanguage()
  return <AddButton label={t('recipes.addRow', title)} onPress={onPress} />
}

/**
 * The toggle's radius of 17 is half its minimum height of 34, which gives it round ends at that
 * height.
 */
const styles = StyleSheet.create({
  input: { paddingHorizontal: 14, fontSize: 15, height: 46 },
  select: { height: 46, flexDirection: 'row', alignItems: 'center', paddingLeft: 14, paddingRight: 10 },
  selectText: { flex: 1, fontSize: 15, lineHeight: 21 },
  sectionTitle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  note: { flexShrink: 1, fontSize: 12, lineHeight: 17, textAlign: 'right' },
  toggle: {
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
  },
  toggleText: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
})
