import { trackActionClickEvent } from '../backend/usageEvents'

export function trackSettingsEvent(action: string, params?: Record<string, unknown>): void {
  trackActionClickEvent(action, { route: '/profile-settings', params }).catch(() => {})
}
