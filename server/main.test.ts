import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'

test('the command starts a server that ends properly with its terminal, and then one at the same address', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'quorvel-main-'))
  const command = ['--import', 'tsx', join(import.meta.dirname, 'main.ts')]

  async function startAndEnd(port: string): Promise<string | undefined> {
    const server = spawn(process.execPath, command, {
      env: { ...process.env, QUORVEL_DATA: join(folder, 'data'), QUORVEL_PORT: port },
      stdio: ['ignore', 'pipe', 'inherit'],
    })
    let output = ''
    server.stdout.on('data', text => {
      output += text
    })
    await expect.poll(() => output, { timeout: 60_000 }).toContain('/support/')
    server.kill('SIGHUP')
    expect(await once(server, 'exit')).toEqual([0, null])
    return /open at (\S+)/.exec(output)?.[1]
  }

  // Below those that the system hands out, so that nobody else takes it between the two.
  const address = await startAndEnd(String(20_000 + (process.pid % 10_000)))
  expect(await startAndEnd('')).toBe(address)
  await rm(folder, { recursive: true })
}, 150_000)
