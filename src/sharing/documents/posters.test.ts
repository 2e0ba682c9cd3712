/*
 * Builds posters from plain data and compares the text left once the tags are cut away, so a
 * change of markup alone passes while a changed word or order fails. The filter for picture
 * sources and the helpers that lay out shopping lists are tested here directly.
 */
import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { buildPlanShareWeekPayloadFromParams } from '../plan/planSharePayload'
import { buildPlanSharePosterHtml } from './planPoster'
import { buildRecipeSharePosterHtml } from './recipePoster'
import { escapeSharePdfImageSource } from './shareImages'
import { shoppingItemWeight, splitShoppingColumns } from './shoppingGroups'

/** What a reader sees, piece by piece. */
const textsOf = (html: string) =>
  html
    .slice(html.indexOf('<body>'))
    .split(/<[^>]*>/)
    .map(text => text.trim())
    .filter(Boolean)

test('a recipe is told in the words of its reader, and nothing in it becomes markup', () => {
  // The blank tag and the blank duration must leave no trace, not even an empty label. The two
  // lines of salt are added up to 3克 under one heading.
  const fields = { tags: ['快手菜', ' '], difficulty: '简单', duration: ' ', servings: 2.5 }
  // The name tries to close the title and open a script, then adds quotes, an ampersand, a control
  // character and half of a surrogate pair. The last two are absent from the expected name.
  const recipe = {
    id: 1,
    ...testRecipe('</title><script>"\'&\u0007\ud83d', { ...fields, ingredients: ['盐 1克', '盐 2克'] }),
  }
  const poster = buildRecipeSharePosterHtml({ recipe, language: 'en' })
  const name = '&lt;/title&gt;&lt;script&gt;&quot;&#039;&amp;'
  expect(poster).toContain(`<title>${name}</title>`)
  expect(textsOf(poster)).toEqual([
    'RECIPE',
    name,
    'Difficulty · Easy',
    'Servings · 2.5',
    '#Quick dishes',
    'Ingredients',
    'Seasonings',
    '盐 3克',
    'Directions',
    '1',
    '煮熟',
    'Quorvel',
  ])
})

// Capitals and outer spaces pass, since the source is trimmed and matched without regard to case.
// SVG is not among the accepted types, a line break inside the data fails, and so does a data URI
// with nothing after the comma.
test.each([
  ['data:image/png;base64,AAA+/=', true],
  [' DATA:IMAGE/JPEG;base64,AAAA ', true],
  ['data:image/svg+xml;base64,AAAA', false],
  ['data:image/png;base64,AA\nAA', false],
  ['data:image/png;base64,', false],
  ['https://a.example/x.png', false],
  ['file:///x.png', false],
  [undefined, false],
])('whether a document shows the picture %s: %s', (source, isShown) => {
  expect(!!escapeSharePdfImageSource(source)).toBe(isShown)
})

test('a week shows its planned days, and sums up a long shopping list', () => {
  const dishes = ['A', 'B'].map((name, index) => ({ id: index + 1, name }))
  const plan = buildPlanShareWeekPayloadFromParams({
    dateRange: '5/6-5/12',
    days: JSON.stringify([
      { date: '5/6', weekday: 'Mon', meals: [{ mealId: 'lunch', mealName: 'Lunch', recipes: dishes }] },
      { date: '5/7', weekday: 'Tue', meals: [] },
    ]),
  })
  // Two groups more than the summary names: it lists eight with their counts and closes with "...
  // +2".
  const shoppingGroups = Array.from({ length: 10 }, (_, index) => ({ category: `${index}.`, items: ['x'] }))
  const poster = buildPlanSharePosterHtml({
    mode: 'weekly',
    plan,
    recipes: [],
    shoppingGroups,
    shoppingSource: 'saved',
    language: 'en',
  })
  // The second day has no meals, so the heading says 1 day and the schedule goes without it.
  expect(textsOf(poster).join(' ')).toContain(
    'A Week at the Table 5/6-5/12 Weekly Menu · 1 day · 1 meal MENU Menu schedule 5/6 Mon Lunch A / B ' +
      '10 Shopping list recipes 2 0. 1 1. 1 2. 1 3. 1 4. 1 5. 1 6. 1 7. 1 ... +2 From this week&#039;s',
  )
})

// For 5, 2 and 6 lines, the split after the second group sets 7 lines against 6, where a split
// after the first would set 5 against 8.
test.each([
  [[5, 2, 6], 2],
  [[1, 1], 1],
  [[9, 1, 1], 1],
  [[3], 1],
  [[], 0],
])('of groups with %j lines, %i stand in the first column', (lengths, inFirst) => {
  const groups = lengths.map(length => ({ category: '', items: Array<string>(length).fill('盐') }))
  const [first, second] = splitShoppingColumns(groups)
  expect([first.length, second.length]).toEqual([inFirst, lengths.length - inFirst])
})

test('a line weighs as many rows as it fills, an emoji no more than a letter', () => {
  // The 22 emojis are 44 UTF-16 units yet weigh one row, so characters are counted and not units.
  // One letter more than 22 begins a second row, and 999 letters stop at 14 instead of the 46 rows
  // they would fill.
  const weights = ['', '🍅'.repeat(22), 'x'.repeat(23), 'x'.repeat(999)].map(shoppingItemWeight)
  expect(weights).toEqual([1, 1, 2, 14])
})
