/*
 * Checks the conversions between bytes and Base64, and how picture types are read from addresses
 * and data URLs.
 */
import { expect, test } from 'vitest'
import { base64ToUint8Array, getDataUrlParts, guessMimeFromUri, uint8ArrayToBase64 } from './mediaTexts'

test('Base64 of any length comes back, and what is no Base64 is passed over', () => {
  // Long enough for two full pieces of 12,288 bytes and a rest of 5,425, whose length leaves
  // filling at the end.
  const bytes = Uint8Array.from({ length: 30_001 }, (_, place) => place * 7)
  expect(uint8ArrayToBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'))
  expect(Buffer.from(base64ToUint8Array(uint8ArrayToBase64(bytes))).equals(bytes)).toBe(true)
  const texts = ['QU\nJ D', 'QU-_I=', 'QUJDR', '=QUJD', '']
  expect(texts.map(text => Buffer.from(base64ToUint8Array(text)).toString())).toEqual([
    'ABC',
    'AB',
    'ABC',
    '',
    '',
  ])
})

test('types are read from addresses and from embedded pictures', () => {
  // The query's ending doesn't count, and a name without a dot falls back to JPEG.
  const addresses = ['https://a.b/c.PNG?d=.gif', 'file:///a.heif', 'file:///png']
  expect(addresses.map(guessMimeFromUri)).toEqual(['image/png', 'image/heic', 'image/jpeg'])
  expect(getDataUrlParts('data:image/png;base64,')).toEqual({ mime: 'image/png', base64: '' })
  expect(getDataUrlParts('data:image/svg+xml;charset=utf-8;base64,AA')).toBeUndefined()
})
