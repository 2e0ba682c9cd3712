import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'

/** By then the row and its chips have found their places. */
const LAID_OUT_MS = 120

interface CategoryRowProps {
  choices: string[]
  chosen: string
  onChoose: (category: string) => void
}

/** The categories side by side. The row opens with the chosen one in the middle. */
export function CategoryRow({ choices, chosen, onChoose }: CategoryRowProps) {
  const { t } = useLanguage()
  const row = useRef<ScrollView>(null)
  const places = useRef(new Map<string, { x: number; width: number }>())
  const isCentred = useRef(false)
  const [rowWidth, setRowWidth] = useState(0)

  useEffect(() => {
    if (isCentred.current) return
    const timer = setTimeout(() => {
      const place = places.current.get(chosen)
      if (!place || rowWidth === 0) return
      isCentred.current = true
      row.current?.scrollTo({ x: Math.max(place.x + (place.width - rowWidth) / 2, 0), animated: false })
    }, LAID_OUT_MS)
    return () => clearTimeout(timer)
  }, [chosen, rowWidth])

  return (
    <ScrollView
      ref={row}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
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
          onLayout={({ nativeEvent }) => places.current.set(category, nativeEvent.layout)}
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
