import { StyleSheet, View } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

interface TagLabelProps {
  label: string
  /** For rows of a list: one short line. */
  small?: boolean
}

/** A word in a patch of soft colour, to be read and not touched: a recipe's tag, for example. */
export function TagLabel({ label, small = false }: TagLabelProps) {
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <View style={[small ? styles.small : styles.tag, chipStyle, { backgroundColor: colors.primarySoft }]}>
      <ThemedText
        numberOfLines={small ? 1 : undefined}
        style={[small ? styles.smallText : styles.text, { color: colors.textSecondary }]}
      >
        {label}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: { maxWidth: '100%', borderRadius: 10, paddingHorizontal: 10, paddingVertical: 4 },
  text: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  small: { flexShrink: 1, borderRadius: 8, paddingHorizontal: 6, paddingVertical: 1 },
  smallText: { fontSize: 11, lineHeight: 15, fontWeight: '600' },
})
