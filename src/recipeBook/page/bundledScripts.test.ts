import { expect, it } from 'vitest'
import { bundleRecipeBookScripts } from '../../../scripts/writeRecipeBookScripts'
import * as bundled from './bundledScripts'

it('has the scripts of the recipe book as they were last changed', () => {
  expect({ ...bundled }, 'out of date: run npx tsx scripts/writeRecipeBookScripts.ts').toEqual(
    bundleRecipeBookScripts(),
  )
  // They stand in script elements of a page that runs no others.
  expect(bundled.PAGE_FLIP_ENGINE.script + bundled.RECIPE_BOOK_RUNTIME).not.toMatch(
    /<\/script|\beval\(|new Function/i,
  )
})
