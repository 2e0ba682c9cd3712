/*
 * Offers the two orders for curated recipes inside the shared sort panel. The current mode comes
 * from the parent and a press reports the new one through onChoose. Nothing here closes the panel
 * or stores the choice.
 */
import { StyleSheet, View } from 'react-native'
import type { CuratedRecipeSortMode } from '../../data/curatedPreferences'
import { useLanguage } from '../../frame/LanguageProvider'
import { SortMenuPanel, type SortMenuPanelProps, SortOption } from '../library/SortMenuPanel'

/**
 * Takes whatever the panel needs except its children, which are filled in here.
 */
interface CuratedSortMenuProps extends Omit<SortMenuPanelProps, 'children'> {
  mode: CuratedRecipeSortMode
  onChoose: (mode: CuratedRecipeSortMode) => void
}

export function CuratedSortMenu({ mode, onChoose, ...panel }: CuratedSortMenuProps) {
  const { t } = useLanguage()
  // A plain function called during render, not a component, so it must not use hooks.
  const option = (key: CuratedRecipeSortMode, label: string) => (
    <SortOption label={label} isChosen={key === mode} onPress={() => onChoose(key)} />
  )
  return (
    <SortMenuPanel {...panel}>
      <View style={styles.options}>
        {option('default', t('recipeList.curatedDefault'))}
        {option('random', t('recipeList.curatedRandom'))}
      </View>
    </SortMenuPanel>
  )
}

const styles = StyleSheet.create({ options: { gap: 4, paddingHorizontal: 8 } })
