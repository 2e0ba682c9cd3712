/*
 * Shows a sheet with one row per running or finished import. The sheet owns its open state, and
 * the parent changes it only through the handle put on sheetRef. One swap object and one saving
 * object are made here and given to the header and, in whole or in part, to the rows, so a swap
 * begun in one place is seen in the other. Both a row's onLeave and a save without failures end in
 * the same close.
 */
import { type Ref, useImperativeHandle, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NothingHere } from '../../frame/controls/NothingHere'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { useLanguage } from '../../frame/LanguageProvider'
import { useRecipeImport } from '../tasks/RecipeImportProvider'
import { ImportRow } from './ImportRow'
import { ImportSheetHeader } from './ImportSheetHeader'
import { useImageSwap } from './useImageSwap'
import { useSaveAll } from './useSaveAll'

export interface ImportSheetHandle {
  present: () => void
  dismiss: () => void
}

/** The list of imports: follows those under way, and takes the recipes of finished ones into the form or the library. */
export function RecipeImportSheet({ sheetRef }: { sheetRef: Ref<ImportSheetHandle> }) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  // Closing only hides the sheet: the picking state in useImageSwap belongs to this component, not
  // to the visible sheet, and outlives a close.
  const [isOpen, setIsOpen] = useState(false)
  const { imports } = useRecipeImport()
  const swap = useImageSwap()
  const close = () => setIsOpen(false)
  const saving = useSaveAll(close)
  // The empty dependency list keeps one handle for the component's whole life. That is enough, as
  // it uses nothing but the state setter, which React keeps the same.
  useImperativeHandle(
    sheetRef,
    () => ({ present: () => setIsOpen(true), dismiss: () => setIsOpen(false) }),
    [],
  )

  // The bottom inset goes into the list's padding instead of the sheet's, so rows scroll through
  // that strip and the last one still ends above it: an inset of 34 gives a padding of 50.
  return (
    <Sheet
      visible={isOpen}
      label={t('importSheet.title')}
      onClose={close}
      height={['52%', '84%']}
      bottomSafeArea={false}
    >
      <ImportSheetHeader swap={swap} saving={saving} />
      <SheetScrollView contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 16 }]}>
        {imports.length === 0 && <NothingHere icon="auto-awesome" title={t('recipes.noRecipes')} />}
        {imports.map(entry => (
          <ImportRow key={entry.id} entry={entry} swap={swap} isSaving={saving.isSaving} onLeave={close} />
        ))}
      </SheetScrollView>
    </Sheet>
  )
}

const styles = StyleSheet.create({ list: { gap: 10, paddingHorizontal: 16 } })
