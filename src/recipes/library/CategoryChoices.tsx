import { Pressable, ScrollView, StyleSheet } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface CategoryChoicesProps {
  choices: string[]
  chosen: string
  onChoose: (category: string) => void
}

/** The categories beside the list. */
export function CategorySidebar({ choices, chosen, onChoose }: CategoryChoicesProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <ScrollView
      role="radiogroup"
      showsVerticalScrollIndicator={false}
      style={styles.sidebar}
      contentContainerStyle={styles.sidebarContent}
    >
      {choices.map(category => {
        const isChosen = category === chosen
        return (
          <Pressable
            key={category}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(category)}
            style={[
              styles.entry,
              isChosen && { borderColor: colors.primary, backgroundColor: colors.primarySoft },
            ]}
          >
            <ThemedText
              numberOfLines={2}
              style={[
                styles.entryText,
                isChosen ? [styles.strong, { color: colors.primary }] : { color: colors.textSecondary },
              ]}
            >
              {recipeLabel(t, category)}
            </ThemedText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/** The categories above the grid. */
export function CategoryChips({ choices, chosen, onChoose }: CategoryChoicesProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle, illustrated } = useThemeStyles()
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.chipRow}
      contentContainerStyle={styles.chips}
    >
      {choices.map(category => {
        const isChosen = category === chosen
        const filled = isChosen && illustrated
        return (
          <Pressable
            key={category}
            role="radio"
            aria-checked={isChosen}
            hitSlop={4}
            onPress={() => onChoose(category)}
            style={[
              styles.chip,
              { backgroundColor: colors.surface, borderColor: colors.border },
              chipStyle,
              isChosen && { borderColor: colors.primary },
              filled && { backgroundColor: colors.primary },
            ]}
          >
            <ThemedText
              numberOfLines={1}
              style={[
                styles.chipText,
                { color: isChosen ? colors.primary : colors.textSecondary },
                filled && { color: colors.onPrimary },
              ]}
            >
              {recipeLabel(t, category)}
            </ThemedText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  strong: { fontWeight: '600' },
  sidebar: { width: 94, flexGrow: 0 },
  sidebarContent: { gap: 4, paddingLeft: 8, paddingVertical: 2 },
  entry: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  entryText: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  chipRow: { flexGrow: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingVertical: 4 },
  chip: {
    height: 36,
    maxWidth: 200,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 18,
    borderWidth: 1,
  },
  chipText: { fontSize: 14, lineHeight: 20 },
})
