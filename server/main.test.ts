import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'

test('the command starts a server that ends properly with its terminal', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'quorvel-main-'))
  const server = spawn(process.execPath, ['--import', 'tsx', join(import.meta.dirname, 'main.ts')], {
    env: { ...process.env, QUORVEL_DATA: join(folder, 'data'), QUORVEL_PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  let output = ''
  server.stdout.on('data', text => {
    output += text
  })
  await expect.poll(() => output, { timeout: 60_000 }).toContain('/support/')
  server.kill('SIGHUP')
  expect(await once(server, 'exit')).toEqual([0, null])
  await rm(folder, { recursive: true })
}, 90_000)
