import { vi } from 'vitest'
import { startTestServer, type TestServer } from '../../server/testing'
import { requestEmailCode, verifyEmailCode } from './accountApi'
import type { AccountUser } from './sessionStore'

export interface RunningBackEnd extends TestServer {
  /** Signs this phone in by an e-mail code. */
  signIn(email: string): Promise<AccountUser>
  /** How often the app has sent requests to a path since it was last asked. */
  requestsTo(path: string): number
}

/** For tests over real HTTP: the local back end, with the app pointed at it. */
export async function startBackEnd(...options: Parameters<typeof startTestServer>): Promise<RunningBackEnd> {
  const server = await startTestServer(...options)
  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', server.address)
  const requests = vi.spyOn(globalThis, 'fetch')
  return {
    ...server,
    async signIn(email) {
      await requestEmailCode(email)
      return (await verifyEmailCode(email, server.lastCode(email))).user
    },
    requestsTo(path) {
      const count = requests.mock.calls.filter(([address]) => address === `${server.address}${path}`).length
      requests.mockClear()
      return count
    },
  }
}
