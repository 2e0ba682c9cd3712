import { inMarkup, type PlayedSite, page, redirect, scriptJson } from './answers'
import { COLA_WINGS, type Dish, describeDish, SCALLION_NOODLES } from './dishes'

interface Note {
  dish: Dish
  pictures: number
  hasVideo?: boolean
}

export const NOTE_ID = '65a1b2c3000000001100aa01'
export const LONG_NOTE_ID = '65a1b2c3000000001100aa02'
export const VIDEO_NOTE_ID = '65a1b2c3000000001100aa03'
/** A note that its author took down. */
export const GONE_NOTE_ID = '65a1b2c3000000001100aa04'

const NOTES = new Map<string, Note>([
  [NOTE_ID, { dish: SCALLION_NOODLES, pictures: 3 }],
  [LONG_NOTE_ID, { dish: SCALLION_NOODLES, pictures: 12 }],
  [VIDEO_NOTE_ID, { dish: COLA_WINGS, pictures: 1, hasVideo: true }],
])

const FOOTER =
  '<footer>创作中心 业务合作 沪ICP备13030189号 小红书_沪ICP备 医疗器械网络交易服务第三方平台备案</footer>'

export const xiaohongshu: PlayedSite = ({ hostname, pathname }) => {
  const [, kind, id = ''] = /^\/(explore|discovery\/item)\/([\da-f]{24})$/.exec(pathname) ?? []
  const note = NOTES.get(id)
  if (hostname.endsWith('.xhscdn.com')) return subtitles(pathname)
  if (!hostname.endsWith('xiaohongshu.com')) return shortLink(pathname)
  if (id === GONE_NOTE_ID) return page('<title>小红书</title>', `<p>你访问的页面不见了</p>${FOOTER}`)
  if (!note) return undefined
  return kind === 'explore' ? notePage(id, note) : sharePage(id, note)
}

function shortLink(path: string): Response | undefined {
  const id = { '/a/noodles': NOTE_ID, '/a/long': LONG_NOTE_ID, '/a/wings': VIDEO_NOTE_ID }[path]
  return id
    ? redirect(`https://www.xiaohongshu.com/discovery/item/${id}?app_platform=android&share_from=note`)
    : undefined
}

/** What a shared link shows first: the title and one picture. */
function sharePage(id: string, { dish }: Note): Response {
  return page(
    `<title>${dish.name} - 小红书</title>
<meta name="og:title" content="${dish.name} - 小红书">
<meta name="og:image" content="${pictureAddress(id, 0, 'prv')}">`,
    `<h1>${dish.name}</h1><a href="/explore/${id}">在 App 内打开</a>${FOOTER}`,
  )
}

function notePage(id: string, { dish, pictures, hasVideo }: Note): Response {
  const text = describeDish(dish)
  const note = {
    noteId: id,
    type: hasVideo ? 'video' : 'normal',
    title: dish.name,
    desc: `${text}\n#家常菜[话题]# #${dish.name}[话题]#`,
    imageList: Array.from({ length: pictures }, (_, place) => ({
      width: 1440,
      height: 1920,
      urlPre: pictureAddress(id, place, 'prv'),
      urlDefault: pictureAddress(id, place, 'dft'),
      infoList: [
        { imageScene: 'WB_PRV', url: pictureAddress(id, place, 'prv') },
        { imageScene: 'WB_DFT', url: pictureAddress(id, place, 'dft') },
      ],
    })),
    video: hasVideo && {
      consumer: { originVideoKey: `pre_post/${id}` },
      media: { stream: { h264: [{ masterUrl: `http://sns-video-bd.xhscdn.com/stream/110/258/${id}.mp4` }] } },
      subtitles: {
        source: [{ language: 'zh-CN', url: `http://sns-subtitle-qc.xhscdn.com/${id}.srt` }],
        target: [{ language: 'en-US', url: `http://sns-subtitle-qc.xhscdn.com/${id}.en.srt` }],
      },
    },
  }
  return page(
    `<title>${dish.name} - 小红书</title>
<meta name="og:type" content="${hasVideo ? 'video' : 'article'}">
<meta name="og:title" content="${dish.name} - 小红书">
<meta name="og:image" content="${pictureAddress(id, 0, 'dft')}">
<meta name="description" content="${inMarkup(text)}">
<link rel="stylesheet" href="https://fe-static.xhscdn.com/formula-static/xhs-pc-web/public/resource/css/index.css">
<link rel="icon" href="https://fe-static.xhscdn.com/formula-static/favicon.png">`,
    `<div id="detail-title">${dish.name}</div>
<div id="detail-desc">${inMarkup(text).replaceAll('\n', '<br>')}</div>
${FOOTER}
<script>window.__INITIAL_STATE__=${scriptJson({ note: { noteDetailMap: { [id]: { note } } } })}</script>`,
  )
}

/** Each picture lies there as a preview and in full. */
const pictureAddress = (id: string, place: number, size: 'prv' | 'dft') =>
  `http://sns-webpic-qc.xhscdn.com/202601010800/${'0123456789abcdef'.repeat(2)}/1040g${id}${place}!nd_${size}_wlteh_webp_3`

function subtitles(path: string): Response | undefined {
  if (!path.endsWith('.srt')) return undefined
  const lines = path.endsWith('.en.srt')
    ? ['Cola wings, the easy way.']
    : describeDish(COLA_WINGS).split('\n')
  return new Response(
    lines
      .map((line, place) => `${place + 1}\n00:00:${10 + place},000 --> 00:00:${11 + place},000\n${line}\n`)
      .join('\n'),
  )
}
