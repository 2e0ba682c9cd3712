/*
 * Keeps one stored on/off choice, on by default, and hands out its current value, reader, writer
 * and hook.
 */
import { createStoredChoice, onOff, useStoredChoice } from '../data/storedChoice'

/** Whether the app shows its AI entries. */
const aiEntry = createStoredChoice('app_ai_entry_enabled_v1', true, onOff)

export const isAiEntryEnabled = aiEntry.current
export const readAiEntryEnabled = aiEntry.read
export const writeAiEntryEnabled = aiEntry.write
export const useAiEntryEnabled = () => useStoredChoice(aiEntry)
