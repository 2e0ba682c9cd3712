import { describe, expect, it } from 'vitest'
import { placePopover } from './popoverPlace'
import { dayOptions, startTurning, turnDate, yearOptions } from './wheelDates'
import { createWheelColumnTurns, WHEEL_ROW_HEIGHT } from './wheelRows'

function createColumn(values: string[], selectedValue: string, disabled = false) {
  const happened: string[] = []
  const column = {
    values,
    selectedValue,
    disabled,
    onValueChange(value: string) {
      column.selectedValue = value
      happened.push(value)
      turns.showed(value)
    },
  }
  const turns = createWheelColumnTurns(
    () => column,
    row => happened.push(`scroll to row ${row}`),
    () => happened.push('tick'),
  )
  return { turns, happened, column }
}

describe('a wheel column', () => {
  it('ticks when a drag ends and when its fling comes to rest, each only on a new value', () => {
    const { turns, happened } = createColumn(['a', 'b', 'c', 'd'], 'a')
    turns.grabbed()
    turns.released(1.4 * WHEEL_ROW_HEIGHT)
    turns.cameToRest(3.2 * WHEEL_ROW_HEIGHT)
    expect(happened).toEqual(['tick', 'b', 'tick', 'd'])

    turns.grabbed()
    turns.released(3 * WHEEL_ROW_HEIGHT)
    turns.cameToRest(9 * WHEEL_ROW_HEIGHT)
    expect(happened).toHaveLength(4)
  })

  it('scrolls to a touched row with one tick and none when the scrolling ends', () => {
    const { turns, happened } = createColumn(['a', 'b', 'c'], 'a')
    turns.goToRow(2)
    turns.cameToRest(2 * WHEEL_ROW_HEIGHT)
    turns.goToRow(3)
    expect(happened).toEqual(['scroll to row 2', 'tick', 'c', 'scroll to row 2'])
  })

  it('goes on silently when the screen chose another value during the turn', () => {
    const { turns, happened, column } = createColumn(['a', 'b', 'c'], 'a')
    turns.grabbed()
    column.selectedValue = 'c'
    turns.showed('c')
    turns.cameToRest(WHEEL_ROW_HEIGHT)
    expect(happened).toEqual(['b'])
  })

  it('does nothing while disabled', () => {
    const { turns, happened } = createColumn(['a', 'b'], 'a', true)
    turns.goToRow(1)
    turns.cameToRest(WHEEL_ROW_HEIGHT)
    expect(happened).toEqual([])
  })
})

describe('the date wheels', () => {
  it('keep the day inside its month, and give it back after a shorter one', () => {
    const leapDay = turnDate(startTurning('2024-01-31'), 'month', '02')
    expect(leapDay.date).toBe('2024-02-29')
    expect(turnDate(leapDay, 'year', '2023').date).toBe('2023-02-28')
    expect(turnDate(leapDay, 'month', '03').date).toBe('2024-03-31')
    expect(turnDate(turnDate(leapDay, 'day', '28'), 'month', '03').date).toBe('2024-03-28')
    expect(dayOptions('0052-02-01')).toHaveLength(29)
  })

  it('offer a hundred years to either side, within four digits', () => {
    const edges = (date: string) => [yearOptions(date)[0], yearOptions(date).at(-1)]
    expect(edges('0050-06-01')).toEqual(['0000', '0150'])
    expect(edges('2024-06-01')).toEqual(['1924', '2124'])
    expect(edges('9950-06-01')).toEqual(['9850', '9999'])
  })
})

it.each([
  ['beside its capsule', { x: 250, y: 400, width: 120, height: 44 }, 282, { width: 282, left: 88, top: 358 }],
  ['in a narrow window', { x: 20, y: 400, width: 120, height: 44 }, 600, { width: 388, left: 12, top: 358 }],
  ['at the bottom', { x: 250, y: 860, width: 120, height: 44 }, 188, { width: 188, left: 182, top: 707 }],
  ['at the top', { x: 250, y: 0, width: 120, height: 44 }, 188, { width: 188, left: 182, top: 38 }],
])('a popover stands inside the window %s', (_, capsule, preferredWidth, place) => {
  const window = { width: 412, height: 915, safeTop: 30, safeBottom: 24 }
  expect(placePopover(capsule, preferredWidth, window)).toEqual(place)
})
