import { type Ref, useEffect, useImperativeHandle, useState, useSyncExternalStore } from 'react'
import { useDatabase } from '../data/DatabaseProvider'
import { holdPictures } from '../data/heldPictures'
import type { CookRecord, Recipe } from '../domain/records'
import { PictureSourceSheet } from '../frame/controls/PictureSourceSheet'
import { Sheet } from '../frame/controls/Sheet'
import { useInterruptedForm } from '../frame/interruptedForm'
import { useLanguage } from '../frame/LanguageProvider'
import { askToDiscard } from '../frame/questions'
import { useLeaveGuard } from '../frame/useLeaveGuard'
import { RecordFormView } from './editor/RecordFormView'
import { createRecordEditor } from './editor/recordEditor'

export interface RecordEditorHandle {
  /** An empty form for that day, or today; with a recipe, for having cooked it. */
  openCreate: (day?: string, recipe?: Recipe) => void
  openEdit: (record: CookRecord) => void
}

interface RecordEditorSheetProps {
  ref: Ref<RecordEditorHandle>
  /** Of the screen that places the form. */
  address: string
  /** Receives the day of the record that was saved. */
  onSaved?: (day: string) => void
}

/** The form in which a cooked meal is written down or corrected. A screen places it once and opens it. */
export function RecordEditorSheet({ ref, address, onSaved }: RecordEditorSheetProps) {
  const { t } = useLanguage()
  const { mealSettings, addCookRecord, updateCookRecord } = useDatabase()
  const [editor] = useState(createRecordEditor)
  const state = useSyncExternalStore(editor.subscribe, editor.read, editor.read)

  useEffect(() => editor.abandon, [editor])
  useEffect(() => holdPictures(state.isOpen ? state.form.photos : []), [state])
  useInterruptedForm(address, editor.goOn)
  useImperativeHandle(ref, () => ({ openCreate: editor.openCreate, openEdit: editor.openEdit }), [editor])

  // A touched notification can take the whole screen away, and this form with it.
  const isUnsaved = state.isOpen && (state.isChanged || state.isAddingPhoto)
  useLeaveGuard(isUnsaved || state.isSaving, async leave => {
    if (!state.isSaving && (await askToDiscard(t))) leave()
  })

  return (
    <>
      <Sheet
        visible={state.isOpen}
        label={t(state.form.record ? 'record.editTitle' : 'record.createTitle')}
        onClose={editor.close}
        onClosing={editor.close}
        onDismissed={editor.hasGone}
        hasUnsavedInput={isUnsaved}
        busy={state.isSaving}
        height="90%"
        contentDrags={false}
        stackBehavior="replace"
        keyboardBehavior="interactive"
      >
        <RecordFormView
          key={state.opening}
          editor={editor}
          state={state}
          onSave={() => editor.save({ t, mealSettings, addCookRecord, updateCookRecord, onSaved })}
        />
      </Sheet>
      <PictureSourceSheet
        visible={state.isChoosingSource}
        onClose={() => editor.chooseSource(false)}
        onChoose={from => editor.addPhotos(from, address)}
      />
    </>
  )
}
