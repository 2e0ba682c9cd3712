import type { DatabaseValue } from '../../data/DatabaseProvider'
import { persistImageUri } from '../../data/pictureFiles'
import { createLiveState } from '../../domain/liveState'
import type { CookRecord, Recipe } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { tellIfStorageFull } from '../../frame/currentTexts'
import { haptics } from '../../frame/haptics'
import { pickOverForm } from '../../frame/interruptedForm'
import type { Translate } from '../../frame/texts'
import { storingFailure } from '../../frame/texts/failureText'
import type { PickResult } from '../../platform/picker'
import { openRecordForm, type RecordForm, readRecordForm, startRecordForm } from './recordForm'

export interface RecordEditorState {
  /** Counts the openings: fields that hold a text of their own begin anew with each. */
  opening: number
  isOpen: boolean
  isSaving: boolean
  isChoosingSource: boolean
  /** From the moment that the camera or the library opens: a record saved now would lack its photos. */
  isAddingPhoto: boolean
  form: RecordForm
  /** Something was entered since the form was opened. */
  isChanged: boolean
}

/** What saving a form takes. */
export interface RecordSaving
  extends Pick<DatabaseValue, 'mealSettings' | 'addCookRecord' | 'updateCookRecord'> {
  t: Translate
  /** Receives the day of the record. */
  onSaved?: (day: string) => void
}

/** A form that waits for its photos, with what it held when it was opened. */
export interface HeldRecordForm {
  form: RecordForm
  untouched: string
}

export type RecordEditor = ReturnType<typeof createRecordEditor>

const atRest = { isSaving: false, isChoosingSource: false, isAddingPhoto: false }

/**
 * The form for one cooked meal at a time. Cameras, copies and writes take their time, and meanwhile the form may
 * have been closed or opened for another record: what comes back late leaves it alone.
 */
export function createRecordEditor() {
  const state = createLiveState<RecordEditorState>({
    opening: 0,
    isOpen: false,
    ...atRest,
    form: startRecordForm(new Date()),
    isChanged: false,
  })
  const { read, change } = state
  let generation = 0
  /** Kept without telling the screen, which would draw the whole form anew with every letter. */
  let typed: Partial<Pick<RecordForm, 'recipeName' | 'note'>> = {}
  /** What the form held when it was opened, as one text. */
  let untouched = ''
  /** The sheet is on its way out, and the next form has to wait until it has gone. */
  let isLeaving = false
  let openNext: (() => void) | undefined

  function open(fill: () => RecordForm, before?: string) {
    if (isLeaving) openNext = () => open(fill, before)
    else if (!read().isSaving) {
      generation++
      typed = {}
      const form = fill()
      untouched = before ?? JSON.stringify(form)
      change({ ...atRest, isOpen: true, opening: read().opening + 1, form, isChanged: differs(form) })
    }
  }

  const differs = (form: RecordForm) => JSON.stringify({ ...form, ...typed }) !== untouched

  function changeForm(changes: Partial<RecordForm>) {
    const form = { ...read().form, ...changes }
    change({ form, isChanged: differs(form) })
  }

  /** A refused camera, a cancelled choice or a failure adds nothing. */
  async function addPicked(picking: Promise<PickResult>) {
    const started = generation
    change({ isChoosingSource: false, isAddingPhoto: true })
    try {
      const picked = await picking
      if (started !== generation || picked.status !== 'picked') return
      const added = await Promise.all(picked.uris.map(persistImageUri))
      if (started !== generation) return
      changeForm({ photos: [...new Set([...read().form.photos, ...added.filter(Boolean)])] })
    } catch (error) {
      console.warn('No photo added:', error)
      tellIfStorageFull(error)
    } finally {
      if (started === generation) change({ isAddingPhoto: false })
    }
  }

  function close() {
    if (!read().isOpen) return
    generation++
    isLeaving = true
    change({ isOpen: false, isChoosingSource: false })
  }

  return {
    read,
    subscribe: state.subscribe,

    openCreate(day?: string, recipe?: Recipe) {
      open(() => {
        haptics.medium()
        return startRecordForm(new Date(), day, recipe)
      })
    },
    openEdit(record: CookRecord) {
      open(() => {
        haptics.light()
        return openRecordForm(record)
      })
    },
    change: changeForm,
    type(texts: typeof typed) {
      typed = { ...typed, ...texts }
      const { form, isChanged } = read()
      if (differs(form) !== isChanged) change({ isChanged: !isChanged })
    },

    chooseSource(isChoosingSource: boolean) {
      if (read().isOpen && !read().isAddingPhoto) change({ isChoosingSource })
    },
    /** The address is that of the screen with the form. */
    async addPhotos(from: 'camera' | 'library', address: string) {
      if (!read().isChoosingSource) return
      const holds: HeldRecordForm = { form: { ...read().form, ...typed }, untouched }
      const options = { from, limit: Number.POSITIVE_INFINITY, quality: 0.8 }
      await addPicked(pickOverForm({ address, holds }, options))
    },
    /** The app has ended while photos were picked. */
    async goOn({ form, untouched }: HeldRecordForm, picked: PickResult) {
      open(() => form, untouched)
      await addPicked(Promise.resolve(picked))
    },
    removePhoto(removed: string) {
      const { [removed]: _, ...photoSources } = read().form.photoSources
      changeForm({ photos: read().form.photos.filter(photo => photo !== removed), photoSources })
    },

    async save({ t, mealSettings, addCookRecord, updateCookRecord, onSaved }: RecordSaving) {
      const { isOpen, isSaving, isAddingPhoto, form } = read()
      if (!isOpen || isSaving || isAddingPhoto) return
      const started = generation
      change({ isSaving: true })
      try {
        const entry = readRecordForm({ ...form, ...typed }, mealSettings, t('record.unnamedRecipe'))
        if (form.record) await updateCookRecord(form.record.id, entry)
        else await addCookRecord({ ...entry, note: entry.note || undefined, recipeId: form.recipeId })
      } catch (error) {
        console.error('Cook record not saved:', error)
        if (started !== generation) return
        haptics.error()
        change({ isSaving: false })
        showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
        return
      }
      if (started !== generation) return
      haptics.success()
      close()
      onSaved?.(form.date)
    },

    close,
    hasGone() {
      close()
      isLeaving = false
      change(atRest)
      const next = openNext
      openNext = undefined
      next?.()
    },
    /** The screen itself goes away. */
    abandon() {
      generation++
    },
  }
}
