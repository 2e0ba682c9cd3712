import { phone } from './testPhone.node'

export async function openAddress(url: string): Promise<void> {
  phone.openedAddresses.push(url)
}

export const hasAppSettings = true

export const openAppSettings = (): Promise<void> => openAddress('app-settings:')

export async function shareText(message: string): Promise<boolean> {
  phone.sharedTexts.push(message)
  return true
}
