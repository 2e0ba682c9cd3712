import type { TextStyle } from 'react-native'
import type { MergedIngredient } from '../domain/ingredientMerging'
import { ThemedText } from '../frame/controls/ThemedText'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface RecipeLinksProps {
  recipes: MergedIngredient['recipes']
  onOpen: (recipeId: number) => void
  style: TextStyle
}

/** The recipes that an ingredient is for, each a way to it. */
export function RecipeLinks({ recipes, onOpen, style }: RecipeLinksProps) {
  const { primary } = useThemeColors()
  return (
    <ThemedText style={[style, { color: primary }]}>
      {recipes.map(({ id, name }, index) => (
        <ThemedText key={id} role="link" onPress={() => onOpen(id)}>
          {index < recipes.length - 1 ? `${name}、` : name}
        </ThemedText>
      ))}
    </ThemedText>
  )
}
