/** A phone knows no language of a page. */
export function tellPageLanguage(_language: string): void {}
