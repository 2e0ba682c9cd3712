import { isRecord, parseJson } from '../../domain/json'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'
import { NO_TASTES, type Tastes } from './tastes'

const KEYS: Record<keyof Tastes, string> = {
  custom: 'plan_ai_taste_custom_options_v1',
  selected: 'plan_ai_taste_selected_v1',
  hidden: 'plan_ai_taste_hidden_default_options_v1',
}
const LISTS = Object.keys(KEYS) as (keyof Tastes)[]

const isText = (value: unknown) => typeof value === 'string'
const isTaste = (value: unknown) => isRecord(value) && isText(value.id) && isText(value.label)

/** Keeps the user's tastes on the phone, each list under its own key. Neither operation ever fails. */
export function createTasteStore(show: (tastes: Tastes) => void) {
  let tastes = NO_TASTES
  // A choice made while the stored ones are still being read is added to them.
  const inTurn = takeTurns()

  function set(changes: Partial<Tastes>) {
    tastes = { ...tastes, ...changes }
    show(tastes)
  }

  async function save(list: keyof Tastes) {
    try {
      await storage.setItem(KEYS[list], JSON.stringify(tastes[list]))
    } catch (error) {
      console.warn('save ai taste options failed', error)
    }
  }

  async function load(list: keyof Tastes) {
    try {
      const text = await storage.getItem(KEYS[list])
      const stored = parseJson(text, null)
      if (Array.isArray(stored)) set({ [list]: stored.filter(list === 'custom' ? isTaste : isText) })
      // An unreadable text makes room. A key that couldn't be read at all may still hold the user's list.
      if (JSON.stringify(tastes[list]) !== text) await save(list)
    } catch (error) {
      console.warn('load ai taste options failed', error)
    }
  }

  return {
    load: () => inTurn(() => Promise.all(LISTS.map(load))),
    change: (edit: (tastes: Tastes) => Partial<Tastes>) =>
      inTurn(async () => {
        const changes = edit(tastes)
        set(changes)
        for (const list of LISTS) if (changes[list]) void save(list)
      }),
  }
}
