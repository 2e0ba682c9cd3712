import type { Translate } from '../../frame/texts'

/** Stored as these texts in every language. */
export const DIFFICULTIES = ['简单', '中等', '困难']

/** Stored as these texts in every language; any other duration is typed. */
export const DURATIONS = [
  '5分钟',
  '10分钟',
  '15分钟',
  '20分钟',
  '25分钟',
  '30分钟',
  '35分钟',
  '40分钟',
  '45分钟',
  '50分钟',
  '55分钟',
  '1小时',
  '1.5小时',
  '2小时',
  '2.5小时',
  '3小时',
]

/** A stored difficulty in the shown language; a text of the recipe's own stays as it is. */
export function translateDifficulty(t: Translate, difficulty: string): string {
  if (difficulty === '简单' || difficulty === 'Easy') return t('recipes.difficultyEasy')
  if (difficulty === '中等' || difficulty === 'Medium') return t('recipes.difficultyMedium')
  if (difficulty === '困难' || difficulty === 'Hard') return t('recipes.difficultyHard')
  return difficulty
}
