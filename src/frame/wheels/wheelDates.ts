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

/** The date with one part turned; 31 January becomes the last day of February. */
export function turnDate(date: string, part: keyof DateParts, value: string): string {
  const turned = partsOf(date)
  turned[part] = Number(value)
  const day = Math.min(turned.day, daysInMonth(turned.year, turned.month))
  return [
    String(turned.year).padStart(4, '0'),
    String(turned.month).padStart(2, '0'),
    String(day).padStart(2, '0'),
  ].join('-')
}
