/*
 * Keeps the state of a swap and decides which entries may take part in it. begin opens the
 * picking, the first pick is remembered by id, and the second one in the same batch calls
 * swapImportImages and ends the picking. What can be picked is worked out anew from the imports at
 * each render, so entries may come, go or lose their picture meanwhile.
 */
import { useEffect, useState } from 'react'
import { clock } from '../../platform/clock'
import { batchOf, hasPicture, type PicturedEntry, type RecipeImportEntry } from '../tasks/importEntry'
import { useRecipeImport } from '../tasks/RecipeImportProvider'

export type ImageSwap = ReturnType<typeof useImageSwap>

const PRAISED_FOR_MS = 2600

/** Exchanges two pictures of one import that have landed on the wrong recipes: the user picks one, then the other. */
export function useImageSwap() {
  const { imports, swapImportImages } = useRecipeImport()
  const [isPicking, setIsPicking] = useState(false)
  const [pickedId, setPickedId] = useState<string>()
  const [isDone, setIsDone] = useState(false)
  // The effect hands the result of clock.after to React as its cleanup, which runs when isDone
  // changes or the component goes.
  useEffect(() => {
    if (isDone) return clock.after(PRAISED_FOR_MS, () => setIsDone(false))
  }, [isDone])

  const pictured = imports.filter(hasPicture)
  // An entry is no partner to itself: a batch with a single picture offers no swap.
  const hasPartner = (entry: RecipeImportEntry) =>
    pictured.some(other => other.id !== entry.id && batchOf(other) === batchOf(entry))
  const isPossible = pictured.some(hasPartner)
  // Looked up by id instead of stored, so a picked entry that has left the list counts as not
  // picked.
  const picked = pictured.find(({ id }) => id === pickedId)
  // Set during render, which React answers with another render at once. The condition is false by
  // then, so it doesn't loop.
  if (isPicking && !isPossible) setIsPicking(false)

  function end() {
    setIsPicking(false)
    setPickedId(undefined)
  }

  return {
    isPossible,
    isOn: isPicking && isPossible,
    /** Two pictures have just been exchanged. */
    isDone,
    picked,
    begin() {
      setIsPicking(true)
      setPickedId(undefined)
      setIsDone(false)
    },
    end,
    // Before the first pick, each entry with a partner is open; after it, only those of the picked
    // one's batch, the picked one included so that it can be let go.
    canPick: (entry: RecipeImportEntry): entry is PicturedEntry =>
      hasPicture(entry) && hasPartner(entry) && (!picked || batchOf(picked) === batchOf(entry)),
    pick({ id }: PicturedEntry) {
      // With nothing picked, this picks the entry; a second tap on the same one lets it go.
      if (!picked || picked.id === id) return setPickedId(picked ? undefined : id)
      swapImportImages(picked.id, id)
      end()
      setIsDone(true)
    },
  }
}
