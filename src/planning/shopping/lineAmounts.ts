import { countAmount, writeTotals } from '../../domain/amountMerging'

/** In words: 2 large. */
const LONGEST_AMOUNT = 3

interface CountedLine {
  name: string
  /** How much, by unit. */
  totals: Map<string, number>
}

const FRACTIONS: Record<string, number> = {
  '1/2': 0.5,
  '1/4': 0.25,
  '3/4': 0.75,
  '½': 0.5,
  '¼': 0.25,
  '¾': 0.75,
}
const WITH_FRACTION = /(?<![\d./])(?:(\d+)(?:\s+(?=\d)|\s*(?=[¼-¾])))?(1\/2|[13]\/4|[¼-¾])(?![\d/])/g

/** 「Flour 1.5 cups」 for 「Flour 1½ cups」 and 「Flour 1 1/2 cups」. */
const inDecimals = (line: string): string =>
  line.replace(WITH_FRACTION, (_, whole = '0', fraction) =>
    String(Number(whole) + (FRACTIONS[fraction] ?? 0)),
  )

/** Reads 「土豆 300克、2个」. Undefined when a line asks for nothing that can be counted: 盐 适量, 鸡蛋 挑大的. */
function countLine(line: string): CountedLine | undefined {
  const inChinese = /\p{Script=Han}/u.test(line)
  const [first = '', ...others] = inDecimals(line).trim().split(/、|, /)
  const words = first.split(/\s+/)
  const ending = (start: number) => words.slice(start).join(' ')
  const earliest = Math.max(1, words.length - LONGEST_AMOUNT)
  const start = words.findLastIndex((_, place) => place >= earliest && countAmount(ending(place), inChinese))
  if (start < 0) return undefined
  const amounts = [ending(start), ...others].map(text => countAmount(text, inChinese))
  const totals = new Map<string, number>()
  for (const amount of amounts) {
    if (!amount) return undefined
    totals.set(amount.unit, (totals.get(amount.unit) ?? 0) + amount.number)
  }
  return { name: words.slice(0, start).join(' '), totals }
}

function writeLine({ name }: CountedLine, totals: [unit: string, total: number][]): string | undefined {
  const amounts = writeTotals(totals)
  return amounts.length > 0
    ? `${name} ${amounts.join(/\p{Script=Han}/u.test(name) ? '、' : ', ')}`
    : undefined
}

/**
 * The line for what is still to be listed: with 鲈鱼 1条 on the list, 鲈鱼 3条 leaves 鲈鱼 2条. A listed line that can't
 * be compared, such as 鸡蛋 一板, is the user's own word for enough.
 */
export function lineStillNeeded(needed: string, listed: string[]): string | undefined {
  if (listed.length === 0) return needed
  const wanted = countLine(needed)
  const there = listed.map(countLine)
  if (!wanted || !there.every(line => line !== undefined)) return undefined
  const listedOf = (unit: string) => there.reduce((sum, { totals }) => sum + (totals.get(unit) ?? 0), 0)
  const totals = [...wanted.totals]
  if (!totals.some(([unit]) => listedOf(unit) > 0)) return undefined
  return writeLine(
    wanted,
    totals.map(([unit, total]) => [unit, total - listedOf(unit)]),
  )
}

/** The line that asks for less of the same; the first one when they can't be compared. */
export function smallerLine(line: string, other: string): string | undefined {
  const [counted, limit] = [countLine(line), countLine(other)]
  if (!counted || !limit) return line
  // Less of nothing: the line stays as it is written.
  if ([...counted.totals].every(([unit, total]) => total <= (limit.totals.get(unit) ?? 0))) return line
  return writeLine(
    counted,
    [...counted.totals].map(([unit, total]) => [unit, Math.min(total, limit.totals.get(unit) ?? 0)]),
  )
}
