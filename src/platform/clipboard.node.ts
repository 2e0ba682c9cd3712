import { phone } from './testPhone.node'

export async function writeClipboard(text: string): Promise<void> {
  phone.clipboard = text
}

export const isOwnCopy = (text: string): boolean => text === phone.clipboard
