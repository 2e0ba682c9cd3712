import { inMarkup, type PlayedSite, page, redirect } from './answers'
import { type Dish, describeDish, EGG_FRIED_RICE, KUNG_PAO_CHICKEN } from './dishes'

export const SUBTITLED_ID = 'BV1xx411c7mD'
export const SILENT_ID = 'BV1yy411c7mE'

/** The second has no subtitles, only the video. */
const VIDEOS = new Map<string | null | undefined, { dish: Dish; cid: number }>([
  [SUBTITLED_ID, { dish: KUNG_PAO_CHICKEN, cid: 101 }],
  [SILENT_ID, { dish: EGG_FRIED_RICE, cid: 102 }],
])

const cover = (cid: number) => `i0.hdslb.com/bfs/archive/dish${cid}.jpg`

export const bilibili: PlayedSite = address => {
  const { hostname, pathname } = address
  if (hostname === 'api.bilibili.com') return answerApi(address)
  if (hostname.endsWith('.hdslb.com')) return subtitles(pathname)
  if (hostname === 'b23.tv') {
    return pathname === '/chicken'
      ? redirect(`https://www.bilibili.com/video/${SUBTITLED_ID}/?p=1`)
      : undefined
  }
  const video = VIDEOS.get(/^\/video\/(BV\w+)\/?$/.exec(pathname)?.[1])
  if (!video) return undefined
  const { dish, cid } = video
  const text = describeDish(dish)
  const schema = {
    '@type': 'VideoObject',
    name: dish.name,
    description: text,
    thumbnailUrl: [`https://${cover(cid)}`],
  }
  return page(
    `<title>${dish.name}_哔哩哔哩_bilibili</title>
<meta property="og:type" content="video">
<meta property="og:title" content="${dish.name}_哔哩哔哩_bilibili">
<meta property="og:description" content="${inMarkup(text)}">
<meta property="og:image" content="//${cover(cid)}">
<script type="application/ld+json">${JSON.stringify(schema)}</script>`,
    `<h1>${dish.name}</h1><div class="desc-info-text">${inMarkup(text)}</div>`,
  )
}

function answerApi({ pathname, searchParams }: URL): Response {
  const video = VIDEOS.get(searchParams.get('bvid'))
  if (!video) return Response.json({ code: -404, message: '啥都木有' })
  const { dish, cid } = video
  const tracks = [
    {
      lan: 'en-US',
      lan_doc: '英语（美国）',
      subtitle_url: `//aisubtitle.hdslb.com/bfs/subtitle/${cid}en.json`,
    },
    {
      lan: 'ai-zh',
      lan_doc: '中文（自动生成）',
      subtitle_url: `//aisubtitle.hdslb.com/bfs/subtitle/${cid}.json`,
    },
  ]
  const data = {
    '/x/web-interface/view': {
      bvid: searchParams.get('bvid'),
      title: dish.name,
      pic: `http://${cover(cid)}`,
    },
    '/x/player/pagelist': [{ cid, page: 1, part: dish.name }],
    '/x/player/v2': { subtitle: { subtitles: dish === KUNG_PAO_CHICKEN ? tracks : [] } },
    '/x/player/playurl': {
      durl: [{ url: `https://upos-sz-mirrorcos.bilivideo.com/upgcxcode/${cid}-1-64.mp4` }],
    },
  }[pathname]
  return Response.json(data ? { code: 0, message: '0', data } : { code: -404, message: '啥都木有' })
}

function subtitles(path: string): Response | undefined {
  if (!path.endsWith('.json')) return undefined
  const lines = path.endsWith('en.json') ? ['Kung pao chicken.'] : describeDish(KUNG_PAO_CHICKEN).split('\n')
  return Response.json({ body: lines.map((content, place) => ({ from: place, to: place + 1, content })) })
}
