import { expect, test } from 'vitest'
import { isStorageFull } from './storageFull'

test.each([
  [
    new Error(
      'Call rejected.\n→ Caused by: java.io.IOException: write failed: ENOSPC (No space left on device)',
    ),
    true,
  ],
  [new Error('Error code 13: database or disk is full'), true],
  [new DOMException('The operation failed.', 'QuotaExceededError'), true],
  // What an export keeps of it.
  ['The operation failed because it would cause the application to exceed its storage quota.', true],
  [new Error('You exceeded your current quota, please check your plan and billing details.'), false],
  [new Error('disk I/O error'), false],
])('%s', (error, isFull) => {
  expect(isStorageFull(error)).toBe(isFull)
})
