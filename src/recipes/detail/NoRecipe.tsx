import { ActivityIndicator, StyleSheet } from 'react-native'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { NothingHere } from '../../frame/controls/NothingHere'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface NoRecipeProps {
  isGone: boolean
  hasFailed: boolean
  onRetry: () => void
}

/** While the recipe is being read, when that failed, or when there is none: it may have been deleted. */
export function NoRecipe({ isGone, hasFailed, onRetry }: NoRecipeProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  if (hasFailed) return <ListUnreadable onRetry={onRetry} />
  if (isGone) return <NothingHere icon="no-meals" drawing="bowl" title={t('recipes.gone')} />
  return <ActivityIndicator size="large" color={colors.primary} style={styles.reading} />
}

const styles = StyleSheet.create({ reading: { flex: 1, paddingBottom: 120 } })
