/*
 * Prints real documents through the test platform and checks the names and places of the files,
 * not what stands on the pages.
 */
import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { fileInfo } from '../../platform/files'
import { buildPlanShareWeekPayloadFromParams } from '../plan/planSharePayload'
import type { PlanPosterInput } from './planPoster'
import { generatePlanSharePdf, generateRecipeSharePdf } from './sharePdfs'

const named = (name: string) => ({ id: 1, ...testRecipe(name) })

// In the first name the slash becomes one hyphen, and the colon with the space after it another.
// The last one has nothing left, so the fallback name steps in.
test.each([
  ['番茄/炒蛋: 家常', '番茄-炒蛋-家常-完整食谱.pdf'],
  ['100% ///', '100%-完整食谱.pdf'],
  ['///', 'quorvel-完整食谱.pdf'],
])('the recipe 「%s」 is printed into %s', async (name, fileName) => {
  const pdf = await generateRecipeSharePdf({ recipe: named(name), language: 'zh' })
  expect(pdf).toMatchObject({ fileName, pageCount: 1 })
  // The percent sign in the second name makes this worthwhile: the file is found only if the
  // address was encoded properly.
  expect((await fileInfo(pdf.uri)).exists).toBe(true)
})

test('a week without dates is named by what it is, and replaces the last one of its name', async () => {
  const week: PlanPosterInput = {
    mode: 'weekly',
    plan: buildPlanShareWeekPayloadFromParams({}),
    recipes: [named('汤')],
    shoppingGroups: [],
    shoppingSource: 'saved',
    language: 'en',
  }
  const first = await generatePlanSharePdf(week)
  const second = await generatePlanSharePdf(week)
  expect([first.fileName, second.uri]).toEqual(['weekly-menu-weekly-menu.pdf', first.uri])
})
