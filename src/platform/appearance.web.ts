/** Makes the browser's own controls light or dark for this app; "system" follows the device again. */
export function overrideAppearance(appearance: 'system' | 'light' | 'dark'): void {
  const colorScheme = appearance === 'system' ? 'light dark' : appearance
  document.documentElement.style.colorScheme = colorScheme
  // index.html begins with it, before the app has read anything.
  localStorage.setItem('colorScheme', colorScheme)
}
