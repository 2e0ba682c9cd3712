import { nameBehind, nameIn, UNITS } from '../../domain/units'
import type { Texts } from './text'

/** bag, bags */
function countedWording(name: string): string {
  const [one, several] = [1, 2].map(number => nameBehind(number, name).trim())
  return one === several ? name : `{0|${one}|${several}}`
}

/** Units as the pantry stores them, in the reader's words: "pantryDetail.unit.袋". */
export const unitTexts: Texts = Object.fromEntries(
  UNITS.flatMap(({ names }) => [...names.zh, ...names['zh-Hant']]).map(name => [
    `pantryDetail.unit.${name}`,
    { zh: name, hant: nameIn('zh-Hant', name), en: countedWording(nameIn('en', name)) },
  ]),
)
