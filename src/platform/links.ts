import { Linking } from 'react-native'

/** Opens a web address with the app that the system has for it; fails when there is none. */
export const openAddress = (url: string): Promise<void> => Linking.openURL(url)

/** Whether the system has a page of settings for this app. */
export const hasAppSettings: boolean = true

/** Opens that page. */
export const openAppSettings = (): Promise<void> => Linking.openSettings()
