/*
 * Checks that a recipe's name full of markup stays inside the JSON of the built page.
 */
import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { getBookColors } from './bookColors'
import { buildRecipeBookHtml } from './recipeBookHtml'

const system = { family: 'system-ui' }

test('no text of a recipe gets out of the data that the page carries', () => {
  const name = '</script><script>alert(1)</script>\u2028<!--'
  const recipe = { ...testRecipe(name), id: 1, planCount: 0, cookedCount: 1 }
  const html = buildRecipeBookHtml({
    recipes: [recipe],
    language: 'en',
    colors: getBookColors('light', 'classic'),
    width: 300,
    height: 428,
    fonts: { title: system, body: system },
  })
  // The shortest match ends at the first closing tag, as a browser's parser does, so an unescaped
  // name would cut the JSON short.
  const [, json = ''] = /<script id="book-data"[^>]*>(.*?)<\/script>/s.exec(html) ?? []
  expect(JSON.parse(json)).toMatchObject({
    recipes: [{ name, category: 'Home cooking' }],
    totals: { categories: 1, recipes: 1, picked: 0, cooked: 1 },
    copyForOne: { times: 'time', categoryUnit: '' },
  })
  expect(json).not.toMatch(/[<\u2028]/)
  // Data, engine and runtime; a fourth would come from the name.
  expect(html.match(/<script/g)).toHaveLength(3)
})
