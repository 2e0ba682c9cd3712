import { Pressable, StyleSheet, View } from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { ThemedText } from './ThemedText'

interface ChoiceRowProps {
  label: string
  /** Smaller, below the label. */
  detail?: string
  isChosen: boolean
  /** For the way to choose nothing. */
  muted?: boolean
  onPress: () => void
}

/** One of several choices in a list, of which one is ticked. */
export function ChoiceRow({ label, detail, isChosen, muted, onPress }: ChoiceRowProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        pressed && { backgroundColor: colors.surfaceAlt },
        isChosen && { backgroundColor: colors.primarySoft },
      ]}
    >
      <View style={styles.texts}>
        <ThemedText
          numberOfLines={1}
          style={[
            styles.label,
            { color: muted ? colors.textMuted : colors.text },
            isChosen && [styles.chosenLabel, { color: colors.text }],
          ]}
        >
          {label}
        </ThemedText>
        {detail && <ThemedText style={[styles.detail, { color: colors.textMuted }]}>{detail}</ThemedText>}
      </View>
      {isChosen && <Icon name="check" size={20} color={colors.primary} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
  },
  texts: { flex: 1, minWidth: 0 },
  label: { fontSize: 15, lineHeight: 21 },
  chosenLabel: { fontWeight: '700' },
  detail: { fontSize: 12, lineHeight: 17 },
})
