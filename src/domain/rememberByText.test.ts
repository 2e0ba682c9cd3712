import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { expect, test } from 'vitest'
import { foodKey } from './foods'

test('a name that is remembered keeps nothing else of the text that it was read from', () => {
  setFlagsFromString('--expose-gc')
  const collectGarbage = runInNewContext('gc')
  const measure = () => {
    collectGarbage()
    return process.memoryUsage().heapUsed
  }
  const before = measure()
  for (let count = 0; count < 100; count += 1) {
    const [, name = ''] = `${'x'.repeat(1_000_000)}, fruit of tree ${count}`.split(', ')
    foodKey(name)
  }
  expect(measure() - before).toBeLessThan(30_000_000)
})
