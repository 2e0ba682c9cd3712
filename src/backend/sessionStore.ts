import { isRecord, parseJson } from '../domain/json'
import { secrets } from '../platform/secrets'
import { takeTurns } from '../platform/takeTurns'

/** The back end's record of a user, kept as it arrives. */
export interface AccountUser {
  id: string
  email?: string | null
  cloud_backup_onboarding?: { state?: string | null; remind_after?: string | null } | null
}

export interface AuthSession {
  accessToken: string
  /** Buys new access tokens, and names the session in every comparison. */
  refreshToken: string
  accessExpiresAt: string
  refreshExpiresAt: string
  cachedUser?: AccountUser | null
}

const SERVICE = 'com.quorvelapp.auth'
const ACCOUNT = 'quorvelapp'

// Refreshes, sign-ins and sign-outs overlap: each change reads the session afresh in its own turn.
const inTurn = takeTurns()

/** The stored session after every change asked for before this call; null when nobody is signed in. */
export function readAuthSession(): Promise<AuthSession | null> {
  return inTurn(readStored)
}

export function writeAuthSession(session: AuthSession): Promise<void> {
  return inTurn(() => writeStored(session))
}

/** Replaces the session unless it has changed since the caller read it; tells whether it did. */
export function writeAuthSessionIfRefreshTokenMatches(
  expectedRefreshToken: string,
  session: AuthSession,
): Promise<boolean> {
  return inTurn(async () => {
    if ((await readStored())?.refreshToken !== expectedRefreshToken) return false
    await writeStored(session)
    return true
  })
}

export function clearAuthSession(): Promise<void> {
  return inTurn(removeStored)
}

/** Removes the session unless it has changed since the caller read it; tells whether it did. */
export function clearAuthSessionIfRefreshTokenMatches(expectedRefreshToken: string): Promise<boolean> {
  return inTurn(async () => {
    if ((await readStored())?.refreshToken !== expectedRefreshToken) return false
    await removeStored()
    return true
  })
}

/** Puts a fresh user record into the stored session when that is still the caller's session or account. */
export function cacheAuthSessionUser(session: AuthSession, user: AccountUser): Promise<boolean> {
  return inTurn(async () => {
    const stored = await readStored()
    if (!stored) return false
    const accountId = accountIdOf(session) ?? user.id
    const sameAccount = typeof accountId === 'string' && accountId === accountIdOf(stored)
    if (stored.refreshToken !== session.refreshToken && !sameAccount) return false
    await writeStored({ ...stored, cachedUser: user })
    return true
  })
}

export function readCachedAuthSessionUser(session: AuthSession): AccountUser | null {
  return isRecord(session.cachedUser) ? session.cachedUser : null
}

/** Whether two sessions are known to belong to one account. */
export function haveSameAccount(session: AuthSession, other: AuthSession): boolean {
  const id = accountIdOf(session)
  return id !== undefined && id === accountIdOf(other)
}

function accountIdOf(session: AuthSession): string | undefined {
  const id = readCachedAuthSessionUser(session)?.id
  return typeof id === 'string' ? id : undefined
}

async function readStored(): Promise<AuthSession | null> {
  const text = await secrets.read(SERVICE, ACCOUNT).catch(() => null)
  const session = parseJson(text, null) as AuthSession | null
  return session?.accessToken && session.refreshToken ? session : null
}

async function writeStored(session: AuthSession): Promise<void> {
  await secrets.write(SERVICE, ACCOUNT, JSON.stringify(session))
}

async function removeStored(): Promise<void> {
  await secrets.remove(SERVICE, ACCOUNT)
}
