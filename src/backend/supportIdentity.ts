import { randomBytes } from '../platform/random'
import { storage } from '../platform/storage'

const STORAGE_KEY = '@support_anonymous_id'

let identity: string | null = null
let loading: Promise<string> | null = null

/** The installation's anonymous id, made on first use. It stays when the user clears all data. */
export async function ensureSupportIdentity(): Promise<string> {
  if (identity) return identity
  loading ??= loadIdentity().finally(() => {
    loading = null
  })
  return loading
}

/** The same id when it has been loaded in this run. */
export function getSupportIdentitySync(): string | null {
  return identity
}

async function loadIdentity(): Promise<string> {
  const stored = (await storage.getItem(STORAGE_KEY))?.trim() ?? ''
  const loaded = shortenIdentity(stored) || newIdentity()
  if (loaded !== stored) await storage.setItem(STORAGE_KEY, loaded)
  identity = loaded
  return loaded
}

/** Earlier versions stored whole UUIDs. */
function shortenIdentity(stored: string): string {
  if (stored.includes('-')) return stored.replaceAll('-', '').slice(0, 8)
  return stored.length <= 12 ? stored : stored.slice(0, 8)
}

function newIdentity(): string {
  return Array.from(randomBytes(4), byte => byte.toString(16).padStart(2, '0')).join('')
}
