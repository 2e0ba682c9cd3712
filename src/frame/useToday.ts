import { useSyncExternalStore } from 'react'
import { formatLocalPlanDate } from '../domain/planDates'
import { subscribeAppActive } from '../platform/appState'

const readToday = () => formatLocalPlanDate(new Date())

function subscribeNextDay(tell: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>
  function waitForMidnight() {
    const now = new Date()
    const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1)
    timer = setTimeout(() => {
      tell()
      waitForMidnight()
    }, midnight.getTime() - now.getTime())
  }
  waitForMidnight()
  // Timers stand still while the phone sleeps.
  const stopWatching = subscribeAppActive(tell)
  return () => {
    clearTimeout(timer)
    stopWatching()
  }
}

/** The local day, YYYY-MM-DD. A screen left open overnight is drawn anew. */
export function useToday(): string {
  return useSyncExternalStore(subscribeNextDay, readToday, readToday)
}
