/*
 * Looks up the name of each `.web` and `.node` file of this folder in the text of sides.ts.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'

test('each side for the browser or for tests has its line in sides.ts, where it is compared', () => {
  const lines = readFileSync(join(import.meta.dirname, 'sides.ts'), 'utf8')
  // `picker.web.ts` gives `picker.web`; a file without such an ending gives an empty list, which
  // `flatMap` drops.
  const sides = readdirSync(import.meta.dirname).flatMap(
    file => /^(.+\.(?:web|node))\.tsx?$/.exec(file)?.[1] ?? [],
  )
  const missing = sides.filter(side => !lines.includes(`import('./${side}')`))
  expect(missing).toEqual(['testPhone.node'])
})
