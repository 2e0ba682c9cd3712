/**
 * Reports that pushes can't be received in a browser; asking for a token regardless rejects.
 */
export const canReceivePushes = (): boolean => false

export async function requestPushToken(_projectId: string): Promise<string> {
  throw new Error('The push service reaches no browsers')
}
