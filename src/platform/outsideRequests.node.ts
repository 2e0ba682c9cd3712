import type { OpenAnswer, OutsideRequest } from './outsideRequests'
import { phone } from './testPhone.node'

export type { OpenAnswer, OutsideRequest }

export async function sendOutside(url: string, request: OutsideRequest): Promise<OpenAnswer> {
  if (phone.askOutside) return phone.askOutside(url, request)
  // Tests meet the same sites here and in the browser.
  const { askPlayedSites } = await import('../../server/outsidePages/playedSites/playedSites')
  return askPlayedSites(url, request)
}
