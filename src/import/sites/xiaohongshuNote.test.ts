/*
 * Checks what is read from a note's page by text patterns: whether its text tells of cooking, and
 * the addresses of the note, the video and the subtitles. Most tables pit several finds in one
 * snippet against each other, so they fix the order of preference and not just the patterns.
 */
import { expect, test } from 'vitest'
import {
  extractNoteId,
  extractXiaohongshuSubtitleUrl,
  extractXiaohongshuVideoUrl,
  isUsefulRecipeSourceText,
  isXiaohongshuEmptyShellText,
} from './xiaohongshuNote'

/**
 * An id has 24 hexadecimal digits. A shorter one, such as 65a1 below, is not accepted.
 */
const ID = '65a1b2c3000000001100aa01'
const OTHER_ID = '65a1b2c3000000001100aa02'

// One cooking word is enough to save a shell text. The soup passes by 【菜谱 alone, and 加入盐 fails for
// its length although it has such a word.
test('a text is worth reading when it tells of cooking', () => {
  expect(isXiaohongshuEmptyShellText('你访问的页面不见了')).toBe(true)
  expect(isXiaohongshuEmptyShellText('你访问的页面不见了 步骤')).toBe(false)
  expect(isUsefulRecipeSourceText('【菜谱一】冬瓜汤，冬瓜和盐，煮到透明就可以喝了')).toBe(true)
  expect(isUsefulRecipeSourceText('今天天气很好，我们去公园走了走，拍了很多照片')).toBe(false)
  expect(isUsefulRecipeSourceText('加入盐')).toBe(false)
})

// The address goes before the page. Within a page, /discovery/item/ beats both a bare /explore/
// and a noteId, wherever they stand.
test.each([
  [`https://xhslink.com/explore/${ID}`, `/explore/${OTHER_ID}`, ID],
  [`https://www.xiaohongshu.com/discovery/item/${ID}?x=1`, '', ID],
  ['https://xhslink.com/a/b', `/explore/${OTHER_ID} "noteId" : "${OTHER_ID}" /discovery/item/${ID}`, ID],
  ['https://xhslink.com/a/b', `{"noteId":"${ID}"}`, ID],
  ['https://xhslink.com/a/b', '/explore/65a1', null],
])('the note at %s, whose page has %s', (address, html, id) => {
  expect(extractNoteId(html, address)).toBe(id)
})

// An og:video on a foreign host is ignored in favour of the key, and the key "a" is too short to
// use. A bare address is cut at &quot;.
test.each([
  [
    '<meta name="og:video" content=" https://sns-video-qc.xhscdn.com/1.mp4 ">{"originVideoKey":"abcdef"}',
    'https://sns-video-qc.xhscdn.com/1.mp4',
  ],
  [
    '<meta name="og:video" content="https://a.example/1.mp4">{"originVideoKey":"a\\u002Fbcdef"}',
    'https://sns-video-bd.xhscdn.com/a/bcdef',
  ],
  [
    '{"originVideoKey":"a"} https://sns-video-hw.xhscdn.com/2.mp4&quot;}',
    'https://sns-video-hw.xhscdn.com/2.mp4',
  ],
  ['https://sns-video-hw.xhscdn.com/2.jpg', null],
])('the video in %s', (html, address) => {
  expect(extractXiaohongshuVideoUrl(html)).toBe(address)
})

const subtitle = (name: string) => `http://sns-subtitle-qc.xhscdn.com/${name}.srt`
const member = (name: string) => `"url":"${subtitle(name).replaceAll('/', '\\u002F')}"`

// Scores decide: source 40, Chinese 25, a bare file 1, an unmarked member 0, English -25. On a tie
// the earlier file wins.
test.each([
  [`{"en-US":{${member('en')}},"zh-CN":{${member('zh')}}}`, 'zh'],
  [`{"zh_CN":{${member('zh')}},"source":{${member('own')}}}`, 'own'],
  [`{${member('first')},${member('second')}}`, 'first'],
  [`{"en-US":{${member('en')}}} <a href='${subtitle('bare')}?x=1'>`, 'bare'],
])('the subtitles in %s', (html, name) => {
  expect(extractXiaohongshuSubtitleUrl(html)).toContain(subtitle(name))
})
