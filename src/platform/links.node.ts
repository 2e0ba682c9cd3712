import { phone } from './testPhone.node'

export async function openAddress(url: string): Promise<void> {
  phone.openedAddresses.push(url)
}

export const hasAppSettings = true

export const openAppSettings = (): Promise<void> => openAddress('app-settings:')
