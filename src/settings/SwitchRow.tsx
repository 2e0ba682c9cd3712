/*
 * Draws a row with a title, an optional description and a switch, closed by a hairline at the
 * bottom. It holds no state: it shows the `value` it is given, and the caller has to store what
 * `onValueChange` reports.
 */
import { StyleSheet, View } from 'react-native'
import { SlimSwitch } from '../frame/controls/SlimSwitch'
import { ThemedText } from '../frame/controls/ThemedText'
import { useSwitchColors } from '../frame/controls/useSwitchColors'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface SwitchRowProps {
  title: string
  description?: string
  value: boolean
  disabled?: boolean
  onValueChange: (value: boolean) => void
}

/**
 * `rest` carries `value`, `disabled` and `onValueChange` to the switch. The title is also passed
 * as the switch's label, as the visible text is a separate element.
 */
export function SwitchRow({ title, description, ...rest }: SwitchRowProps) {
  const colors = useThemeColors()
  const switchColors = useSwitchColors()
  return (
    <View style={[styles.row, !!description && styles.describedRow]}>
      <View style={styles.texts}>
        <ThemedText style={[styles.title, { color: colors.text }]}>{title}</ThemedText>
        {description && (
          <ThemedText style={[styles.description, { color: colors.textMuted }]}>{description}</ThemedText>
        )}
      </View>
      <SlimSwitch {...rest} {...switchColors} accessibilityLabel={title} />
      <View style={[styles.divider, { backgroundColor: colors.border }]} />
    </View>
  )
}

/**
 * The divider is positioned absolutely, so it takes neither height nor a `gap`. It starts at 14,
 * in line with the texts.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  describedRow: { minHeight: 72 },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  description: { fontSize: 13, lineHeight: 18 },
  divider: { position: 'absolute', left: 14, right: 0, bottom: 0, height: StyleSheet.hairlineWidth },
})
