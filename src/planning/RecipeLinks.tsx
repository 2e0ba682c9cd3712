import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { MergedIngredient } from '../domain/ingredientMerging'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface RecipeLinksProps {
  recipes: MergedIngredient['recipes']
  onOpen: (recipeId: number) => void
  style?: StyleProp<ViewStyle>
}

/** The recipes that an ingredient is for, each a way to it. */
export function RecipeLinks({ recipes, onOpen, style }: RecipeLinksProps) {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  return (
    <View style={[styles.links, style]}>
      {recipes.map(({ id, name }, index) => (
        // The lines are low for a finger.
        <Pressable
          key={id}
          role="link"
          hitSlop={{ top: 10, bottom: 10 }}
          onPress={() => onOpen(id)}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <ThemedText style={[styles.name, { color: primary }]}>
            {index < recipes.length - 1 ? name + t('common.listComma') : name}
          </ThemedText>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap' },
  link: { maxWidth: '100%' },
  pressed: { opacity: 0.6 },
  name: { fontSize: 13, lineHeight: 21, textAlign: 'right' },
})
