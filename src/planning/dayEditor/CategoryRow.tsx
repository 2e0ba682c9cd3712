import { StyleSheet } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { useChosenChip } from '../../frame/controls/useChosenChip'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'

interface CategoryRowProps {
  choices: string[]
  chosen: string
  onChoose: (category: string) => void
}

/** The categories side by side. The row opens with the chosen one in the middle. */
export function CategoryRow({ choices, chosen, onChoose }: CategoryRowProps) {
  const { t } = useLanguage()
  const { row, placeRow, placeChip } = useChosenChip(chosen)
  return (
    <ScrollView
      ref={row}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={placeRow}
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {choices.map(category => (
        <ChoiceChip
          key={category}
          role="radio"
          inRow
          label={recipeLabel(t, category)}
          isChosen={category === chosen}
          onLayout={event => placeChip(category, event)}
          onPress={() => onChoose(category)}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
})
