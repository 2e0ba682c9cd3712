import { trackActionClickEvent } from '../backend/usageEvents'

export function trackLibraryEvent(action: string, params: Record<string, unknown>): void {
  trackActionClickEvent(action, { route: '/(tabs)/index', params }).catch(() => {})
}
