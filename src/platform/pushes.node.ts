/*
 * Lets a test decide through `phone.pushToken` whether pushes can be received; with null, asking
 * for a token rejects.
 */
import { phone } from './testPhone.node'

export const canReceivePushes = (): boolean => phone.pushToken !== null

export async function requestPushToken(projectId: string): Promise<string> {
  if (!phone.pushToken) throw new Error(`${projectId} knows no such phone`)
  return phone.pushToken
}
