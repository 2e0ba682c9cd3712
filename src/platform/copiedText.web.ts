/** Only where the user has allowed it before: a form that opens is no reason to ask. */
export async function readCopiedText(): Promise<string> {
  const permission = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
  return permission.state === 'granted' ? navigator.clipboard.readText() : ''
}

export function subscribeReturnOfFocus(listener: () => void): () => void {
  window.addEventListener('focus', listener)
  return () => window.removeEventListener('focus', listener)
}
