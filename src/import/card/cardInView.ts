import { createLiveState } from '../../domain/liveState'
import type { RecipeImportInput } from '../importInput'

/** While the import card is on the screen: how it takes back what a failed import was given, to be changed. */
export const cardInView = createLiveState<{ takeBack: ((input: RecipeImportInput) => void) | null }>({
  takeBack: null,
})
