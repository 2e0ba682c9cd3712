import { expect, test } from 'vitest'
import { askOutside, followLink } from './outsidePages'

test('a short link gives the page behind it and the address where that lies', async () => {
  const { ok, url, text } = await askOutside('http://xhslink.com/a/noodles')
  expect(ok).toBe(true)
  expect(url).toContain('https://www.xiaohongshu.com/discovery/item/')
  expect(text()).toContain('葱油拌面')
  expect(await followLink('http://xhslink.com/a/noodles')).toBe(url)
})

test('of a page without end the beginning is read, which nobody takes for the whole', async () => {
  const { text, json, bytes } = await askOutside('http://www.example.org/0999')
  expect(text().length).toBeLessThan(5_000_000)
  expect(text()).toContain('还有一道菜')
  expect(json).toThrow('too large')
  expect(bytes).toThrow('too large')
})

test('a cancelled request says so', async () => {
  const request = { signal: AbortSignal.timeout(50) }
  const cancelled = expect.objectContaining({ name: 'AbortError' })
  await expect(askOutside('https://www.example.org/0408', request)).rejects.toThrow(cancelled)
  await expect(followLink('https://www.example.org/0408', request)).rejects.toThrow(cancelled)
})
