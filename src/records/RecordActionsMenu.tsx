import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { useDatabase } from '../data/DatabaseProvider'
import type { CookRecord } from '../domain/records'
import { showAlert } from '../frame/alerts'
import { CardActionMenu, getCardActionMenuPosition, type TouchPoint } from '../frame/controls/CardActionMenu'
import { haptics } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import { askBeforeLoss } from '../frame/questions'

export interface RecordActionsHandle {
  open: (record: CookRecord, touch: TouchPoint) => void
  /** Deletes the record once the user has agreed. */
  remove: (id: number) => void
}

interface RecordActionsMenuProps {
  ref: Ref<RecordActionsHandle>
  /** Runs an action once a sheet of the screen has closed that would lie over what it opens. */
  afterHostDismiss?: (action: () => void) => void
}

const runNow = (action: () => void) => action()

/** What can be done with a record, where it was touched. An action runs only after the menu has gone. */
export function RecordActionsMenu({ ref, afterHostDismiss = runNow }: RecordActionsMenuProps) {
  const { t } = useLanguage()
  const { deleteCookRecord } = useDatabase()
  const [menu, setMenu] = useState({ id: 0, isOpen: false, position: { x: 0, y: 0 } })
  const isBusy = useRef(false)
  const chosen = useRef<(() => void) | undefined>(undefined)

  function open({ id }: CookRecord, touch: TouchPoint) {
    if (isBusy.current) return
    isBusy.current = true
    setMenu({ id, isOpen: true, position: getCardActionMenuPosition(touch) })
  }

  function close(action?: () => void) {
    if (!menu.isOpen) return
    chosen.current = action
    setMenu({ ...menu, isOpen: false })
  }

  function finishClosing() {
    const action = chosen.current
    chosen.current = undefined
    isBusy.current = false
    if (action) afterHostDismiss(action)
  }

  async function askToRemove(id: number) {
    if (!(await askBeforeLoss(t, t('record.deleteTitle'), t('record.deleteConfirm')))) return
    haptics.warning()
    try {
      await deleteCookRecord(id)
    } catch (error) {
      console.error('deleteCookRecord error:', error)
      haptics.error()
      showAlert(t('common.error'), t('record.deleteFailed'))
    }
  }

  useImperativeHandle(ref, () => ({
    open,
    remove: id => afterHostDismiss(() => askToRemove(id)),
  }))

  return (
    <CardActionMenu
      visible={menu.isOpen}
      position={menu.position}
      onClose={() => close()}
      onDismiss={finishClosing}
      actions={[
        {
          key: 'delete',
          label: t('common.delete'),
          icon: 'delete',
          tone: 'danger',
          onPress: () => close(() => askToRemove(menu.id)),
        },
      ]}
    />
  )
}
