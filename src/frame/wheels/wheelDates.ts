/** The parts of a "YYYY-MM-DD" text. */
interface DateParts {
  year: number
  month: number
  day: number
}

function partsOf(date: string): DateParts {
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number)
  return { year, month, day }
}

function daysInMonth(year: number, month: number): number {
  // Not through the constructor, which takes the year 50 for 1950.
  const lastDay = new Date(0)
  lastDay.setUTCFullYear(year, month, 0)
  return lastDay.getUTCDate()
}

/** The years within a hundred of a date's. */
export function yearOptions(date: string): string[] {
  const { year } = partsOf(date)
  const first = Math.max(0, year - 100)
  const last = Math.min(9999, year + 100)
  return Array.from({ length: last - first + 1 }, (_, index) => String(first + index).padStart(4, '0'))
}

export function dayOptions(date: string): string[] {
  const { year, month } = partsOf(date)
  return Array.from({ length: daysInMonth(year, month) }, (_, index) => String(index + 1).padStart(2, '0'))
}

/** A date on the wheels. */
export interface TurningDate {
  date: string
  /** The day chosen last. A shorter month holds it back, and the next one that has it gives it back. */
  chosenDay: number
}

export const startTurning = (date: string): TurningDate => ({ date, chosenDay: partsOf(date).day })

/** From 31 January over the last day of February to 31 March. */
export function turnDate(
  { date, chosenDay }: TurningDate,
  part: keyof DateParts,
  value: string,
): TurningDate {
  const turned = { ...partsOf(date), day: chosenDay, [part]: Number(value) }
  const day = Math.min(turned.day, daysInMonth(turned.year, turned.month))
  const texts = [
    String(turned.year).padStart(4, '0'),
    String(turned.month).padStart(2, '0'),
    String(day).padStart(2, '0'),
  ]
  return { date: texts.join('-'), chosenDay: turned.day }
}
