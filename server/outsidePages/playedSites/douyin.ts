import { inMarkup, type PlayedSite, page, redirect, scriptJson } from './answers'
import { BRAISED_RIBS, describeDish } from './dishes'

export const VIDEO_ID = '7301234567890123456'

const MEDIA_ID = 'v0300fg10000cabcdefghijklmnopqrs'
const VIDEO =
  'https://v26-web.douyinvod.com/5f1e/6789abcd/video/tos/cn/tos-cn-ve-15/ribs/?a=6383&mime_type=video_mp4'
const PLAY = `https://aweme.snssdk.com/aweme/v1/playwm/?video_id=${MEDIA_ID}&ratio=720p&line=0`
const COVER = 'https://p3-pc-sign.douyinpic.com/tos-cn-p-0015/ribs~tplv-dy-cropcenter:323:430.jpeg?x=1'

export const douyin: PlayedSite = ({ hostname, pathname }) => {
  if (hostname === 'v.douyin.com') {
    if (pathname !== '/ribs/') return undefined
    return redirect(`https://www.iesdouyin.com/share/video/${VIDEO_ID}/?region=CN&from=web_code_link`)
  }
  return new RegExp(`^(/share)?/video/${VIDEO_ID}/?$`).test(pathname) ? videoPage() : undefined
}

function videoPage(): Response {
  const text = describeDish(BRAISED_RIBS)
  const detail = {
    aweme_detail: {
      aweme_id: VIDEO_ID,
      desc: text,
      video: {
        play_addr: { uri: MEDIA_ID, url_list: [VIDEO, PLAY] },
        origin_cover: { uri: 'ribs', url_list: [COVER] },
      },
      author: {
        nickname: '小厨',
        avatar_thumb: { url_list: ['https://p3.douyinpic.com/aweme/avatar.jpeg'] },
      },
    },
  }
  return page(
    `<title>${BRAISED_RIBS.name} - 抖音</title>
<meta name="description" content="${inMarkup(text)}">`,
    `<div class="video-container"><img class="poster" src="${COVER}"></div>
<p>${inMarkup(text)}</p>
<script id="RENDER_DATA" type="application/json">${encodeURIComponent(JSON.stringify(detail))}</script>
<script>window._ROUTER_DATA = ${scriptJson({ loaderData: detail })}</script>
<script>${PLAYER}</script>`,
  )
}

/** Where scripts run, the video takes its place a moment later, and the page wants the keyboard for its search. */
const PLAYER = `setTimeout(() => {
  const data = JSON.parse(decodeURIComponent(document.getElementById('RENDER_DATA').textContent))
  const { play_addr, origin_cover } = data.aweme_detail.video
  const video = document.createElement('video')
  video.poster = origin_cover.url_list[0]
  video.src = play_addr.url_list[0]
  document.querySelector('.video-container').append(video)
}, 500)
setInterval(() => window.focus(), 100)`
