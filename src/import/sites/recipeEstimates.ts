import { readAmount } from '../../domain/amounts'

const HARD = /发酵|醒发|打发|裱花|熬糖|酥皮|水浴|反复折叠/
const MEDIUM = /腌制|焯水|收汁|油炸|烘烤|炖煮|焖制/
const DAY_MINUTES = 1440
/** What stands before 分钟 or 小时: 20, 半, 三十, 一个半. Read backwards from there, a long row of digits costs nothing. */
const NUMBER = /(\d+(?:\.\d+)?|半|[一二两三四五六七八九十]+)\s*(个半|个)?\s*$/
const LONGEST_NUMBER = 16

/** How long a recipe takes, by the times that its text names, or else by its steps. */
export function estimateDuration(text: string, stepCount: number): string {
  let minutes = 0
  for (const { 0: unit, index } of text.matchAll(/分钟|小时/g)) {
    const [, number, half] = NUMBER.exec(text.slice(Math.max(0, index - LONGEST_NUMBER), index)) ?? []
    if (!number) continue
    minutes +=
      ((readAmount(number)?.numbers[0] ?? 0) + (half === '个半' ? 0.5 : 0)) * (unit === '小时' ? 60 : 1)
  }
  if (minutes <= 0 || minutes > DAY_MINUTES) {
    return stepCount <= 3 ? '15分钟' : stepCount <= 6 ? '30分钟' : '45分钟'
  }
  return minutes % 60 === 0 ? `${minutes / 60}小时` : `${Math.max(5, Math.round(minutes / 5) * 5)}分钟`
}

export function estimateDifficulty(text: string, stepCount: number): string {
  if (stepCount >= 9 || HARD.test(text)) return '困难'
  return stepCount >= 5 || MEDIUM.test(text) ? '中等' : '简单'
}
