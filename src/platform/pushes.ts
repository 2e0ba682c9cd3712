import { isDevice } from 'expo-device'
import * as Notifications from 'expo-notifications'

/** Whether the push service can reach this place at all: a phone, but no emulator. */
export const canReceivePushes = (): boolean => isDevice

/** The address by which the push service knows this phone, for the service's project that the app belongs to. */
export async function requestPushToken(projectId: string): Promise<string> {
  return (await Notifications.getExpoPushTokenAsync({ projectId })).data
}
