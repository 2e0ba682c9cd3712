import { StyleSheet, View } from 'react-native'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useLanguage } from '../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** Heads the food of one category. */
export function FoodCategoryHeading({ category }: { category: string }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.heading}>
      <View style={[styles.bar, { backgroundColor: colors.primary }]} />
      <ThemeHeading section role="heading" numberOfLines={1} style={[styles.text, { color: colors.text }]}>
        {ingredientCategoryLabel(t, category)}
      </ThemeHeading>
    </View>
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bar: { width: 4, height: 16, borderRadius: 2 },
  text: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '700' },
})
