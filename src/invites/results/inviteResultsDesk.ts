import { createLiveState } from '../../domain/liveState'
import { showAlert } from '../../frame/alerts'
import { currentTexts } from '../../frame/currentTexts'
import { askBeforeLoss } from '../../frame/questions'
import type { Translate } from '../../frame/texts'
import { clock } from '../../platform/clock'
import type { DishInvite } from '../dishInvite'
import {
  confirmDishInvite,
  deleteDishInvite,
  getDishInviteResults,
  isStandaloneDishInvitePlanId,
  readDishInviteShareUrl,
  revokeDishInvite,
} from '../dishInviteApi'
import { askToDeleteInvite, tellInviteFailure } from '../inviteAlerts'
import { mealLine } from '../inviteLines'
import { inviteShareText, shareDishInvite } from '../shareDishInvite'
import { applyItemsToLocalPlan, type PlanWrites } from './applyMenu'
import { followVotes, hasRoomFor, mealsWithoutDish } from './menuChoice'

const POLL_MS = 15_000

export interface InviteResultsState {
  /** As the back end last told it. */
  invite: DishInvite | null
  /** The ids of the dishes for the menu. */
  selection: string[]
  isLoading: boolean
  /** Why there is nothing to show yet. */
  failure: unknown
  isConfirming: boolean
  isStopping: boolean
}

interface ResultsSurroundings {
  inviteId: string
  /** Known when the invite has just been made. */
  shareUrl: string
  plans: PlanWrites
  onInviteChanged: () => void
  onClose: () => void
  onViewPlan: (date: string) => void
}

/** Follows the votes of one invite until the cook has made a menu of them. */
export function createInviteResultsDesk({
  inviteId,
  shareUrl,
  plans,
  onInviteChanged,
  onClose,
  onViewPlan,
}: ResultsSurroundings) {
  const { read, subscribe, change } = createLiveState<InviteResultsState>({
    invite: null,
    selection: [],
    isLoading: true,
    failure: null,
    isConfirming: false,
    isStopping: false,
  })
  let latestLoad = 0
  /** The cook has added or taken out a dish: the menu no longer follows the votes. */
  let isOwnChoice = false

  /** What is still being loaded is older than this. */
  function keep(invite: DishInvite) {
    latestLoad += 1
    const selection = followVotes(invite, read().selection, isOwnChoice)
    change({ invite, selection, isLoading: false, failure: null })
  }

  /** Only the newest load counts. A quiet one, which nobody asked for, fails without a word. */
  async function load(isQuiet = false): Promise<void> {
    latestLoad += 1
    const thisLoad = latestLoad
    if (!isQuiet) change({ isLoading: true, failure: null })
    try {
      const invite = await getDishInviteResults(inviteId)
      if (thisLoad === latestLoad) keep(invite)
    } catch (error) {
      if (thisLoad !== latestLoad) return
      change({ isLoading: false, failure: error })
      if (!isQuiet && read().invite) tellInviteFailure('invite.resultsFailed', error)
    }
  }

  async function writePlan(invite: DishInvite): Promise<boolean> {
    try {
      await applyItemsToLocalPlan(invite, plans)
      return true
    } catch (error) {
      tellInviteFailure('invite.planFailed', error)
      return false
    }
  }

  async function confirmMenu(selection: string[]): Promise<void> {
    if (isBusy()) return
    change({ isConfirming: true })
    try {
      const confirm = () => confirmDishInvite(inviteId, selection)
      // When only the answer was lost, the same menu is confirmed as well.
      const invite = await confirm().catch(confirm)
      keep(invite)
      onInviteChanged()
      // From here on the menu stands; only the plan may still lack it.
      if (await writePlan(invite)) tellMenuPlanned(invite)
    } catch (error) {
      tellInviteFailure('invite.confirmFailed', error)
      void load(true)
    } finally {
      change({ isConfirming: false })
    }
  }

  function tellMenuPlanned(invite: DishInvite) {
    const t = currentTexts()
    showAlert(t('invite.resultsConfirmed'), t(isForDay(invite) ? 'invite.dayPlanned' : 'invite.planSynced'), [
      { text: t('invite.stayHere'), style: 'cancel' },
      { text: t('invite.viewPlan'), onPress: () => onViewPlan(invite.meal_date) },
    ])
  }

  const isBusy = () => read().isConfirming || read().isStopping

  return {
    read,
    subscribe,
    load,

    /** Asks for new votes again and again, as long as guests can send some, until the returned function is called. */
    follow(): () => void {
      let stopWaiting = () => {}
      const wait = () => {
        stopWaiting = clock.after(POLL_MS, () => {
          if (read().invite?.status === 'collecting') void load(true)
          wait()
        })
      }
      wait()
      return () => stopWaiting()
    },

    toggleCandidate(dishId: string): void {
      const { invite, selection, isStopping } = read()
      if (!invite || invite.status === 'confirmed' || isStopping) return
      const isChosen = selection.includes(dishId)
      if (!isChosen && !hasRoomFor(dishId, invite, selection)) {
        showAlert(currentTexts()('invite.mostDishes'))
        return
      }
      isOwnChoice = true
      change({ selection: isChosen ? selection.filter(id => id !== dishId) : [...selection, dishId] })
    },

    confirmSelection(): void {
      const { invite, selection } = read()
      if (!invite || selection.length === 0 || isBusy()) return
      const t = currentTexts()
      const missing = mealsWithoutDish(invite, selection)
      if (missing.length > 0) {
        showAlert(t('invite.mealMissing'), t('invite.mealMissingNames', missing.join(t('common.listComma'))))
        return
      }
      showAlert(t('invite.confirmTitle'), describeChange(t, invite, selection.length), [
        { text: t('common.cancel'), style: 'cancel' },
        // What was asked about: new votes may change the selection meanwhile.
        { text: t('invite.confirmMenu'), onPress: () => void confirmMenu(selection) },
      ])
    },

    /** Asks first: the cook may have changed that meal in the plan since. */
    applyConfirmedMenu(): void {
      const { invite } = read()
      if (!invite || invite.confirmed_items.length === 0) return
      const t = currentTexts()
      const apply = async () => {
        if (!(await writePlan(invite))) return
        const message = isForDay(invite) ? 'invite.dayPlannedAgain' : 'invite.planSyncedAgain'
        showAlert(t('invite.planUpdated'), t(message))
      }
      showAlert(t('invite.applyAgainTitle'), describeChange(t, invite, invite.confirmed_items.length), [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('invite.applyAgainConfirm'), onPress: () => void apply() },
      ])
    },

    async shareAgain(): Promise<void> {
      const { invite } = read()
      if (!invite) return
      const t = currentTexts()
      try {
        const url = shareUrl || (await readDishInviteShareUrl(inviteId))
        if (url) await shareDishInvite(inviteShareText(invite, url), url)
        else showAlert(t('invite.linkMissing'), t('invite.linkMissingHint'))
      } catch (error) {
        tellInviteFailure('invite.shareFailed', error)
      }
    },

    async stopCollecting(): Promise<void> {
      const t = currentTexts()
      const [title, loss] = [t('invite.stopTitle'), t('invite.stopMessage')]
      if (isBusy() || !(await askBeforeLoss(t, title, loss, t('invite.stopConfirm')))) return
      change({ isStopping: true })
      try {
        keep(await revokeDishInvite(inviteId))
        onInviteChanged()
      } catch (error) {
        tellInviteFailure('invite.stopFailed', error)
        void load(true)
      } finally {
        change({ isStopping: false })
      }
    },

    async deleteRecord(): Promise<void> {
      if (!(await askToDeleteInvite())) return
      try {
        await deleteDishInvite(inviteId)
      } catch (error) {
        tellInviteFailure('invite.deleteFailed', error)
        return
      }
      onInviteChanged()
      onClose()
    },
  }
}

/** It began without a plan: its menu goes into whatever is planned for that day. */
const isForDay = ({ local_plan_id }: DishInvite) => isStandaloneDishInvitePlanId(local_plan_id)

/** What becomes of the plan. */
const describeChange = (t: Translate, invite: DishInvite, dishCount: number) =>
  t(
    isForDay(invite) ? 'invite.confirmIntoDay' : 'invite.confirmIntoPlan',
    dishCount,
    invite.meal_date,
    mealLine(t, invite),
  )
