/*
 * Turns a record into the parameters of its share card. Names are settled here, in the language of
 * the given translator, while lists and maps are passed on as JSON text, with [] or {} for what
 * the record lacks.
 */
import type { CookRecord, MealSetting } from '../domain/records'
import type { Translate } from '../frame/texts'
import type { RecordShareCardParams } from '../sharing/record/recordSharePayload'
import { getMealTypeLabel, givenDishName } from './recordLabels'

/** What the cards of a cooked meal tell: a dish that nobody named stays without a name there. */
export function buildRecordShareCardParams(
  record: CookRecord,
  mealSettings: MealSetting[],
  t: Translate,
): RecordShareCardParams {
  const { date, mealType, recipeName, note = '', image = '', createdAt } = record
  // Blanks go first, so a list of nothing else counts as empty and gives way to the cover.
  const images = (record.images ?? []).map(uri => uri.trim()).filter(Boolean)
  return {
    date,
    mealType,
    mealName: getMealTypeLabel(mealType, mealSettings, t),
    recipeName: givenDishName(recipeName),
    note,
    image,
    images: JSON.stringify(images.length === 0 && image ? [image] : images),
    createdAt,
    imageStyles: JSON.stringify(record.imageStyles ?? {}),
    imageSources: JSON.stringify(record.imageSources ?? {}),
  }
}
