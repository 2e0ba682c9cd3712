import type { Translate } from '../../frame/texts'

const DEFAULT_TASTES = [
  'mildSpicy',
  'light',
  'lowCal',
  'highProtein',
  'lessOil',
  'vegetarian',
  'lowSalt',
  'sugarControl',
  'lowFat',
  'muscleGain',
] as const

export interface AiTasteOption {
  id: string
  label: string
}

export interface Tastes {
  /** Ids, in the order in which they were chosen. */
  selected: string[]
  /** The user's own. */
  custom: AiTasteOption[]
  /** Ids of default tastes that the user deleted. */
  hidden: string[]
}

export const NO_TASTES: Tastes = { selected: [], custom: [], hidden: [] }

/** Everything there is to choose from. */
export function listTasteOptions({ custom, hidden }: Tastes, t: Translate): AiTasteOption[] {
  const defaults = DEFAULT_TASTES.filter(id => !hidden.includes(id))
  return [...defaults.map(id => ({ id, label: t(`plan.aiTaste.${id}`) })), ...custom]
}

export function listSelectedTasteLabels(tastes: Tastes, t: Translate): string[] {
  const labels = new Map(listTasteOptions(tastes, t).map(({ id, label }) => [id, label]))
  return tastes.selected.flatMap(id => labels.get(id) ?? [])
}

const createCustomTasteId = (label: string) => `custom:${encodeURIComponent(label)}`

/** With a taste of the user's own, chosen at once. */
export function addCustomTaste({ selected, custom }: Tastes, label: string): Partial<Tastes> {
  const id = createCustomTasteId(label)
  return {
    custom: custom.some(taste => taste.id === id) ? custom : [...custom, { id, label }],
    selected: selected.includes(id) ? selected : [...selected, id],
  }
}

/** A default taste is only hidden: it belongs to the app. */
export function deleteTaste({ selected, custom, hidden }: Tastes, id: string): Partial<Tastes> {
  return {
    ...(id.startsWith('custom:')
      ? { custom: custom.filter(taste => taste.id !== id) }
      : { hidden: [...new Set([...hidden, id])] }),
    selected: selected.filter(other => other !== id),
  }
}
