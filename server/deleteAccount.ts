// Deletes an account with all that the server keeps of it. The server may go on running meanwhile:
//
//   npx tsx server/deleteAccount.ts name@example.org
//
// Anybody can ask for this in somebody else's name: write to that address first.
//
// What phones send without signing in bears only their number: messages to support, shared recipes, usage events. The
// backups tell which numbers are the account's; those that another account uses as well are left alone.
import { existsSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { DATA_FOLDER } from './environment'
import { openStore, type Store } from './store'
import type { SupportMessage } from './support/supportMessages'

const LISTED = '(SELECT value FROM json_each(?))'
const list = (values: string[]) => JSON.stringify(values)

/** Gives how many there were of each kind; undefined when nobody has signed in with this address. */
async function deleteAccount(store: Store, email: string): Promise<Record<string, number> | undefined> {
  const select = (sql: string, ...values: string[]) =>
    store.all<Record<string, string>>(sql, ...values).flatMap(row => Object.values(row))
  const [account] = select('SELECT id FROM accounts WHERE email = ?', email)
  if (!account) return undefined

  const phonesWhere = (condition: string) =>
    select(
      `SELECT device_id FROM backups WHERE ${condition}
       UNION SELECT active_device_id FROM backup_heads WHERE active_device_id <> '' AND ${condition}`,
      account,
      account,
    )
  const otherPhones = phonesWhere('account_id <> ?')
  const phones = phonesWhere('account_id = ?').filter(phone => {
    const isShared = otherPhones.includes(phone)
    if (isShared) console.log(`What the phone ${phone} sent is kept: another account uses it as well`)
    return !isShared
  })
  const backups = select('SELECT id FROM backups WHERE account_id = ?', account)
  const invites = select('SELECT id FROM dish_invites WHERE account_id = ?', account)
  const shares = select(`SELECT id FROM recipe_shares WHERE sender IN ${LISTED}`, list(phones))
  const messages = store
    .all<SupportMessage>('SELECT * FROM support_messages')
    .filter(message => phones.includes(message.sender) || namesAddress(message, email))
    .map(({ id }) => id)
  const pictures = select(`SELECT id FROM support_pictures WHERE message_id IN ${LISTED}`, list(messages))
  const contents = select('SELECT file FROM encrypted_blobs WHERE account_id = ?', account)

  // The files first: what is still known can be deleted by the next try.
  const files = { 'encrypted-blobs': contents, 'recipe-shares': shares, support: pictures }
  for (const [folder, names] of Object.entries(files)) {
    for (const name of names) await rm(join(DATA_FOLDER, folder, name), { recursive: true, force: true })
  }
  store.transaction(() => {
    store.run(`DELETE FROM support_pictures WHERE id IN ${LISTED}`, list(pictures))
    store.run(`DELETE FROM support_messages WHERE id IN ${LISTED}`, list(messages))
    store.run(`DELETE FROM recipe_shares WHERE id IN ${LISTED}`, list(shares))
    store.run(`DELETE FROM usage_events WHERE event ->> 'userId' IN ${LISTED}`, list(phones))
    store.run(`DELETE FROM tasks WHERE operation <> '' AND operation ->> 0 IN ${LISTED}`, list(phones))
    store.run('DELETE FROM sign_in_codes WHERE email = ?', email)
    // Whatever else names the account goes with it.
    store.run('DELETE FROM accounts WHERE id = ?', account)
  })
  return {
    backups: backups.length,
    invites: invites.length,
    'shared recipes': shares.length,
    'messages to support': messages.length,
  }
}

/** As the wish to be forgotten does, which may come from a phone without backups. */
function namesAddress({ message, reply_text, reply_solution }: SupportMessage, email: string): boolean {
  const texts = [message, reply_text, reply_solution].join(' ').toLowerCase()
  // Cut between addresses: a pattern of a whole one would work for hours on messages that were made to hold it up.
  return texts.split(/[^\w.%+@-]+|\.(?![\w-])/).includes(email)
}

async function main(email: string) {
  if (!email) throw new Error('Say whose account: npx tsx server/deleteAccount.ts name@example.org')
  if (!existsSync(join(DATA_FOLDER, 'server.db')))
    throw new Error(`No server has kept data in ${DATA_FOLDER}`)
  const store = openStore(DATA_FOLDER)
  try {
    const deleted = await deleteAccount(store, email)
    if (!deleted) throw new Error(`There is no account of ${email} in ${DATA_FOLDER}`)
    const counts = Object.entries(deleted).map(([kind, count]) => `${kind}: ${count}`)
    console.log(`Deleted the account of ${email} with all that is its own (${counts.join(', ')})`)
  } finally {
    store.close()
  }
}

main((process.argv[2] ?? '').trim().toLowerCase()).catch(error => {
  console.error(error.message)
  process.exitCode = 1
})
