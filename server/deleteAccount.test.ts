import { execFile } from 'node:child_process'
import { createHash } from 'node:crypto'
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openStore } from './store'
import { callApi, signIn, startTestServer, type TestServer } from './testing'

let server: TestServer
beforeAll(async () => {
  server = await startTestServer()
})
afterAll(() => server.close())

const run = promisify(execFile)
const deleteAccount = (email: string) =>
  run(process.execPath, ['--import', 'tsx', join(import.meta.dirname, 'deleteAccount.ts'), email], {
    env: { ...process.env, QUORVEL_DATA: server.dataFolder },
  })

async function writeToSupport(phone: string, message: string) {
  const headers = { 'X-App-User-Id': phone }
  const send = async (path: string, name: string, value: string | File) => {
    const body = new FormData()
    body.append(name, value)
    const address = `${server.address}/api/support/feedback${path}`
    return (await fetch(address, { method: 'POST', headers, body })).json()
  }
  const { id } = (await send('', 'message', message)).feedback
  await send(`/${id}/images`, 'images', new File([message], 'dish.png', { type: 'image/png' }))
}

async function shareRecipe(phone: string) {
  const photo = Buffer.from(`\xff\xd8\xff${phone}`, 'latin1')
  const cover = {
    image_id: 'cover',
    content_type: 'image/jpeg',
    size_bytes: photo.length,
    sha256: createHash('sha256').update(photo).digest('hex'),
  }
  const body = { recipe: { name: 'Soup', image: 'cover' }, images: [cover] }
  const headers = { 'X-App-Install-Id': phone }
  const { uploads } = (await callApi(server, 'POST /api/recipe-shares', { body, headers })).body
  await fetch(uploads[0].upload.url, { method: 'PUT', body: photo })
}

async function inviteGuest(token: string) {
  const dish = (id: number) => ({ source_recipe_id: id, recipe_snapshot: { name: `Soup ${id}`, steps: [] } })
  const body = {
    title: 'Dinner?',
    meal_date: '2026-07-10',
    max_picks: 1,
    max_responses: 2,
    expires_in_days: 3,
    candidates: [1, 2].map(dish),
  }
  const { invite, share_url } = (await callApi(server, 'POST /api/dish-invites', { token, body })).body
  const answer = { guest: 'g'.repeat(22), nickname: 'Guest', dish: invite.candidates[0].id }
  await fetch(`${share_url}/answers`, { method: 'POST', body: new URLSearchParams(answer) })
}

/** Leaves something in every corner of the server, and gives the account's id. */
async function live(email: string, phone: string): Promise<string> {
  const { user, access_token: token } = await signIn(server, email)
  await server.storeBackupPackage(email, phone, Buffer.from(`The kitchen of ${email}`))
  await inviteGuest(token)
  await shareRecipe(phone)
  await writeToSupport(phone, `Too salty! ${email}`)
  const events = [{ eventId: `event-${phone}`, userId: phone }]
  await callApi(server, 'POST /api/analytics/user-behavior/events', { body: { events } })
  const headers = { 'X-App-User-Id': phone, 'X-Import-Operation': '1:text' }
  const body = { messages: [{ role: 'user', content: 'Soup' }] }
  await callApi(server, 'POST /api/ai/chat/tasks', { body, headers })
  server.passTime(60_000)
  await callApi(server, 'POST /api/auth/email/request-code', { body: { email } })
  return user.id
}

/** Every file of the data folder, and every row of the database. */
async function readEverything() {
  const entries = await readdir(server.dataFolder, { recursive: true, withFileTypes: true })
  const files = entries.filter(entry => entry.isFile() && !entry.name.startsWith('server.db'))
  const store = openStore(server.dataFolder)
  const tables = store.all<{ name: string }>(`SELECT name FROM sqlite_master WHERE type = 'table'`)
  const rows = tables.map(({ name }) => [name, store.all(`SELECT * FROM ${name}`)])
  store.close()
  return { files: files.map(({ parentPath, name }) => join(parentPath, name)).sort(), rows }
}

test('nothing stays of a deleted account, and everything of the others', async () => {
  await live('joann@example.com', '0b0b0b0b')
  await writeToSupport('0b0b0b0b', 'a'.repeat(400_000))
  const before = await readEverything()
  const id = await live('ann@example.com', '0a0a0a0a')
  await writeToSupport('0c0c0c0c', '请删除Ann@example.com的账号。')
  const { stdout } = await deleteAccount(' Ann@Example.com')
  expect(stdout).toContain('backups: 1, invites: 1, shared recipes: 1, messages to support: 2')

  expect(await readEverything()).toEqual(before)
  const database = (await readFile(join(server.dataFolder, 'server.db'), 'latin1')).toLowerCase()
  for (const trace of [' ann@example.com', '"ann@example.com', id, '0a0a0a0a', '0c0c0c0c']) {
    expect(database).not.toContain(trace)
  }
  await expect(deleteAccount('ann@example.com')).rejects.toThrow('There is no account of ann@example.com')
}, 60_000)

test('what came from a phone that somebody else uses as well is left alone', async () => {
  await live('ben@example.com', '0d0d0d0d')
  await live('cem@example.com', '0d0d0d0d')
  const { stdout } = await deleteAccount('cem@example.com')
  expect(stdout).toMatch(/phone 0d0d0d0d sent is kept.+shared recipes: 0, messages to support: 1/s)
}, 60_000)
