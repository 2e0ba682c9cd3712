/** Lets the browser choose the letter shapes of a language, and a screen reader its voice. */
export function tellPageLanguage(language: string): void {
  document.documentElement.lang = language
}
