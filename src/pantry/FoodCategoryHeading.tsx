import { StyleSheet, View } from 'react-native'
import { IngredientCategoryHeading } from '../frame/controls/IngredientCategoryHeading'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'

/** Heads the food of one category, behind an accent bar where the theme draws no picture. */
export function FoodCategoryHeading({ category }: { category: string }) {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.heading}>
      {!illustrated && <View style={[styles.bar, { backgroundColor: colors.primary }]} />}
      <IngredientCategoryHeading category={category} />
    </View>
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bar: { width: 4, height: 16, borderRadius: 2 },
})
