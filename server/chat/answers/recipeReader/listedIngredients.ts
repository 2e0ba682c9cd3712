import type { RecipeIngredient } from '../../../../src/domain/records'
import { UNIT_PATTERN } from '../../../../src/domain/units'
import { readHeading } from './headings'
import { readIngredients, readLabel } from './ingredientItems'
import type { SortedLine } from './kinds'

export interface ListedIngredient extends RecipeIngredient {
  /** What heads it within the list: "For the sauce:", 腌料. Most have none. */
  group?: string
}

export function listIngredients(lines: SortedLine[]): ListedIngredient[] {
  const listed: ListedIngredient[] = []
  for (const { heading, items } of cutIntoGroups(lines)) {
    let group = heading
    for (const text of joinIngredients(items)) {
      const ingredients = readIngredients(text)
      const label = readLabel(text)
      // 「腌料：盐2克」 goes on with 「料酒1勺」 on the next line, 「腌料：盐2克、料酒1勺」 is complete.
      if (label && ingredients.length === 1) group = label
      listed.push(...ingredients.map(ingredient => ({ ...ingredient, group: label || group })))
    }
  }
  return listed
}

/** Whatever stands between two ingredients ends a group, and may head the next. */
function cutIntoGroups(lines: SortedLine[]): { heading: string; items: SortedLine[] }[] {
  const groups = [{ heading: '', items: [] as SortedLine[] }]
  for (const line of lines) {
    const { kind, text } = line
    if (kind === 'ingredients' || kind === 'amount') groups.at(-1)?.items.push(line)
    else if (kind !== 'note') groups.push({ heading: isGroupHeading(line) ? text : '', items: [] })
  }
  return groups
}

/** Also what the first ones have above them, "For the sauce" or 「蛋黄糊：」, and 「饼皮材料」, but not 「材料」. */
const isGroupHeading = ({ kind, text }: SortedLine): boolean =>
  kind === 'group' ||
  (kind === 'heading' && Boolean(readHeading(text)?.before)) ||
  (kind === 'introduction' && /^for the .{1,30}$|^.{1,30}[:：]$/i.test(text))

/** Where a photo's line breaks cut an ingredient in two: "cold butter, cut into" and "cubes", 「白醋2大」 and 「匙」 */
const ENDS_OPEN = / (?:into|and|or|for|with|of)$/
const GOES_ON = /^(?:plus|and|or) /
const UNIT_BEHIND = new RegExp(`^(?:${UNIT_PATTERN})(?:[、，；]|$)`, 'u')

/** A page's table may have 「红枣」 on one line and 「10 颗」 on the next, or "300 g" above "beef". */
function joinIngredients(lines: SortedLine[]): string[] {
  const list: string[] = []
  const isTurned = lines[0]?.kind === 'amount'
  for (const { kind, text } of isTurned ? lines.toReversed() : lines) {
    const above = list.at(-1) ?? ''
    if (kind === 'amount') list.splice(-1, 1, `${above}：${text}`)
    else if (above && (ENDS_OPEN.test(above) || GOES_ON.test(text))) list.splice(-1, 1, `${above} ${text}`)
    else if (/\d[大小]?$/.test(above) && UNIT_BEHIND.test(text)) list.splice(-1, 1, above + text)
    else list.push(text)
  }
  return isTurned ? list.reverse() : list
}
