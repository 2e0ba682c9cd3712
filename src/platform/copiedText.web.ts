import type { TextInput } from 'react-native'

/** Only where the user has allowed it before: a form that opens is no reason to ask. */
export async function readCopiedText(): Promise<string> {
  const permission = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
  return permission.state === 'granted' ? navigator.clipboard.readText() : ''
}

export function subscribeReturnOfFocus(listener: () => void): () => void {
  window.addEventListener('focus', listener)
  return () => window.removeEventListener('focus', listener)
}

/** The `ref` of a field of one line. The browser would join the lines of a text that is pasted there. */
export const keepPastedLines = (onChangeText: (text: string) => void) => (field: TextInput | null) => {
  const input = field as unknown as HTMLInputElement | null
  if (!input) return
  input.onpaste = event => {
    const pasted = event.clipboardData?.getData('text/plain').replace(/\r\n?/g, '\n') ?? ''
    if (!pasted.includes('\n')) return
    event.preventDefault()
    const { value, selectionStart, selectionEnd } = input
    onChangeText(value.slice(0, selectionStart ?? 0) + pasted + value.slice(selectionEnd ?? value.length))
  }
}
