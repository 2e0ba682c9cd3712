/*
 * Draws a meal as an illustrated picture or as an emoji, whichever the theme asks for.
 */
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeStyles } from '../../frame/theme/themeStyles'

const EMOJI: Record<string, string> = { breakfast: '🍳', lunch: '🍱' }

export function MealIcon({ mealId, size }: { mealId: string; size: number }) {
  const { illustrated } = useThemeStyles()
  if (illustrated) return <IllustratedIcon name={mealId === 'breakfast' ? 'egg' : 'bowl'} size={size} />
  // The glyph takes 0.8 of the line height: size 20 gives a font of 16 on a line of 20.
  return (
    <ThemedText aria-hidden style={{ fontSize: size * 0.8, lineHeight: size }}>
      {EMOJI[mealId] ?? '🍽\uFE0F'}
    </ThemedText>
  )
}
