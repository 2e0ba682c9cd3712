/*
 * Checks the whole reading of a recipe page, from HTML snippets to the parsed recipe, along with
 * the cover, the step pictures, the merging with a model's answer and the estimates. The snippets
 * are built by the small helpers picture and stepBlocks, so that each test shows only what matters
 * to it. No network or clock is involved.
 */
import { expect, test } from 'vitest'
import { estimateDifficulty, estimateDuration } from './recipeEstimates'
import { extractXiachufangCoverUrl, extractXiachufangStepsFromHtml } from './xiachufangPage'
import { mergeExtractedRecipeWithXiachufangSteps, parseXiachufangRecipeHtml } from './xiachufangRecipe'

const PAGE = 'https://m.xiachufang.com/recipe/12/'
const picture = (name: string) => `https://i2.chuimg.com/${name}.jpg`
/**
 * Two classes on each block matter: a step is recognised by having the word step twice.
 */
const stepBlocks = (...steps: string[]) =>
  `<section><div class="recipe-steps">${steps
    .map(step => `<div class="recipe-step step">${step}</div>`)
    .join('')}</div></section>`

test('what cooks write is read as people see it', () => {
  // The keywords boil down to two hints. 红烧肉 and 红烧肉的做法 repeat the dish's name, 家常菜大全 loses its
  // ending, 怎么做下饭菜 its beginning, and the last 家常菜 is a duplicate.
  const html = `<meta content="红烧肉,红烧肉的做法,家常菜大全,怎么做下饭菜,家常菜" name="keywords">
    <h1 class="big recipe-name"> 红烧肉 &amp; &#x1F35A;&#55296;&#39; </h1>
    <section id="ings"><div class="ing-line"><div class="ing-name"><a>五花肉</a></div> <div class="ing-amount">500&nbsp;克</div></div>
      <div class="ing-line"><div class="ing-name">冰糖</div></div><div class="ing-line"><div class="ing-name">冰糖</div></div></section>
    ${stepBlocks('<p class="step-text">切块，<br>焯水 &gt; 沥干</p>', '', '<p class="step-text">快来试一试吧！</p>')}
    <section class="recipe-desc">奶奶的<br/>做法</section>`
  // &#55296; is half of a surrogate pair and no character by itself, so it stays as written. The
  // confidence adds two ingredients (0.08), one real step (0.05) and the description (0.1) to 0.3.
  // The empty step and the cook's stock phrase count for nothing, and there is no cover.
  expect(parseXiachufangRecipeHtml(html, PAGE)).toMatchObject({
    name: "红烧肉 & 🍚&#55296;'",
    ingredients: ['五花肉 500 克', '冰糖'],
    steps: ['切块， 焯水 > 沥干', '步骤 2', '快来试一试吧！'],
    description: '奶奶的\n做法',
    categoryHints: ['家常菜', '下饭菜'],
    confidence: 0.3 + 0.08 + 0.05 + 0.1,
  })
  // Spoils the name, the ingredients and the steps in turn, as any one of them missing must give
  // null.
  for (const part of ['recipe-name', 'ing-line', 'recipe-steps']) {
    expect(parseXiachufangRecipeHtml(html.replaceAll(part, 'x'), PAGE)).toBeNull()
  }
})

test('five ingredients and one step are just enough to do without a model', () => {
  const ingredients = ['盐', '糖', '油', '醋', '葱'].map(name => `<span class="ing">${name}</span>`).join('')
  const html = `<h1 class="recipe-name">汤</h1>${ingredients}${stepBlocks('<p class="step-text">全部煮开</p>')}`
  // 0.3 + 5 × 0.04 + 0.05. The step has exactly four characters, the fewest that count.
  expect(parseXiachufangRecipeHtml(html, PAGE)?.confidence).toBe(0.55)
})

test('each step has its own picture, also where only the pictures are numbered', () => {
  // The pictures from a.example stand first to show that being first isn't enough. The three steps
  // find theirs by mip-img, by host and by background.
  const steps = stepBlocks(
    `<img src="https://a.example/x.jpg"><mip-img src="${picture('a')}"></mip-img>`,
    `<img src="https://a.example/x.jpg"><img src="${picture('b')}">`,
    `<i style="background-image:url(${picture('c')})"></i>`,
  )
  // Step 1 has both a rule and a picture, and the picture wins. /x.gif is skipped without using up
  // its place, and step 2 is known from its rule alone.
  const numbered = `<style>#step-cover-1{background-image:url(${picture('rule')})}#step-cover-2{background-image:url(${picture('b')})}</style>
    <i id="step-cover-3"></i><img src="${picture('c')}"><i id="step-cover-1"></i><img src="/x.gif"><img src="${picture('a')}">`
  for (const html of [steps, numbered]) {
    expect(extractXiachufangStepsFromHtml(html).map(({ imageUrl }) => imageUrl)).toEqual(
      ['a', 'b', 'c'].map(picture),
    )
  }
})

// Among these, 123 must not pass for recipe 12, data-src goes before src, and a picture behind a
// closed cover element loses to the og:image.
test.each([
  [
    '#recipe-tile-cover-12{background:url(//i1.chuimg.com/1.jpg)} .recipe-cover{background:url(/x)}',
    '//i1.chuimg.com/1.jpg',
  ],
  ['#recipe-cover-123{background:url(//i1.chuimg.com/other.jpg)}', null],
  [`<i class="recipe-cover" style="background-image: url('${picture('1')}')">`, picture('1')],
  [
    `<p class="recipe-cover"><img data-src="${picture('1')}" src="https://a.example/x.gif"></p>`,
    picture('1'),
  ],
  [`<meta property="og:image" content="https://a.example/1.jpg">`, null],
  [
    `<b class="recipe-cover"></b><img src="${picture('x')}"><meta property="og:image" content="${picture('1')}">`,
    picture('1'),
  ],
])('the cover in %s', (html, cover) => {
  expect(extractXiachufangCoverUrl(html, PAGE)).toBe(cover?.startsWith('//') ? `https:${cover}` : cover)
})

test("a model's steps come first, the page's fill up, and all pictures are the page's", () => {
  const html = stepBlocks(
    '<p class="step-text">一</p>',
    `<p class="step-text">二</p><img src="${picture('b')}">`,
    '',
  )
  const recipe = { name: '汤', category: '', tags: [], ingredients: [], steps: ['切'] }
  const merged = mergeExtractedRecipeWithXiachufangSteps(recipe, html)
  expect(merged).toMatchObject({
    steps: ['切', '二', '步骤 3'],
    stepImageUrls: [undefined, picture('b'), undefined],
  })
  // The very same object comes back when the page has no steps, hence toBe.
  expect(mergeExtractedRecipeWithXiachufangSteps(recipe, '')).toBe(recipe)
})

// 20 + 60 gives 80 minutes. 12.5 is rounded to the nearest five, 15. 24 hours and 30 minutes
// exceed a day, so the four steps decide instead.
test.each([
  ['腌制20分钟，蒸1小时', 4, '80分钟'],
  ['炖 2 小时', 4, '2小时'],
  ['炖一个半小时', 4, '90分钟'],
  ['蒸半个小时，焖十五分钟', 4, '45分钟'],
  ['煮12.5分钟', 4, '15分钟'],
  ['发酵24小时，烤30分钟', 4, '30分钟'],
  ['煮熟', 3, '15分钟'],
  ['煮熟', 7, '45分钟'],
])('%s in %i steps takes %s', (text, steps, duration) => {
  expect(estimateDuration(text, steps)).toBe(duration)
})

test('a recipe is as difficult as its hardest part', () => {
  expect(estimateDifficulty('切，焯水，打发', 2)).toBe('困难')
  expect(estimateDifficulty('切，焯水', 2)).toBe('中等')
  expect(estimateDifficulty('切', 4)).toBe('简单')
})
