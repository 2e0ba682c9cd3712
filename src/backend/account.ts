import { createLiveState } from '../domain/liveState'
import { subscribeAppActive } from '../platform/appState'
import { fetchCurrentUser, logoutAccount, requestEmailCode, verifyEmailCode } from './accountApi'
import { type AccountUser, readAuthSession, readCachedAuthSessionUser } from './sessionStore'
import { reportAction } from './usageEvents'

export interface AccountState {
  /** The signed-in user as last known. */
  user: AccountUser | null
  /** True until the stored session has been looked at for the first time. */
  isLoading: boolean
}

export type Account = ReturnType<typeof createAccount>

/** The signed-in account that the app shows. */
export function createAccount() {
  const { read, subscribe, change: show } = createLiveState<AccountState>({ user: null, isLoading: true })
  let outcomeRecorded = false

  /** Only the first outcome of a run tells how the app started. */
  function recordOutcome(outcome: string, params?: Record<string, unknown>): void {
    if (outcomeRecorded) return
    outcomeRecorded = true
    reportAction(outcome, { route: '/_layout', params })
  }

  /** Never fails: without a network the user stays the one last known. */
  async function restore(): Promise<AccountUser | null> {
    const session = await readAuthSession()
    if (!session) {
      recordOutcome('auth_session_restore_empty')
      show({ user: null })
      return null
    }
    const cachedUser = readCachedAuthSessionUser(session)
    if (!read().user && cachedUser) show({ user: cachedUser })
    const params = { had_cached_user: cachedUser !== null }
    try {
      const user = await fetchCurrentUser()
      show({ user })
      recordOutcome('auth_session_restore_success', { source: 'server', ...params })
      return user
    } catch {
      const remaining = await readAuthSession()
      if (!remaining) {
        recordOutcome('auth_session_restore_failed', { reason: 'session_rejected' })
        show({ user: null })
        return null
      }
      const user = read().user ?? readCachedAuthSessionUser(remaining) ?? cachedUser
      if (user) {
        show({ user })
        recordOutcome('auth_session_restore_success', { source: 'cached_user' })
      } else {
        recordOutcome('auth_session_restore_deferred', { source: 'network_unavailable' })
      }
      return user
    }
  }

  return {
    read,
    subscribe,

    /** Restores the session now and on every return to the foreground; gives the function that ends this. */
    start(): () => void {
      let running = true
      void restore().then(() => {
        if (running) show({ isLoading: false })
      })
      const unsubscribe = subscribeAppActive(active => {
        if (active) void restore()
      })
      return () => {
        running = false
        unsubscribe()
      }
    },

    refreshUser: restore,

    /** Gives the seconds until another code can be asked for. */
    async sendCode(email: string): Promise<number | undefined> {
      return (await requestEmailCode(normalizeEmail(email))).cooldown_seconds
    },

    async verifyCode(email: string, code: string, deviceId = ''): Promise<AccountUser> {
      const { user } = await verifyEmailCode(normalizeEmail(email), code, deviceId)
      show({ user })
      return user
    },

    async signInWithApple(): Promise<AccountUser> {
      throw new Error('当前设备不支持 Apple 登录')
    },

    async logout(): Promise<void> {
      // A failed sign-out has removed the session all the same, and a second one would find none to end.
      if (await readAuthSession()) await logoutAccount()
      show({ user: null })
    },
  }
}

export const normalizeEmail = (email: string): string => email.trim().toLowerCase()
