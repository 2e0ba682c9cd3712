import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { useDatabase } from '../data/DatabaseProvider'
import { FloatingAddButton } from '../frame/controls/FloatingAddButton'
import { TabScreen } from '../frame/controls/TabScreen'
import { useLanguage } from '../frame/LanguageProvider'
import { useTabHapticFeedback } from '../frame/tabMotion'
import { PantryInventory } from './inventory/PantryInventory'
import { PantryRecipeMatches } from './meal/PantryRecipeMatches'
import { PantryAddForm } from './PantryAddForm'
import { PantryFormSheet } from './sheets/PantryFormSheet'
import { PantrySheet } from './sheets/PantrySheet'

interface PantryPageProps {
  /** "1" asks for the recipes that the food at home makes. */
  openMatches: string | undefined
}

/** The second tab: the food at home. */
export function PantryPage({ openMatches }: PantryPageProps) {
  const { t } = useLanguage()
  const router = useRouter()
  const isInView = useIsFocused()
  const { pantryItems, pantryError, isLoading } = useDatabase()
  const [isAdding, setIsAdding] = useState(false)
  const [isMatching, setIsMatching] = useState(false)
  useTabHapticFeedback('pantry')

  const canMatch = pantryItems.length > 0 && !pantryError
  useEffect(() => {
    if (openMatches !== '1' || isLoading || !isInView) return
    if (canMatch) setIsMatching(true)
    // Asked once, it opens once.
    router.setParams({ openMatches: undefined })
  }, [openMatches, isLoading, canMatch, isInView, router])

  return (
    <TabScreen>
      <PantryInventory onPair={() => setIsMatching(true)} />
      <FloatingAddButton
        accessibilityLabel={t('pantryInventory.addTitle')}
        onPress={() => setIsAdding(true)}
      />
      <PantryFormSheet
        visible={isAdding}
        label={t('pantryInventory.addTitle')}
        onClose={() => setIsAdding(false)}
      >
        {sheet => <PantryAddForm {...sheet} />}
      </PantryFormSheet>
      <PantrySheet
        visible={isMatching}
        label={t('pantryMeal.pantryPlanTitle')}
        heightRatio={0.86}
        onClose={() => setIsMatching(false)}
      >
        <PantryRecipeMatches onClose={() => setIsMatching(false)} />
      </PantrySheet>
    </TabScreen>
  )
}
