import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application'
import Constants from 'expo-constants'
import { deviceName, modelName } from 'expo-device'

export interface DeviceInfo {
  model: string | null
  name: string | null
  appVersion: string
  buildNumber: string
}

export function deviceInfo(): DeviceInfo {
  return {
    model: modelName,
    name: deviceName,
    appVersion: nativeApplicationVersion ?? Constants.expoConfig?.version ?? '',
    buildNumber: nativeBuildVersion ?? '',
  }
}
