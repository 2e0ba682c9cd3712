import { ApiError, type Routes, readJson } from './http'
import type { Store } from './store'

export function createUsageEvents(store: Store): Routes {
  store.exec('CREATE TABLE IF NOT EXISTS usage_events (id TEXT PRIMARY KEY, event TEXT NOT NULL)')
  return {
    async 'POST /api/analytics/user-behavior/events'({ request }) {
      const { events } = await readJson(request)
      if (!Array.isArray(events)) throw new ApiError(400, '"events" must be a list')
      // The app keeps what isn't accepted, so one event without an id must not hold up the others.
      const known = events.filter(event => typeof event?.eventId === 'string')
      store.transaction(() => {
        for (const event of known) {
          store.run(
            'INSERT OR IGNORE INTO usage_events (id, event) VALUES (?, ?)',
            event.eventId,
            JSON.stringify(event),
          )
        }
      })
      return { accepted: events.length }
    },
  }
}
