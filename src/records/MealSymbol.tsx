import { IllustratedIcon } from '../frame/controls/IllustratedIcon'
import { ThemedText } from '../frame/controls/ThemedText'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { mealIcon } from './recordLabels'

/** A small picture of a meal; its name stands beside it. */
export function MealSymbol({ mealType, size }: { mealType: string; size: number }) {
  const { illustrated } = useThemeStyles()
  const { text } = useThemeColors()
  if (illustrated) return <IllustratedIcon name={mealType === 'breakfast' ? 'egg' : 'bowl'} size={size + 4} />
  return (
    <ThemedText aria-hidden style={{ color: text, fontSize: size, lineHeight: size + 6 }}>
      {mealIcon(mealType)}
    </ThemedText>
  )
}
