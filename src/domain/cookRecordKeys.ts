/** Tells one planned dish from another, so that cooking it isn't recorded twice. */
export function buildCookRecordUniqueKey(
  date: string,
  mealType: string,
  recipeId: number | null | undefined,
  recipeName: string,
): string {
  return [date, mealType, recipeId ?? 0, recipeName.trim()].join('|')
}
