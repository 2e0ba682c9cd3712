import { useRouter } from 'expo-router'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { reportAction } from '../backend/usageEvents'
import { useDatabase } from '../data/DatabaseProvider'
import type { CookRecord } from '../domain/records'
import { showAlert } from '../frame/alerts'
import {
  type CardAction,
  CardActionMenu,
  getCardActionMenuPosition,
  type TouchPoint,
} from '../frame/controls/CardActionMenu'
import { haptics } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import { askBeforeLoss } from '../frame/questions'
import { storingFailure } from '../frame/texts/failureText'
import { clock } from '../platform/clock'
import { buildRecordShareCardParams } from './recordShareParams'

export interface RecordActionsHandle {
  open: (record: CookRecord, touch: TouchPoint) => void
  /** Shows the record as cards to share. */
  share: (record: CookRecord) => void
  /** Deletes the record once the user has agreed. */
  remove: (id: number) => void
}

interface RecordActionsMenuProps {
  ref: Ref<RecordActionsHandle>
  /** Of the screen, told by its events. */
  route: string
  /** Runs an action once a sheet of the screen has closed that would lie over what it opens. */
  afterHostDismiss?: (action: () => void) => void
}

/** Touches that follow sooner belong to the same one. */
const SHARE_PAUSE_MS = 1200

const runNow = (action: () => void) => action()

/** What can be done with a record, where it was touched. An action runs only after the menu has gone. */
export function RecordActionsMenu({ ref, route, afterHostDismiss = runNow }: RecordActionsMenuProps) {
  const router = useRouter()
  const { t } = useLanguage()
  const { mealSettings, deleteCookRecord } = useDatabase()
  const [menu, setMenu] = useState<{
    record?: CookRecord
    isOpen: boolean
    position: { x: number; y: number }
  }>({
    isOpen: false,
    position: { x: 0, y: 0 },
  })
  const sharedAt = useRef(Number.NEGATIVE_INFINITY)
  const isBusy = useRef(false)
  const chosen = useRef<(() => void) | undefined>(undefined)

  function open(record: CookRecord, touch: TouchPoint) {
    if (isBusy.current) return
    isBusy.current = true
    setMenu({ record, isOpen: true, position: getCardActionMenuPosition(touch) })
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

  function share(record: CookRecord) {
    if (clock.now() - sharedAt.current < SHARE_PAUSE_MS) return
    sharedAt.current = clock.now()
    const pathname = '/share-card'
    reportAction('record_share_card_open_click', {
      route,
      params: { targetRoute: pathname },
    })
    router.push({ pathname, params: buildRecordShareCardParams(record, mealSettings, t) })
  }

  async function askToRemove(id: number) {
    if (!(await askBeforeLoss(t, t('record.deleteTitle'), t('record.deleteConfirm')))) return
    haptics.warning()
    try {
      await deleteCookRecord(id)
    } catch (error) {
      console.error('deleteCookRecord error:', error)
      haptics.error()
      showAlert(t('common.error'), t(storingFailure(error, 'record.deleteFailed')))
    }
  }

  useImperativeHandle(ref, () => ({
    open,
    share: record => afterHostDismiss(() => share(record)),
    remove: id => afterHostDismiss(() => askToRemove(id)),
  }))

  const actionsFor = (record: CookRecord): CardAction[] => [
    {
      key: 'share',
      label: t('common.share'),
      icon: 'ios-share',
      tone: 'primary',
      onPress: () => close(() => share(record)),
    },
    {
      key: 'delete',
      label: t('common.delete'),
      icon: 'delete',
      tone: 'danger',
      onPress: () => close(() => askToRemove(record.id)),
    },
  ]

  return (
    <CardActionMenu
      visible={menu.isOpen}
      position={menu.position}
      onClose={() => close()}
      onDismiss={finishClosing}
      actions={menu.record ? actionsFor(menu.record) : []}
    />
  )
}
