import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SoftButton } from '../../frame/controls/SoftButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { IngredientGroups } from '../IngredientGroups'
import { useIsLibraryUnread } from '../useIsLibraryUnread'

interface DayIngredientsProps extends ComponentProps<typeof IngredientGroups> {
  onAddToShopping: () => void
}

export function DayIngredients({ onAddToShopping, ...list }: DayIngredientsProps) {
  const { t } = useLanguage()
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <SectionHeading>{t('plan.ingredientList')}</SectionHeading>
        <SoftButton
          icon="add-shopping-cart"
          label={t('plan.addToShoppingList')}
          disabled={useIsLibraryUnread()}
          onPress={onAddToShopping}
        />
      </View>
      <IngredientGroups {...list} />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
})
