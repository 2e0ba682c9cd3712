export const WHEEL_ROW_HEIGHT = 36
/** Three rows are in sight; the middle one is selected. */
export const WHEEL_COLUMN_HEIGHT = 3 * WHEEL_ROW_HEIGHT
/** The height of a whole wheel with its frame, for screens that place one. */
export const DATE_TIME_WHEEL_HEIGHT = 128

const twoDigits = (count: number, first = 0) =>
  Array.from({ length: count }, (_, index) => String(first + index).padStart(2, '0'))

export const HOUR_OPTIONS: readonly string[] = twoDigits(24)
export const MINUTE_OPTIONS: readonly string[] = twoDigits(60)
export const MONTH_OPTIONS: readonly string[] = twoDigits(12, 1)

export interface WheelColumnValues {
  values: readonly string[]
  selectedValue: string
  disabled: boolean
  onValueChange: (value: string) => void
}

/** What the turns of one column select, and which of them the user feels as a tick. */
export interface WheelColumnTurns {
  grabbed(): void
  released(offset: number): void
  cameToRest(offset: number): void
  goToRow(row: number): void
  /** To the row after (1) or before (-1) the selected one. */
  step(by: number): void
  /** The screen shows another value; one that this column didn't report itself ends the user's turn. */
  showed(value: string): void
}

export function createWheelColumnTurns(
  column: () => WheelColumnValues,
  scrollToRow: (row: number) => void,
  tick: () => void,
): WheelColumnTurns {
  let turnedByUser = false
  let reported: string | null = null

  function select(row: number, ticks: boolean) {
    const { values, selectedValue, disabled, onValueChange } = column()
    const value = values[row]
    if (disabled || value === undefined || value === selectedValue) return
    if (ticks) tick()
    reported = value
    onValueChange(value)
  }

  const rowInList = (row: number) => Math.max(0, Math.min(row, column().values.length - 1))
  const rowAt = (offset: number) => rowInList(Math.round(offset / WHEEL_ROW_HEIGHT))

  function goToRow(row: number) {
    if (column().disabled) return
    turnedByUser = false
    scrollToRow(rowInList(row))
    select(rowInList(row), true)
  }

  return {
    grabbed() {
      turnedByUser = true
    },
    released(offset) {
      select(rowAt(offset), turnedByUser)
    },
    cameToRest(offset) {
      select(rowAt(offset), turnedByUser)
      turnedByUser = false
    },
    goToRow,
    step(by) {
      const { values, selectedValue } = column()
      goToRow(Math.max(0, values.indexOf(selectedValue)) + by)
    },
    showed(value) {
      if (value !== reported) turnedByUser = false
    },
  }
}
