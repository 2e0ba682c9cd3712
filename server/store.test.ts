import { mkdir, mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { openStore } from './store'

test('opens after a server that was killed in the middle of a write', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'quorvel-store-'))
  await mkdir(join(folder, 'server.db.lock'))
  const store = await openStore(folder)
  store.exec('CREATE TABLE jars (name TEXT UNIQUE)')
  const fill = () =>
    store.transaction(() => {
      store.run('INSERT INTO jars VALUES (?)', 'jam')
      store.run('INSERT INTO jars VALUES (?)', 'jam')
    })
  expect(fill).toThrow()
  expect(store.all('SELECT * FROM jars')).toEqual([])
  store.close()
  await rm(folder, { recursive: true })
})
