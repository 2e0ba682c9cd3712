import { createHash, randomBytes } from 'node:crypto'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import type { Store } from '../store'

/** Only who runs the server can help, so it says what to do. */
export class BackupKeyError extends Error {}

interface KeyPlaces {
  /** The key itself, in 64 hexadecimal digits. */
  setting?: string
  /** Keeps the key when there is no setting. It lies outside the data folder, so that no copy of that tells it. */
  file: string
  /** Whether something is encrypted with a key already. */
  isInUse(): boolean
}

/** The key that backups are encrypted with. A new one is made only while nothing needs an old one. */
export function keepBackupKey(store: Store, { setting, file, isInUse }: KeyPlaces): Buffer {
  store.exec('CREATE TABLE IF NOT EXISTS backup_key (digest TEXT NOT NULL);')
  // Two servers that start at once must not make two keys.
  return store.transaction(() => {
    const text = setting || (existsSync(file) ? readFileSync(file, 'utf8').trim() : '')
    const key = readKey(text)
    if (isInUse()) {
      const used = store.first<{ digest: string }>('SELECT digest FROM backup_key')?.digest
      if (key && digestOf(key) === used) return key
      throw new BackupKeyError(
        `The backups can't be read: ${text ? 'this is not the key that they were encrypted with' : 'their key is missing'}. ` +
          `Bring it back, into ${file} or as QUORVEL_BACKUP_KEY. If it is lost, move the data folder away to begin anew.`,
      )
    }
    if (setting && !key) throw new BackupKeyError('QUORVEL_BACKUP_KEY must have 64 hexadecimal digits.')
    const chosen = key ?? makeKey(file)
    store.run('DELETE FROM backup_key')
    store.run('INSERT INTO backup_key VALUES (?)', digestOf(chosen))
    return chosen
  })
}

const readKey = (text: string) => (/^[0-9a-f]{64}$/i.test(text) ? Buffer.from(text, 'hex') : undefined)

const digestOf = (key: Buffer) => createHash('sha256').update(key).digest('hex')

function makeKey(file: string): Buffer {
  const key = randomBytes(32)
  // A server killed meanwhile leaves no half of one.
  writeFileSync(`${file}.new`, `${key.toString('hex')}\n`, { mode: 0o600, flush: true })
  renameSync(`${file}.new`, file)
  return key
}
