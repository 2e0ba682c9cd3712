import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { openStore } from './store'

let folder: string
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'quorvel-store-'))
})
afterEach(() => rm(folder, { recursive: true }))

test('a transaction is kept whole or not at all', () => {
  const store = openStore(folder)
  store.exec('CREATE TABLE jars (name TEXT UNIQUE)')
  const fill = () =>
    store.transaction(() => {
      store.run('INSERT INTO jars VALUES (?)', 'jam')
      store.run('INSERT INTO jars VALUES (?)', 'jam')
    })
  expect(fill).toThrow()
  expect(store.all('SELECT * FROM jars')).toEqual([])
  store.close()
})

test('what is deleted can’t be read in the file any more', async () => {
  const store = openStore(folder)
  store.exec('CREATE TABLE jars (name TEXT)')
  store.run('INSERT INTO jars VALUES (?)', 'secret jam')
  store.run('DELETE FROM jars')
  store.close()
  expect((await readFile(join(folder, 'server.db'))).includes('secret jam')).toBe(false)
})

/** Has half of its jars in the file already when it says so. */
const BUSY_SERVER = `
  const { openStore } = require(${JSON.stringify(join(import.meta.dirname, 'store.ts'))})
  const store = openStore(process.env.FOLDER)
  store.exec('PRAGMA cache_size = 5')
  store.transaction(() => {
    for (let jar = 0; jar < 2000; jar += 1) store.run('UPDATE jars SET name = ? WHERE rowid = ?', 'x'.repeat(900), jar)
    process.stdout.write('writing')
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0)
  })`

test('a server killed in the middle of a large write leaves what was there before', async () => {
  const before = openStore(folder)
  before.exec('CREATE TABLE jars (name TEXT)')
  before.transaction(() => {
    for (let jar = 0; jar < 4000; jar += 1) before.run('INSERT INTO jars VALUES (?)', 'jam')
  })
  before.close()

  const server = spawn(process.execPath, ['--import', 'tsx', '-e', BUSY_SERVER], {
    env: { ...process.env, FOLDER: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  await once(server.stdout, 'data')
  server.kill('SIGKILL')
  await once(server, 'exit')

  const after = openStore(folder)
  expect(after.first('PRAGMA integrity_check')).toEqual({ integrity_check: 'ok' })
  expect(after.all('SELECT name, count(*) AS jars FROM jars GROUP BY name')).toEqual([
    { name: 'jam', jars: 4000 },
  ])
  after.close()
})
