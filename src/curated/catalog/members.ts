import { listOf, trimmed } from '../../domain/json'

// Catalogs and pages come from outside: each member is read as what it should be, or as nothing.

export const readOptionalText = (value: unknown): string | undefined => trimmed(value) || undefined

export const readTexts = (value: unknown): string[] => listOf(value).map(trimmed).filter(Boolean)

export const readWholeNumber = (value: unknown, least: number): number | undefined => {
  const number = Number(value)
  return Number.isInteger(number) && number >= least ? number : undefined
}
