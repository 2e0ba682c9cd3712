// Catalogs and pages come from outside: each member is read as what it should be, or as nothing.

export const readText = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

export const readOptionalText = (value: unknown): string | undefined => readText(value) || undefined

export const readTexts = (value: unknown): string[] =>
  Array.isArray(value) ? value.map(readText).filter(Boolean) : []

export const readWholeNumber = (value: unknown, least: number): number | undefined => {
  const number = Number(value)
  return Number.isInteger(number) && number >= least ? number : undefined
}
