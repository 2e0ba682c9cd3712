/** An ingredient line taken apart: 番茄（去皮） 2个（约300g）. */
export interface BookletIngredient {
  /** With its note: 番茄（去皮）. */
  name: string
  /** Without it: 番茄. */
  food: string
  /** The number as it is written: 2, 1.5, 1/2 or 5-6. */
  quantity: string
  unit: string
  /** What the amount's parentheses say: 约300g. */
  note: string
}

const NUMBER = String.raw`\d+(?:\.\d+)?`
/** The few that booklets are written in: their check refuses any other, so that all recipes read alike. */
const UNITS = 'g|ml|茶匙|汤匙|小匙|勺|匙|个|根|瓣|片|小片|小段|把|条|包|碗|粒|杯|颗|朵|张|块|撮|滴'
const LINE = new RegExp(
  `^(?<name>(?<food>[^\\s（）()]+)(?:（[^\\s（）()]+）)?) 约?(?<quantity>${NUMBER}(?:[/-]${NUMBER})?)(?<unit>${UNITS})(?:（(?<note>[^\\s（）()]+)）)?$`,
)

export function ingredientOf(line: string): BookletIngredient | undefined {
  const parts = LINE.exec(line)?.groups
  if (!parts) return
  const { name = '', food = '', quantity = '', unit = '', note = '' } = parts
  return { name, food, quantity, unit, note }
}
