import { getMealEmoji } from '../../domain/meals'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { IllustratedIcon } from './IllustratedIcon'
import { ThemedText } from './ThemedText'

/** A small picture of a meal, beside its name. */
export function MealIcon({ mealId, size }: { mealId: string; size: number }) {
  const { text } = useThemeColors()
  const { illustrated } = useThemeStyles()
  if (illustrated) return <IllustratedIcon name={mealId === 'breakfast' ? 'egg' : 'bowl'} size={size} />
  return (
    <ThemedText aria-hidden style={{ color: text, fontSize: size * 0.8, lineHeight: size }}>
      {getMealEmoji(mealId)}
    </ThemedText>
  )
}
