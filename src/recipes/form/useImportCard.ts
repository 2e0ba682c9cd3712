import { useRouter } from 'expo-router'
import { useEffect, useRef, useSyncExternalStore } from 'react'
import { Keyboard, type View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { createLiveState } from '../../domain/liveState'
import { useAiEntryEnabled } from '../../frame/aiEntryPreference'
import { useMadeOnce } from '../../frame/useMadeOnce'
import { cardInView } from '../../import/card/cardInView'
import { hasUnsavedDraft, noteEntered, withCopiedText } from '../../import/card/copiedOffer'
import {
  EMPTY_IMPORT_DRAFT,
  handOverDraft,
  type ImportDraft,
  isSingleCharacterEdit,
  textInView,
  withReturnedInput,
  withSortedText,
  withTypedLetter,
} from '../../import/card/importDraft'
import { useRecipeImportHandOff } from '../../import/tasks/RecipeImportProvider'
import { clock } from '../../platform/clock'
import { readCopiedText, subscribeReturnOfFocus } from '../../platform/copiedText'
import { DOUBLE_TOUCH_MS } from '../../platform/doubleTouch'
import { randomUUID } from '../../platform/random'
import { tokenOfShareLink } from '../../sharing/links/recipeShareLinks'

/** What a saved form still held in its card. The next one takes it over. */
let leftDraft: ImportDraft | null = null

/** What stands in the import card of the form, and how it becomes an import. */
export function useImportCard(isAdding: boolean) {
  const router = useRouter()
  const { categories } = useDatabase()
  const { startImport, setFlyOrigin } = useRecipeImportHandOff()
  const isShown = useAiEntryEnabled() && isAdding
  // Known at once: leaving a field, changing it and starting the import can come in one event.
  const { read, subscribe, change } = useMadeOnce(() => createLiveState<ImportDraft>(EMPTY_IMPORT_DRAFT))
  const draft = useSyncExternalStore(subscribe, read, read)
  const importButtonRef = useRef<View>(null)

  useEffect(() => {
    if (!isShown) return
    if (leftDraft) change(leftDraft)
    leftDraft = null
    let isWanted = true
    const offerCopiedText = async () => {
      const text = await readCopiedText().catch(() => '')
      if (isWanted) change(withCopiedText(read(), text))
    }
    void offerCopiedText()
    const unsubscribe = subscribeReturnOfFocus(offerCopiedText)
    cardInView.change({ takeBack: input => change(withReturnedInput(read(), input)) })
    return () => {
      isWanted = false
      unsubscribe()
      cardInView.change({ takeBack: null })
    }
  }, [isShown, read, change])

  function sort(text: string) {
    noteEntered(text)
    change(withSortedText(read(), text))
  }

  function handleImport() {
    const text = textInView(read())
    const { draft: rest, input } = handOverDraft(read())
    change(rest)
    if (!input) return
    noteEntered(text)
    Keyboard.dismiss()
    // A recipe from another Quorvel needs no reading: it comes whole.
    const token = input.kind === 'link' && tokenOfShareLink(input.url)
    if (token) return router.navigate({ pathname: '/recipe-share/[token]', params: { token } })
    startImport(input, categories)
    importButtonRef.current?.measureInWindow((left, top, width, height) => {
      const [x, y] = [left + width / 2, top + height / 2]
      setFlyOrigin({ x, y, width, height, triggerId: randomUUID() })
    })
  }

  return {
    isShown,
    isUnsaved: isShown && hasUnsavedDraft(draft),
    keepDraft() {
      if (isShown && hasUnsavedDraft(read())) leftDraft = read()
    },
    draft,
    changeDraft: change,
    card: {
      mode: draft.mode,
      linkUrl: draft.linkUrl,
      manualText: draft.manualText,
      images: draft.images,
      importButtonRef,
      onModeChange: (mode: ImportDraft['mode']) => change({ mode }),
      onInputText(text: string) {
        if (isSingleCharacterEdit(textInView(read()), text)) change(withTypedLetter(read(), text))
        else sort(text)
      },
      onInputBlur(mode: ImportDraft['mode']) {
        // Later, or the card would change its height under the touch on "Start" that has left the field.
        clock.after(DOUBLE_TOUCH_MS, () => {
          if (mode === read().mode) sort(textInView(read()))
        })
      },
      onImagesChange: (update: (images: ImportDraft['images']) => ImportDraft['images']) =>
        change({ images: update(read().images) }),
      onSubmit: handleImport,
    },
  }
}
