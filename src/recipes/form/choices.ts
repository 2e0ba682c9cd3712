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
