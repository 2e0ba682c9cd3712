export async function openAddress(url: string): Promise<void> {
  window.open(url, '_blank', 'noopener')
}

export const hasAppSettings = false

export async function openAppSettings(): Promise<void> {
  throw new Error('A page has no settings in the system')
}

export async function shareText(
  message: string,
  options: { title?: string; url?: string } = {},
): Promise<boolean> {
  if (!navigator.share) throw new Error('This browser cannot share')
  try {
    await navigator.share({ text: message, ...options })
    return true
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return false
    throw error
  }
}
