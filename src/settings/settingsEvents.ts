import { reportAction } from '../backend/usageEvents'

export function trackSettingsEvent(action: string, params?: Record<string, unknown>): void {
  reportAction(action, { route: '/profile-settings', params })
}
