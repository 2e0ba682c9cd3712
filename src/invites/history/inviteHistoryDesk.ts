import { createLiveState } from '../../domain/liveState'
import type { DishInvite } from '../dishInvite'
import { deleteDishInvite, listDishInvites } from '../dishInviteApi'
import { askToDeleteInvite, tellInviteFailure } from '../inviteAlerts'

export interface InviteHistoryState {
  /** In the back end's order; null until a first list has come. */
  invites: DishInvite[] | null
  /** The user has pulled the list down for it. */
  isRefreshing: boolean
  /** Why there is no list yet. */
  failure: unknown
  deletingId: DishInvite['id'] | null
}

/** Every invite of the account. */
export function createInviteHistoryDesk(onInviteChanged: () => void) {
  const { read, subscribe, change } = createLiveState<InviteHistoryState>({
    invites: null,
    isRefreshing: false,
    failure: null,
    deletingId: null,
  })
  let latestLoad = 0

  /** What is still being loaded is older than this. */
  function keep(invites: DishInvite[]) {
    latestLoad += 1
    change({ invites, isRefreshing: false })
  }

  return {
    read,
    subscribe,

    /** Only the newest load counts, and none once the list is out of sight. */
    async load(isRefreshing = false): Promise<void> {
      latestLoad += 1
      const thisLoad = latestLoad
      change({ isRefreshing, failure: null })
      try {
        const invites = await listDishInvites()
        if (thisLoad === latestLoad) keep(invites)
      } catch (error) {
        if (thisLoad !== latestLoad) return
        change({ isRefreshing: false, failure: error })
        if (read().invites) tellInviteFailure('invite.historyFailed', error)
      }
    },
    leave(): void {
      latestLoad += 1
    },

    async removeItem(id: DishInvite['id']): Promise<void> {
      if (!(await askToDeleteInvite())) return
      change({ deletingId: id })
      try {
        await deleteDishInvite(id)
        keep((read().invites ?? []).filter(invite => invite.id !== id))
        onInviteChanged()
      } catch (error) {
        tellInviteFailure('invite.deleteFailed', error)
      }
      if (read().deletingId === id) change({ deletingId: null })
    },
  }
}
