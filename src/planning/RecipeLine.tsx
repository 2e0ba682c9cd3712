import { StyleSheet, View } from 'react-native'
import { RecipePicture } from '../frame/controls/RecipePicture'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { recipeLabel } from '../frame/texts/recipeLabel'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface RecipeTextsProps {
  name: string
  category: string
}

interface RecipeLineProps {
  recipe: RecipeTextsProps & { image?: string }
  pictureSize: number
}

/** A recipe among others: its cover, name and category. */
export function RecipeLine({ recipe, pictureSize }: RecipeLineProps) {
  return (
    <View style={styles.line}>
      <RecipePicture uri={recipe.image} size={pictureSize} />
      <RecipeTexts {...recipe} />
    </View>
  )
}

export function RecipeTexts({ name, category }: RecipeTextsProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.texts}>
      <ThemedText numberOfLines={2} style={[styles.name, { color: colors.text }]}>
        {name}
      </ThemedText>
      {!!category && (
        <ThemedText numberOfLines={1} style={[styles.category, { color: colors.textMuted }]}>
          {recipeLabel(t, category)}
        </ThemedText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  category: { fontSize: 12, lineHeight: 17 },
})
