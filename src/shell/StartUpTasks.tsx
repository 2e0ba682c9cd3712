import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { ensureSupportIdentity } from '../backend/supportIdentity'
import { flushUserBehaviorEvents } from '../backend/usageEvents'
import { ensureCloudBackupBackgroundTaskRegistered } from '../backup/cloud/backgroundBackup'
import { readCuratedRecipeVisibilityPreferences } from '../data/curatedPreferences'
import { readKitchenProfile } from '../data/kitchenProfile'
import { readAiEntryEnabled } from '../frame/aiEntryPreference'
import { readHapticsEnabled } from '../frame/haptics'
import { findInterruptedForm } from '../frame/interruptedForm'
import { subscribeAppActive } from '../platform/appState'
import { warmUpNetwork } from '../platform/networkWarmUp'
import { runNetworkPrewarmOnce } from './networkPrewarm'

/** Starts what talks to the network at each start. Nothing waits for it, and a failure waits for the next time. */
export function NetworkPrewarmOnMount() {
  useEffect(() => {
    void runNetworkPrewarmOnce(warmUpNetwork)
    ensureSupportIdentity().catch(() => {})
    void flushUserBehaviorEvents()
    ensureCloudBackupBackgroundTaskRegistered().catch(() => {})
    return subscribeAppActive(active => {
      if (active) void flushUserBehaviorEvents()
    })
  }, [])
  return null
}

export function HapticsPreferenceBootstrap() {
  useEffect(() => void readHapticsEnabled(), [])
  return null
}

export function AiEntryPreferenceBootstrap() {
  useEffect(() => void readAiEntryEnabled(), [])
  return null
}

/** The head of the first tab: read only once the tab shows, the kitchen's name would move what stands beside it. */
export function FirstHeadBootstrap() {
  useEffect(() => {
    void readKitchenProfile()
    void readCuratedRecipeVisibilityPreferences()
  }, [])
  return null
}

/** Opens the form again behind whose camera the app has ended. */
export function InterruptedFormReturn() {
  const { navigate } = useRouter()
  const open = useEffectEvent(navigate)
  useEffect(() => {
    findInterruptedForm()
      .then(address => address && open(address))
      .catch(error => console.warn('No interrupted form was looked for:', error))
  }, [])
  return null
}
