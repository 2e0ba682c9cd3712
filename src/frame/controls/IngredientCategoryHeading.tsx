import { StyleSheet } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { ingredientCategoryLabel } from '../texts/ingredientCategoryLabel'
import { useThemeColors } from '../theme/useThemeColors'
import type { IllustratedIconName } from './IllustratedIcon'
import { ThemeHeading } from './ThemeHeading'

const CATEGORY_ICONS = new Map<string, IllustratedIconName>([
  ['蔬菜', 'carrot'],
  ['肉类', 'chicken'],
  ['海鲜', 'shrimp'],
  ['蛋奶', 'egg'],
  ['调料', 'salt'],
  ['粮食', 'bowl'],
  ['其他', 'sprig'],
])

/** Heads the ingredients of one category. */
export function IngredientCategoryHeading({ category }: { category: string }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <ThemeHeading
      section
      icon={CATEGORY_ICONS.get(category)}
      role="heading"
      style={[styles.heading, { color: colors.primary }]}
    >
      {ingredientCategoryLabel(t, category)}
    </ThemeHeading>
  )
}

const styles = StyleSheet.create({ heading: { fontSize: 15, lineHeight: 21, fontWeight: '700' } })
