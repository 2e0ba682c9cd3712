/*
 * Tests which pictures are found in a page and in what order: for notes, whose pictures appear in
 * several sizes, for ordinary pages, and for the one picture a page declares as its own.
 */
import { expect, test } from 'vitest'
import { extractAllImageUrls, extractOgImageUrl } from './pageImages'

/**
 * The 32 hex digits before the name let addresses of different sizes be matched as one picture.
 * The size "prv" marks a preview.
 */
const note = (picture: string, size = 'dft') =>
  `http://sns-webpic-qc.xhscdn.com/2026/${'0a'.repeat(16)}/${picture}!nd_${size}_webp_3`

test('a note lists each of its pictures once, in full, in their order', () => {
  // A list that is cut off must not hide the whole one after it.
  const lists = [
    '"imageList":[{"url":"cut off',
    `"imageList":[{"urlPre":"${note('soup', 'prv')}","infoList":[{"url":"${note('soup')}"}]},{"url":"${note('rice', 'prv')}"}]`,
  ]
  const html = `<meta property="og:image" content="${note('soup', 'prv')}">
    <link href="https://fe-static.xhscdn.com/logo.png"><script>{${lists.join('}</script><script>{').replaceAll('/', '\\u002F')}}</script>
    <script>{"url":"${note('rice')}","url_pre":"${note('soup', 'other')}"}</script>`
  // The list has rice only as a preview. The full address found later takes its place, so rice
  // stays second.
  expect(extractAllImageUrls(html)).toEqual([note('soup'), note('rice')])
})

test('any page: its picture files without ornaments, then what it calls its own', () => {
  const html = `<meta content="https://a.example/avatar.jpg?w=1&amp;h=2" property="og:image">
    <img src="https://a.example/logo.png"><img src="https://a.example/1.jpg?x=1&amp;y=2"><img src="/2.jpg">
    <i data-pictures="[&quot;https://a.example/3.webp@600w.webp&quot;,&quot;https://a.example/4.PNG&quot;]">
    <script src="https://a.example/x.js?from=1.jpg"></script>`
  expect(extractAllImageUrls(html)).toEqual([
    'https://a.example/1.jpg?x=1&y=2',
    'https://a.example/3.webp',
    'https://a.example/4.PNG',
    'https://a.example/avatar.jpg?w=1&h=2',
  ])
})

test.each([
  ['<meta property="og:image" content="//a.example/1.jpg">', null],
  [
    '<meta property="og:image" content="//a.example/1.jpg"><meta content="https://a.example/2.jpg" name="OG:image">',
    'https://a.example/2.jpg',
  ],
  ['<meta name="twitter:image" data-x=">" content=" https://a.example/3.jpg ">', 'https://a.example/3.jpg'],
])('the own picture of a page with %s', (html, address) => {
  // An address without a scheme is passed over for the next one, and a ">" inside quotes doesn't
  // end the tag.
  expect(extractOgImageUrl(html)).toBe(address)
})
