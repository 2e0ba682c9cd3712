/** Makes the browser's own controls light or dark for this app; "system" follows the device again. */
export function overrideAppearance(appearance: 'system' | 'light' | 'dark'): void {
  document.documentElement.style.colorScheme = appearance === 'system' ? 'light dark' : appearance
}
