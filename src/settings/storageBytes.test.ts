import { expect, test } from 'vitest'
import { formatStorageBytes } from './storageBytes'

test.each([
  [-5, '0 B'],
  [1023, '1023 B'],
  [1536, '1.50 KB'],
  [10_240, '10.0 KB'],
  [102_400, '100 KB'],
  [5000 * 1024 ** 4, '5000 TB'],
])('%d bytes read as %s', (bytes, text) => {
  expect(formatStorageBytes(bytes)).toBe(text)
})
