import { createStoredSwitch } from '../frame/storedSwitch'

/** Whether the app shows its AI entries. */
export const aiEntryPreference = createStoredSwitch('app_ai_entry_enabled_v1', true)

export const isAiEntryEnabled = aiEntryPreference.isOn
export const readAiEntryEnabled = aiEntryPreference.read
export const writeAiEntryEnabled = aiEntryPreference.write
export const subscribeAiEntryEnabled = aiEntryPreference.subscribe
