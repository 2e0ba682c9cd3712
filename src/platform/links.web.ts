export async function openAddress(url: string): Promise<void> {
  window.open(url, '_blank', 'noopener')
}

export const hasAppSettings = false

export async function openAppSettings(): Promise<void> {
  throw new Error('A page has no settings in the system')
}
