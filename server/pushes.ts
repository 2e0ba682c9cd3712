export interface Push {
  to: string
  title: string
  body: string
  sound: 'default'
  channelId: string
  data: Record<string, unknown>
}

/** The language that a phone has asked for by its name; Simplified Chinese without one that the app speaks. */
export const languageOfPush = (name: string | null) =>
  (['en', 'zh-Hant'] as const).find(known => known === name) ?? 'zh'

/** Hands a notification to the service that brings it to a phone. */
export type SendPush = (push: Push) => Promise<void>

/** @param address of a service that takes notifications as Expo's does */
export const sendByPushService =
  (address: string): SendPush =>
  async push => {
    const response = await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(push),
      signal: AbortSignal.timeout(30_000),
    })
    const { data, errors } = await response.json()
    const problem = errors?.[0] ?? (data?.status === 'error' ? data : null)
    // The service names the phone's address in its words, and whoever reads that in a log can write to the phone.
    if (problem) throw new Error(String(problem.message).replaceAll(push.to, 'the phone'))
  }
