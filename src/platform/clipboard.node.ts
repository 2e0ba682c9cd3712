import { phone } from './testPhone.node'

export async function writeClipboard(text: string): Promise<void> {
  phone.clipboard = text
}
