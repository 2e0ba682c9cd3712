import { reportAction } from '../backend/usageEvents'

export function trackPlanTabEvent(action: string, params?: Record<string, unknown>): void {
  reportAction(action, { route: '/(tabs)/plan', params })
}
