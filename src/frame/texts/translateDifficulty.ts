import type { Translate } from '.'

/** A stored difficulty in the shown language; a text of the recipe's own stays as it is. */
export function translateDifficulty(t: Translate, difficulty: string): string {
  if (difficulty === '简单' || difficulty === 'Easy') return t('recipes.difficultyEasy')
  if (difficulty === '中等' || difficulty === 'Medium') return t('recipes.difficultyMedium')
  if (difficulty === '进阶') return t('recipes.difficultyAdvanced')
  if (difficulty === '困难' || difficulty === 'Hard') return t('recipes.difficultyHard')
  return difficulty
}
