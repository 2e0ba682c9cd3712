// The sites that recipes are imported from, played under their own names with pages of our making: for tests, and for
// trying imports without a network. `playedLinks` has the addresses that people would share.
//
// On each site an address whose last part ends in these digits gives trouble instead of a page:
//   0403  asks for a verification         0404  is missing          0429  wants to be left alone for half a minute
//   0408  answers after 25 seconds        0999  never ends
import { setTimeout as wait } from 'node:timers/promises'
import { type AskSite, createOutsideSites } from '../outsideSites'
import { type PlayedSite, page } from './answers'
import { bilibili, SILENT_ID, SUBTITLED_ID } from './bilibili'
import { douyin, VIDEO_ID } from './douyin'
import { ordinarySite, youtube } from './otherSites'
import { drawDish } from './pictures'
import { xiachufang } from './xiachufang'
import { GONE_NOTE_ID, LONG_NOTE_ID, NOTE_ID, VIDEO_NOTE_ID, xiaohongshu } from './xiaohongshu'

export const playedLinks = {
  xiachufang: 'https://www.xiachufang.com/recipe/100352761/',
  xiaohongshu: `https://www.xiaohongshu.com/explore/${NOTE_ID}`,
  xiaohongshuManyPictures: `https://www.xiaohongshu.com/explore/${LONG_NOTE_ID}`,
  xiaohongshuVideo: `https://www.xiaohongshu.com/explore/${VIDEO_NOTE_ID}`,
  xiaohongshuGone: `https://www.xiaohongshu.com/explore/${GONE_NOTE_ID}`,
  xiaohongshuShort: 'https://xhslink.com/a/noodles',
  xiaohongshuShortVideo: 'https://xhslink.com/a/wings',
  douyin: `https://www.douyin.com/video/${VIDEO_ID}`,
  douyinShort: 'https://v.douyin.com/ribs/',
  bilibili: `https://www.bilibili.com/video/${SUBTITLED_ID}/`,
  bilibiliWithoutSubtitles: `https://www.bilibili.com/video/${SILENT_ID}/`,
  bilibiliShort: 'https://b23.tv/chicken',
  youtube: 'https://www.youtube.com/watch?v=mapo_tofu_1',
  ordinary: 'https://www.example.org/recipes/pork',
  ordinaryWithoutText: 'https://www.example.org/empty',
}

const SITES: [domains: RegExp, site: PlayedSite][] = [
  [/(^|\.)xiachufang\.com$/, xiachufang],
  [/(^|\.)(xiaohongshu\.com|xhslink\.com|xhs\.cn|xhscdn\.com)$/, xiaohongshu],
  [/(^|\.)(ies)?douyin\.com$/, douyin],
  [/(^|\.)(bilibili\.com|b23\.tv|hdslb\.com)$/, bilibili],
  [/(^|\.)(youtube\.com|youtu\.be)$/, youtube],
  [/(^|\.)example\.org$/, ordinarySite],
]

const playSite: AskSite = async (address, { signal }) => {
  signal?.throwIfAborted()
  const { hostname, pathname, href } = address
  const trouble = /0(403|404|408|429|999)\/?$/.exec(pathname)?.[1]
  if (trouble === '403') return verification()
  if (trouble === '429')
    return new Response('Too many requests', { status: 429, headers: { 'Retry-After': '30' } })
  if (trouble === '999') return endless()
  if (trouble === '408') await wait(25_000, undefined, { signal })
  if (/\.(jpe?g|png|webp)$|_webp_3$/.test(pathname)) {
    return new Response(await drawDish(href), { headers: { 'Content-Type': 'image/png' } })
  }
  const site = SITES.find(([domains]) => domains.test(hostname))?.[1]
  return site?.(address) ?? new Response('<h1>404 Not Found</h1>', { status: 404 })
}

/** The last of them belongs to no platform. */
export const askPlayedSites = createOutsideSites(playSite, ['example.org'])

const verification = () =>
  page('<title>滑动验证</title>', '<div id="humancheck_captcha">请完成验证后继续访问</div>')

function endless(): Response {
  const lines = new TextEncoder().encode('<p>还有一道菜，马上就好。</p>\n'.repeat(1000))
  const body = new ReadableStream({ pull: controller => controller.enqueue(lines.slice()) })
  return new Response(body, { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}
