/*
 * Draws one single choice among categories in two shapes, a narrow scrolling column and a
 * horizontal row of chips, both fed by the same props. Neither keeps the choice itself: a tap
 * hands the category to the caller through onChoose, and the mark moves only when the caller
 * passes a new chosen value back. The user reads the name that recipeLabel gives, while comparing,
 * keying and reporting all use the untranslated category.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/**
 * The categories serve as React keys in both shapes, so they have to differ from each other.
 */
interface CategoryChoicesProps {
  choices: string[]
  /**
   * Compared exactly with the entries of choices; a value that isn't among them leaves every entry
   * unmarked.
   */
  chosen: string
  onChoose: (category: string) => void
}

/** The categories beside the list. */
export function CategorySidebar({ choices, chosen, onChoose }: CategoryChoicesProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.sidebar}>
      <SoftEdge />
      <ScrollView
        role="radiogroup"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.sidebarContent}
      >
        {choices.map(category => {
          // Drives both the look and aria-checked, so that a screen reader hears the same choice
          // that the colours show.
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
                  isChosen ? [styles.strong, { color: colors.text }] : { color: colors.textSecondary },
                ]}
              >
                {recipeLabel(t, category)}
              </ThemedText>
            </Pressable>
          )
        })}
      </ScrollView>
    </View>
  )
}

/** The categories above the grid. */
export function CategoryChips({ choices, chosen, onChoose }: CategoryChoicesProps) {
  const { t } = useLanguage()
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.chipRow}
      contentContainerStyle={styles.chips}
    >
      {choices.map(category => (
        <ChoiceChip
          key={category}
          role="radio"
          inRow
          label={recipeLabel(t, category)}
          isChosen={category === chosen}
          onPress={() => onChoose(category)}
        />
      ))}
    </ScrollView>
  )
}

/**
 * An entry has a transparent border even when it isn't chosen; choosing one only recolours it, and
 * the text doesn't shift by the border's width. Without flexGrow 0 the chip row would stretch down
 * the page, as a ScrollView grows into free height by default.
 */
const styles = StyleSheet.create({
  strong: { fontWeight: '700' },
  sidebar: { width: 94 },
  sidebarContent: { gap: 4, paddingLeft: 16, paddingTop: SOFT_EDGE, paddingBottom: 24 },
  entry: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 4,
    paddingVertical: 6,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  entryText: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  chipRow: { flexGrow: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingTop: 12 },
})
