import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import { Easing } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import type { MealPlans } from '../../domain/records'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { useLanguage } from '../../frame/LanguageProvider'
import { IngredientGroups } from '../IngredientGroups'
import { mergePlanIngredients } from '../shopping/planIngredients'

const OPENING = { duration: 700, easing: Easing.out(Easing.cubic) }
const CLOSING = { duration: 400 }

interface DayProps {
  mealPlans: MealPlans
  onOpenRecipe: (id: number) => void
}

interface IngredientPanelProps extends DayProps {
  visible: boolean
  onClose: () => void
}

export function IngredientPanel({ visible, onClose, ...day }: IngredientPanelProps) {
  const { t } = useLanguage()
  const { height: windowHeight } = useWindowDimensions()
  const height = windowHeight * 0.6
  return (
    <BottomPanel
      visible={visible}
      onClose={onClose}
      label={t('plan.ingredientList')}
      motion={{ from: height, opening: OPENING, closing: CLOSING }}
      draggable
      style={{ height }}
    >
      <DayIngredients {...day} />
    </BottomPanel>
  )
}

/** Added up only while the panel is open. */
function DayIngredients({ mealPlans, onOpenRecipe }: DayProps) {
  const { resolvedLanguage } = useLanguage()
  const insets = useSafeAreaInsets()
  const { recipes } = useDatabase()
  return (
    <>
      <SoftEdge onSheet />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 16 }]}>
        <IngredientGroups
          ingredients={mergePlanIngredients([mealPlans], recipes, resolvedLanguage)}
          onOpenRecipe={onOpenRecipe}
        />
      </ScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
})
