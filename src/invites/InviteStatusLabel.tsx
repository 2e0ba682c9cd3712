/*
 * Draws a small rounded label around a word that the caller has already put into the reader's
 * language.
 */
import { StyleSheet, View } from 'react-native'
import { ThemedText } from '../frame/controls/ThemedText'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface InviteStatusLabelProps {
  label: string
  /**
   * Changes fill and text colour together: the soft primary fill goes with the full text colour,
   * the muted fill with the secondary one.
   */
  isHighlighted: boolean
}

/** How an invite stands, in a word. */
export function InviteStatusLabel({ label, isHighlighted }: InviteStatusLabelProps) {
  const colors = useThemeColors()
  // Stands last in the style list, so whatever it sets wins over the fill and the shape given
  // here.
  const { chipStyle } = useThemeStyles()
  return (
    <View
      style={[
        styles.label,
        { backgroundColor: isHighlighted ? colors.primarySoft : colors.surfaceMuted },
        chipStyle,
      ]}
    >
      <ThemedText style={[styles.text, { color: isHighlighted ? colors.text : colors.textSecondary }]}>
        {label}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { borderRadius: 10, paddingHorizontal: 10, paddingVertical: 3 },
  text: { fontSize: 12, lineHeight: 17, fontWeight: '600' },
})
