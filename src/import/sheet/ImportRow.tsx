import { useSyncExternalStore } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { firstTouchOnly } from '../../platform/doubleTouch'
import { cardInView } from '../card/cardInView'
import type { RecipeImportEntry } from '../tasks/importEntry'
import { useRecipeImport } from '../tasks/RecipeImportProvider'
import { FailedImport } from './FailedImport'
import { ImportedRecipe } from './ImportedRecipe'
import { RunningImport } from './RunningImport'
import type { ImageSwap } from './useImageSwap'

const onFirstTouch = firstTouchOnly()

interface ImportRowProps {
  entry: RecipeImportEntry
  swap: ImageSwap
  isSaving: boolean
  /** Leads to the form, which the sheet covers. */
  onLeave: () => void
}

/** One import or recipe of the list, with what can be done about it. */
export function ImportRow({ entry, swap, isSaving, onLeave }: ImportRowProps) {
  const { dismissImport, startImport, setApplyRequest } = useRecipeImport()
  const { categories } = useDatabase()
  const { takeBack } = useSyncExternalStore(cardInView.subscribe, cardInView.read, cardInView.read)
  const { id, input, status, result } = entry
  const onDismiss = () => onFirstTouch(() => dismissImport(id))

  if (status === 'processing') return <RunningImport entry={entry} onDismiss={onDismiss} />
  if (result) {
    const sourceUrl = input.kind === 'link' ? { sourceUrl: input.url } : undefined
    const onFillIn = () => {
      swap.end()
      setApplyRequest({ importId: id, result, ...sourceUrl })
      onLeave()
    }
    return <ImportedRecipe {...{ entry, result, swap, isSaving, onDismiss, onFillIn }} />
  }

  const onRetry = () =>
    onFirstTouch(() => {
      dismissImport(id)
      // Of now: some may have been renamed or deleted since.
      startImport(input, categories)
    })
  const onEdit = () => {
    takeBack?.(input)
    dismissImport(id)
    onLeave()
  }
  return <FailedImport {...{ entry, onDismiss, onRetry }} onEdit={takeBack ? onEdit : undefined} />
}
