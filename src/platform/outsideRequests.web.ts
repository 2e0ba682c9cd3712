import { getBackendBaseUrl } from './backEndAddress'
import type { OpenAnswer, OutsideRequest } from './outsideRequests'

export type { OpenAnswer, OutsideRequest }

/** Sites keep their answers from other sites' pages, so the back end asks for the browser. */
export async function sendOutside(url: string, { headers, signal }: OutsideRequest): Promise<OpenAnswer> {
  const response = await fetch(`${getBackendBaseUrl()}/api/outside-pages`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ url, headers }),
    signal,
  })
  const answer = response.headers.get('Outside-Answer')
  if (!answer) {
    const { detail } = await response.json()
    throw new Error(detail.message ?? detail)
  }
  const { status, headers: siteHeaders, url: finalUrl } = JSON.parse(decodeURIComponent(answer))
  return { status, headers: new Headers(siteHeaders), url: finalUrl, body: response.body }
}

/** Whether a browser may ask there by itself. */
export const isOurs = (url: string): boolean =>
  [location.origin, new URL(getBackendBaseUrl()).origin].includes(new URL(url).origin)
