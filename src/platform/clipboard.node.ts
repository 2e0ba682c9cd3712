import { phone } from './testPhone.node'

export const readClipboard = async (): Promise<string> => phone.clipboard

export async function writeClipboard(text: string): Promise<void> {
  phone.clipboard = text
}
