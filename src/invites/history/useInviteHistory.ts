import { useEffect, useSyncExternalStore } from 'react'
import { useMadeOnce } from '../../frame/useMadeOnce'
import { createInviteHistoryDesk } from './inviteHistoryDesk'

/** Loads the account's invites anew each time that they come into sight. */
export function useInviteHistory(isShown: boolean, onInviteChanged: () => void) {
  const desk = useMadeOnce(() => createInviteHistoryDesk(onInviteChanged))
  useEffect(() => {
    if (!isShown) return
    void desk.load()
    return desk.leave
  }, [desk, isShown])
  return { ...desk, ...useSyncExternalStore(desk.subscribe, desk.read, desk.read) }
}
