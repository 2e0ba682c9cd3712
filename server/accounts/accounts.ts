import { createHash, randomBytes, randomInt, randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import { type Callers, refuseFor } from '../callers'
import { ApiError, type Call, type Routes, readJson } from '../http'
import { isSameText, type Sign } from '../signing'
import type { Store } from '../store'

const SECOND = 1000
const MINUTE = 60 * SECOND
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

const CODE_COOLDOWN = MINUTE
const CODE_LIFETIME = 10 * MINUTE
const CODE_TRIES = 5
const CODES_AN_HOUR = 5
/** For one e-mail address, however many callers ask. */
const CODES_IN_ALL = 30
/** For one caller, however many e-mail addresses are named. */
const CODES_OF_CALLER = 30
const ACCESS_LIFETIME = HOUR
const REFRESH_LIFETIME = 90 * DAY

export interface AccountUser {
  id: string
  email: string
  cloud_backup_onboarding: { state: string; remind_after: string | null }
}

export interface Accounts {
  routes: Routes
  /** The id of the account whose access token the request carries; fails with 401 without a valid one. */
  signedInAccount(request: IncomingMessage): string
  /** The id of the account that signs in with this address, if anyone has. */
  findAccount(email: string): string | undefined
  setBackupOnboarding(accountId: string, state: string, remindAfter: number | null): AccountUser
}

interface AccountsOptions {
  store: Store
  sign: Sign
  callers: Callers
  now: () => number
  /** Brings a sign-in code to its reader. */
  sendCode: (email: string, code: string) => void
}

/**
 * Anybody can ask for a code in somebody else's name, and enter wrong ones. So each caller has codes and tries of its
 * own, which nobody else can use up.
 */
interface CodeRow {
  rowid: number
  /** A digest of who asked for it. */
  caller: string
  digest: string
  sent_at: number
  /** Wrong ones, by the caller who asked for it and by those who didn't: a phone can change its network meanwhile. */
  own_tries: number
  other_tries: number
}

interface TokenRow {
  session_id: number
  account_id: string
  turn: number
}

export function createAccounts({ store, sign, callers, now, sendCode }: AccountsOptions): Accounts {
  if (store.first(`SELECT 1 FROM pragma_table_info('sign_in_codes') WHERE name = 'wrong_tries'`)) {
    // Early versions didn't know who had asked. Codes are soon useless anyway.
    store.exec('DROP TABLE sign_in_codes')
  }
  store.exec(`
    CREATE TABLE IF NOT EXISTS accounts (
      id TEXT PRIMARY KEY,
      email TEXT NOT NULL UNIQUE,
      created_at INTEGER NOT NULL,
      onboarding_state TEXT NOT NULL DEFAULT 'unseen',
      remind_after INTEGER
    );
    CREATE TABLE IF NOT EXISTS sign_in_codes (
      email TEXT NOT NULL,
      caller TEXT NOT NULL,
      digest TEXT NOT NULL,
      sent_at INTEGER NOT NULL,
      own_tries INTEGER NOT NULL DEFAULT 0,
      other_tries INTEGER NOT NULL DEFAULT 0
    );
    CREATE TABLE IF NOT EXISTS sessions (
      id INTEGER PRIMARY KEY,
      account_id TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
      device_id TEXT NOT NULL,
      created_at INTEGER NOT NULL
    );
    -- "turn" counts the refreshes of a session.
    CREATE TABLE IF NOT EXISTS tokens (
      digest TEXT PRIMARY KEY,
      session_id INTEGER NOT NULL REFERENCES sessions ON DELETE CASCADE,
      kind TEXT NOT NULL,
      turn INTEGER NOT NULL,
      expires_at INTEGER NOT NULL
    );`)

  const codeDigest = (email: string, code: string) => sign(`code ${email} ${code}`)
  const callerDigest = (email: string, request: IncomingMessage) =>
    sign(`caller ${email} ${callers.find(request) ?? ''}`)
  const limitCodes = callers.limit(CODES_OF_CALLER)

  /** The codes for an address since that time, the newest first. */
  const codesSince = (email: string, time: number) =>
    store.all<CodeRow>(
      'SELECT rowid, * FROM sign_in_codes WHERE email = ? AND sent_at > ? ORDER BY sent_at DESC, rowid DESC',
      email,
      time,
    )

  async function requestCode({ request }: Call) {
    const email = readEmail(await readJson(request))
    const caller = callerDigest(email, request)
    store.run('DELETE FROM sign_in_codes WHERE sent_at <= ?', now() - HOUR)
    const sent = codesSince(email, now() - HOUR)
    const own = sent.filter(code => code.caller === caller)
    const waits = [
      [own[0], CODE_COOLDOWN],
      [own[CODES_AN_HOUR - 1], HOUR],
      [sent[CODES_IN_ALL - 1], HOUR],
    ] as const
    const free = Math.max(...waits.map(([code, wait]) => (code ? code.sent_at + wait : 0)))
    if (free > now()) {
      const seconds = Math.ceil((free - now()) / SECOND)
      throw refuseFor(seconds, `验证码发送过于频繁，请 ${seconds} 秒后再试`)
    }
    limitCodes(request)
    const code = String(randomInt(1_000_000)).padStart(6, '0')
    store.run(
      'INSERT INTO sign_in_codes (email, caller, digest, sent_at) VALUES (?, ?, ?, ?)',
      email,
      caller,
      codeDigest(email, code),
      now(),
    )
    sendCode(email, code)
    return { cooldown_seconds: CODE_COOLDOWN / SECOND }
  }

  /** Finds the code among those that the caller may enter, or counts a wrong try against them. */
  function findCode(email: string, code: string, request: IncomingMessage): CodeRow {
    const valid = codesSince(email, now() - CODE_LIFETIME)
    if (valid.length === 0) throw new ApiError(400, '验证码已失效，请重新获取')
    const caller = callerDigest(email, request)
    const own = valid.filter(sent => sent.caller === caller)
    const tries = own.length > 0 ? 'own_tries' : 'other_tries'
    const open = (own.length > 0 ? own : valid).filter(sent => sent[tries] < CODE_TRIES)
    if (open.length === 0) throw new ApiError(400, '错误次数过多，请重新获取验证码')
    const found = open.find(({ digest }) => isSameText(digest, codeDigest(email, code)))
    if (found) return found
    for (const { rowid } of open) {
      store.run(`UPDATE sign_in_codes SET ${tries} = ${tries} + 1 WHERE rowid = ?`, rowid)
    }
    throw new ApiError(400, '验证码不正确')
  }

  async function verifyCode({ request }: Call) {
    const body = await readJson(request)
    const email = readEmail(body)
    const { rowid } = findCode(email, String(body.code), request)
    return store.transaction(() => {
      store.run('DELETE FROM sign_in_codes WHERE rowid = ?', rowid)
      store.run('DELETE FROM sessions WHERE id NOT IN (SELECT session_id FROM tokens)')
      store.run(
        'INSERT INTO accounts (id, email, created_at) VALUES (?, ?, ?) ON CONFLICT (email) DO NOTHING',
        randomUUID(),
        email,
        now(),
      )
      const session = store.first<{ id: number; account_id: string }>(
        `INSERT INTO sessions (account_id, device_id, created_at)
         SELECT id, ?, ? FROM accounts WHERE email = ? RETURNING id, account_id`,
        String(body.device_id ?? '').slice(0, 128),
        now(),
        email,
      )
      if (!session) throw new Error('The account is missing')
      return { ...issueTokens(session.id, 1), user: readUser(session.account_id) }
    })
  }

  async function refresh({ request }: Call) {
    const { refresh_token } = await readJson(request)
    const token = findToken('refresh', String(refresh_token))
    if (!token) throw new ApiError(401, '登录已过期，请重新登录')
    return store.transaction(() => issueTokens(token.session_id, token.turn + 1))
  }

  function issueTokens(sessionId: number, turn: number) {
    store.run('DELETE FROM tokens WHERE expires_at <= ?', now())
    const issue = (kind: string, lifetime: number) => {
      const token = randomBytes(32).toString('base64url')
      const expiresAt = now() + lifetime
      store.run(
        'INSERT INTO tokens (digest, session_id, kind, turn, expires_at) VALUES (?, ?, ?, ?, ?)',
        tokenDigest(token),
        sessionId,
        kind,
        turn,
        expiresAt,
      )
      return [token, new Date(expiresAt).toISOString()]
    }
    const [access_token, access_expires_at] = issue('access', ACCESS_LIFETIME)
    const [refresh_token, refresh_expires_at] = issue('refresh', REFRESH_LIFETIME)
    return { access_token, refresh_token, access_expires_at, refresh_expires_at }
  }

  function findToken(kind: 'access' | 'refresh', token: string): TokenRow | null {
    const found = store.first<TokenRow>(
      `SELECT session_id, account_id, turn FROM tokens JOIN sessions ON sessions.id = session_id
       WHERE digest = ? AND kind = ? AND expires_at > ?`,
      tokenDigest(token),
      kind,
      now(),
    )
    // A replaced refresh token works until its successor is used: the answer that brought it may be lost.
    if (found) {
      store.run(
        `DELETE FROM tokens WHERE session_id = ? AND kind = 'refresh' AND turn < ?`,
        found.session_id,
        found.turn,
      )
    }
    return found
  }

  function signedIn(request: IncomingMessage): TokenRow {
    const [, token] = /^Bearer (.+)$/.exec(request.headers.authorization ?? '') ?? []
    const found = token ? findToken('access', token) : null
    if (!found) throw new ApiError(401, '登录已过期，请重新登录')
    return found
  }

  function readUser(accountId: string): AccountUser {
    const account = store.first<{ email: string; onboarding_state: string; remind_after: number | null }>(
      'SELECT * FROM accounts WHERE id = ?',
      accountId,
    )
    if (!account) throw new ApiError(401, '登录已过期，请重新登录')
    const { email, onboarding_state: state, remind_after } = account
    return {
      id: accountId,
      email,
      cloud_backup_onboarding: {
        state,
        remind_after: remind_after === null ? null : new Date(remind_after).toISOString(),
      },
    }
  }

  return {
    routes: {
      'POST /api/auth/email/request-code': requestCode,
      'POST /api/auth/email/verify-code': verifyCode,
      'POST /api/auth/refresh': refresh,
      'GET /api/auth/me': ({ request }) => ({ user: readUser(signedIn(request).account_id) }),
      'POST /api/auth/logout': ({ request }) => {
        store.run('DELETE FROM sessions WHERE id = ?', signedIn(request).session_id)
      },
    },
    signedInAccount: request => signedIn(request).account_id,
    findAccount: email => store.first<{ id: string }>('SELECT id FROM accounts WHERE email = ?', email)?.id,
    setBackupOnboarding(accountId, state, remindAfter) {
      store.run(
        'UPDATE accounts SET onboarding_state = ?, remind_after = ? WHERE id = ?',
        state,
        remindAfter,
        accountId,
      )
      return readUser(accountId)
    },
  }
}

function readEmail({ email }: Record<string, unknown>): string {
  const address = typeof email === 'string' ? email.trim().toLowerCase() : ''
  // The address is shown in a terminal, to which invisible characters can be commands.
  const valid = address.length <= 254 && /^\S+@\S+\.\S+$/.test(address) && !/\p{C}/u.test(address)
  if (!valid) throw new ApiError(400, '请输入有效的邮箱地址')
  return address
}

const tokenDigest = (token: string) => createHash('sha256').update(token).digest('hex')
