import { useFocusEffect } from 'expo-router'
import { useCallback, useSyncExternalStore } from 'react'
import { type KitchenProfile, latestKitchenProfile, readKitchenProfile } from '../data/kitchenProfile'

const { read, subscribe } = latestKitchenProfile

/** The kitchen's name and picture: read when the screen comes to the front, and followed from then on. */
export function useKitchenProfile(): KitchenProfile {
  useFocusEffect(useCallback(() => void readKitchenProfile(), []))
  return useSyncExternalStore(subscribe, read, read)
}
