import { reportAction } from '../backend/usageEvents'

export function trackLibraryEvent(action: string, params: Record<string, unknown>): void {
  reportAction(action, { route: '/(tabs)/index', params })
}
