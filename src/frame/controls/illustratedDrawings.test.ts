import { expect, test } from 'vitest'
import { ILLUSTRATED_ICON_NAMES, renderIllustratedIconSvg } from './illustratedDrawings'

const count = (text: string, part: string) => text.split(part).length - 1

test('in the dark the eyes turn light and stay opaque, and nothing else does', () => {
  const eyes: Record<string, number> = { tomato: 2, egg: 1, mushroom: 2, pumpkin: 2, bowl: 2 }
  for (const name of ILLUSTRATED_ICON_NAMES) {
    const light = renderIllustratedIconSvg(name)
    const dark = renderIllustratedIconSvg(name, true)
    const expected = eyes[name] ?? 0
    expect(count(light, 'fill="#4F3534" fill-opacity="1"'), name).toBe(expected)
    expect(count(dark, 'fill="#D0B9A8" fill-opacity="1"'), name).toBe(expected)
    expect(dark, name).not.toContain('#4F3534')
    expect(dark, name).toContain('fill-opacity=".40" stroke="#D0B9A8"')
  }
})
