import { expect, test } from 'vitest'
import { classifyRecipeImportText, type RecipeImportInput, validateImportInput } from './importInput'

const url = 'https://example.org/a'

test.each([
  [' \n ', null],
  [` ${url} `, { kind: 'link', url }],
  [` 看看 ${url}，真香 `, { kind: 'link', url, sourceText: ` 看看 ${url}，真香 ` }],
  [' 番茄炒蛋 example.org ', { kind: 'manual', text: ' 番茄炒蛋 example.org ', images: [] }],
])('「%s」 is %j', (text, input) => {
  expect(classifyRecipeImportText(text)).toEqual(input)
})

const photos = (count: number) =>
  Array.from({ length: count }, (_, order) => ({ id: String(order), localUri: 'file:///1.jpg', order }))

test.each<[string, RecipeImportInput, string | null]>([
  ['an empty link', { kind: 'link', url: ' ' }, 'RECIPE_IMPORT_INPUT_EMPTY'],
  ['nothing', { kind: 'manual', text: ' ', images: [] }, 'RECIPE_IMPORT_INPUT_EMPTY'],
  ['photos alone', { kind: 'manual', images: photos(9) }, null],
  [
    'too much of everything',
    { kind: 'manual', text: 'x'.repeat(3000), images: photos(10) },
    'RECIPE_IMPORT_IMAGE_COUNT_INVALID',
  ],
  ['a long text', { kind: 'manual', text: ` ${'x'.repeat(2000)} `, images: [] }, null],
  [
    'a text that is too long',
    { kind: 'manual', text: 'x'.repeat(2001), images: [] },
    'RECIPE_IMPORT_TEXT_TOO_LONG',
  ],
])('%s: %s', (_, input, error) => {
  expect(validateImportInput(input)).toBe(error)
})
