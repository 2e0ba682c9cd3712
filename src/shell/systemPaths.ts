/** Where the app opens when the system hands it an address. Shortcuts made long ago still say "/settings". */
export function redirectSystemPath({ path }: { path: string }): string {
  return path.replace(/(\/\(tabs\))?\/settings(?=[?#]|$)/, '/profile-settings')
}
