/*
 * Tests how recipes that pages state as data become plain text, through extractPageText as a
 * whole. The cases cover JSON-LD, sound and broken, and microdata, in Chinese and English. A
 * recipe with steps replaces the page's visible text; one without steps is put before it.
 */
import { expect, test } from 'vitest'
import { extractPageText } from './pageText'

/**
 * A string goes in as it stands, so that a case can hold JSON that JSON.stringify would never
 * write.
 */
const script = (data: unknown) =>
  `<script type=application/ld+json>${typeof data === 'string' ? data : JSON.stringify(data)}</script>`
const eggs = { '@type': 'Recipe', name: '番茄炒蛋', recipeIngredient: ['番茄 2个', '鸡蛋 3个'] }
const soup = { '@type': 'Recipe', name: 'Tomato soup', recipeIngredient: ['2 cups tomatoes', 'salt'] }

// The expected texts follow from a few rules. Of the yields "2" and "2人份" the longest is used, and
// 蛋炒饭 is skipped for want of ingredients. PT75M becomes 1小时15分钟; without a total, 10 minutes and 1
// hour add up to 1 hr 10 min. The first section's heading is dropped, later ones lead their first
// step, and tips are left out. A yield that isn't a number of people, such as "12 cups", is
// written as an amount.
test.each<[how: string, html: string, text: string]>([
  [
    'in the graph of a whole site, beside the names of other recipes',
    script({
      '@graph': [
        { '@type': 'WebPage', name: '菜谱' },
        { ...eggs, recipeYield: ['2', '2人份'], totalTime: 'PT75M', recipeInstructions: ['打散', '炒熟'] },
        { '@type': 'Recipe', name: '蛋炒饭' },
      ],
    }),
    '番茄炒蛋\n2人份，1小时15分钟\n食材\n番茄 2个\n鸡蛋 3个\n做法\n打散\n炒熟',
  ],
  [
    'with steps in sections, and markup escaped twice',
    script([
      {
        ...soup,
        '@type': ['NewsArticle', 'https://schema.org/Recipe'],
        recipeIngredient: ['1&amp;frac12; cups tomatoes', 'salt'],
        recipeYield: 4,
        prepTime: 'P0Y0M0DT0H10M',
        cookTime: 'PT1H',
        recipeInstructions: [
          {
            '@type': 'HowToSection',
            name: 'Method',
            itemListElement: [
              { '@type': 'HowToStep', name: 'Step 1', text: '<p>Chop &lt;b&gt;all&lt;/b&gt;.</p>' },
            ],
          },
          {
            '@type': 'HowToSection',
            name: 'To serve',
            itemListElement: [
              { '@type': 'HowToStep', itemListElement: { text: 'Add salt.' } },
              { '@type': 'HowToTip', text: 'It keeps for a day.' },
            ],
          },
        ],
      },
    ]),
    'Tomato soup\nServes 4, 1 hr 10 min\nIngredients\n1½ cups tomatoes\nsalt\nInstructions\nChop all.\nTo serve: Add salt.',
  ],
  [
    'in broken JSON, with all steps in one text',
    script(`/* <![CDATA[ */ {"@type": "Recipe", "name": "Tomato soup", // ours
      "recipeYield": "12 cups", "recipeIngredient": ["2 cups tomatoes", "salt",],
      "recipeInstructions": "Chop.\nBoil.", } /* ]]> */`),
    'Tomato soup\nMakes 12 cups\nIngredients\n2 cups tomatoes\nsalt\nInstructions\nChop.\nBoil.',
  ],
  [
    'in the attributes of what is seen',
    `<article itemscope itemtype="http://schema.org/Recipe">
      <div itemprop="author" itemscope itemtype="http://schema.org/Person"><b itemprop="name">阿梅</b></div>
      <h1 itemprop="name">番茄炒蛋</h1><meta itemprop="recipeYield" content="2-3人份">
      <div itemprop="ingredients"><div>番茄</div><div>2个</div></div>
      <div itemprop="ingredients"><div>鸡蛋</div><div>3个</div></div>
      <ol itemprop="recipeInstructions"><li>打散<li>炒<em>熟</em></li></ol></article>`,
    '番茄炒蛋\n份量：2-3人份\n食材\n番茄 2个\n鸡蛋 3个\n做法\n打散\n炒熟',
  ],
])('a recipe that a page states %s is all that is read of the page', (_, html, text) => {
  // The menu and the comment follow the recipe in each case. The comment even names an amount of
  // honey, so an exact match shows that none of it slipped in.
  expect(
    extractPageText(
      `${html}<nav>首页 菜谱大全</nav><p>评论：加了1勺蜂蜜更好吃，孩子连吃了三碗饭，明天还要做</p>`,
    ),
  ).toBe(text)
})

test('what a page states without steps stands before what it shows', () => {
  // The eggs have ingredients but no steps, so the page's visible text is still needed for the
  // method.
  const text = extractPageText(`${script(eggs)}<p>${'鸡蛋打散，番茄切块，一起炒熟。'.repeat(3)}</p>`)
  // The blank line separates what was stated from what was shown.
  expect(text).toMatch(/^番茄炒蛋\n食材\n番茄 2个\n鸡蛋 3个\n\n鸡蛋打散/)
})
