import { trackActionClickEvent } from '../backend/usageEvents'

export function trackPlanTabEvent(action: string, params?: Record<string, unknown>): void {
  trackActionClickEvent(action, { route: '/(tabs)/plan', params }).catch(() => {})
}
