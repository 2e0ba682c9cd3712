import { setStringAsync } from 'expo-clipboard'

let written = ''

export async function writeClipboard(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The clipboard refused the text')
  written = text
}

/** Whether the app has copied this itself. Windows gives back other line ends. */
export const isOwnCopy = (text: string): boolean => text.replaceAll('\r\n', '\n') === written
