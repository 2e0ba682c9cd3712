import { expect, test } from 'vitest'
import { extractPageText } from './pageText'

test('a page is told by its summary, the texts in its scripts and what is seen of it', () => {
  const html = `<head><title>汤</title>
    <meta name="description" content="一碗清汤，十分钟 &amp; 两样食材就够">
    <meta property="og:description" content='一碗清汤，十分钟 &amp; 两样食材就够'>
    <meta data-x="1" name="description" content="在别的属性后面的不算，再长也不算"></head>
    <script>window.x = {"title":"null","desc":"冬瓜切片\\n加水<b>煮</b>开，\\u6700\\u540e放盐，撒一把葱花就好","content":"短"}</script>
    <style>p { color: red }</style><noscript>请打开脚本</noscript>
    <p>冬瓜切片，加水煮开，最后放盐，撒一把葱花</p><i>加载中</i><ul><li>冬瓜&nbsp;500克<li>盐</ul>`
  expect(extractPageText(html)).toBe(
    [
      '【页面摘要】\n一碗清汤，十分钟 & 两样食材就够',
      '【正文】\n冬瓜切片\n加水 煮 开，最后放盐，撒一把葱花就好',
      '汤 冬瓜切片，加水煮开，最后放盐，撒一把葱花  冬瓜 500克 盐',
    ].join('\n\n'),
  )
})

test('nothing is told by a page of a few words, and a long one is cut', () => {
  expect(extractPageText('<title>汤</title><script>{"desc":"放盐"}</script><p>Loading')).toBe('')
  expect(extractPageText(`<p>${'汤'.repeat(20_000)}</p>`)).toHaveLength(15_000)
})
