import { useEffect, useRef, useSyncExternalStore } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { useLanguage } from '../../frame/LanguageProvider'
import { useMadeOnce } from '../../frame/useMadeOnce'
import { askForResultNotification } from '../resultNotification'
import { createInviteResultsDesk } from './inviteResultsDesk'

export interface InviteResultsOptions {
  inviteId: string
  /** Known when the invite has just been made. */
  initialShareUrl?: string
  /** Not while another screen lies over it. */
  isShown?: boolean
  onClose: () => void
  /** The menu was confirmed, the collecting stopped or the invite deleted. */
  onInviteChanged?: () => void
  /** The menu is in the plan of this day. */
  onViewPlan: (date: string) => void
}

export type InviteResultsView = ReturnType<typeof useInviteResults>

/** The votes for one invite, and the ways to a menu. */
export function useInviteResults({
  inviteId,
  initialShareUrl = '',
  isShown = true,
  ...host
}: InviteResultsOptions) {
  const database = useDatabase()
  const { resolvedLanguage } = useLanguage()
  const latestHost = useRef(host)
  useEffect(() => {
    latestHost.current = host
  })
  const desk = useMadeOnce(() =>
    createInviteResultsDesk({
      inviteId,
      shareUrl: initialShareUrl,
      plans: database,
      onInviteChanged: () => latestHost.current.onInviteChanged?.(),
      onClose: () => latestHost.current.onClose(),
      onViewPlan: date => latestHost.current.onViewPlan(date),
    }),
  )
  useEffect(() => {
    if (isShown) void desk.load()
  }, [desk, isShown])
  useEffect(() => desk.follow(), [desk])
  useEffect(() => void askForResultNotification(inviteId, resolvedLanguage), [inviteId, resolvedLanguage])
  return { ...desk, ...useSyncExternalStore(desk.subscribe, desk.read, desk.read) }
}
