// The hosts of the platforms that recipes come from: where their links, pictures and videos live. They change when
// a platform moves, and nothing else in the app names them.

export const XIAOHONGSHU_SITE_DOMAIN = 'xiaohongshu.com'
export const XIAOHONGSHU_SHORT_LINK_DOMAINS = ['xhslink.com', 'xhs.cn']
export const XIAOHONGSHU_IMAGE_DOMAIN = 'xhscdn.com'
/** First label of the hosts with a note's pictures; "-" and lower-case letters may follow it. */
export const XIAOHONGSHU_NOTE_IMAGE_LABEL = 'sns-webpic'
/** First label of the host with the site's own scripts and drawings. */
export const XIAOHONGSHU_STATIC_LABEL = 'fe-static'
export const XIAOHONGSHU_VIDEO_LABEL = 'sns-video'
export const XIAOHONGSHU_VIDEO_HOSTS = ['sns-video-bd.xhscdn.com', 'sns-video-hw.xhscdn.com']
/** Takes a video's key at its end. */
export const XIAOHONGSHU_VIDEO_KEY_BASE = 'https://sns-video-bd.xhscdn.com/'
/** The names of the hosts with subtitles begin so. */
export const XIAOHONGSHU_SUBTITLE_LABEL = 'sns-subtitle'

export const DOUYIN_SITE_DOMAIN = 'douyin.com'
const DOUYIN_SHARE_DOMAIN = 'iesdouyin.com'
export const DOUYIN_DOMAINS = [DOUYIN_SITE_DOMAIN, DOUYIN_SHARE_DOMAIN]
export const DOUYIN_MOBILE_HOST = 'm.douyin.com'
export const DOUYIN_API_DOMAIN = 'amemv.com'
export const DOUYIN_VIDEO_DOMAIN = 'douyinvod.com'
export const DOUYIN_IMAGE_LABEL = 'douyinpic'
const DOUYIN_IMAGE_DOMAIN = 'douyinpic.com'
/** The hosts of the pictures that a video's page names. */
export const DOUYIN_IMAGE_HOST_PATTERNS = [
  /^p\d+-sign\.douyinpic\.com$/,
  /^p\d+-pc-sign\.douyinpic\.com$/,
  /^douyinpic\.com$/,
]
const DOUYIN_MEDIA_DOMAIN = 'douyincdn.com'
/** Storage and sites that Douyin shares with its sister apps. */
const SHARED_MEDIA_DOMAINS = ['byteimg.com', 'bytecdn.cn', 'pstatp.com', 'snssdk.com', 'bytedance.com']
export const DOUYIN_VIDEO_MEDIA_DOMAINS = [
  DOUYIN_VIDEO_DOMAIN,
  DOUYIN_MEDIA_DOMAIN,
  DOUYIN_API_DOMAIN,
  'volcvod.com',
  'bytevcloudcdn.com',
  'volccdn.com',
  ...SHARED_MEDIA_DOMAINS,
]
export const DOUYIN_IMAGE_MEDIA_DOMAINS = [
  DOUYIN_IMAGE_DOMAIN,
  DOUYIN_MEDIA_DOMAIN,
  'ibytedtos.com',
  ...SHARED_MEDIA_DOMAINS,
]
/** A link there leads straight to a video file. */
export const DIRECT_VIDEO_CLOUD_DOMAINS = ['volcvod.com', 'bytevcloudcdn.com']

export const BILIBILI_SITE_DOMAIN = 'bilibili.com'
export const BILIBILI_SHORT_LINK_DOMAIN = 'b23.tv'
export const BILIBILI_IMAGE_DOMAIN = 'hdslb.com'
export const BILIBILI_VIDEO_DOMAINS = ['bilivideo.com', 'bilivideo.cn']
export const BILIBILI_API_BASE = 'https://api.bilibili.com'
export const BILIBILI_REFERER = 'https://www.bilibili.com/'

export const YOUTUBE_DOMAINS = ['youtube.com', 'youtu.be']

export const XIACHUFANG_SITE_DOMAIN = 'xiachufang.com'
export const XIACHUFANG_MOBILE_HOST = 'm.xiachufang.com'
/** Serves the same recipes under the same paths. */
export const XIACHUFANG_ALTERNATE_HOST = 'hanwuji.xiachufang.com'
export const XIACHUFANG_DESKTOP_HOST = 'www.xiachufang.com'
export const XIACHUFANG_IMAGE_DOMAIN = 'chuimg.com'
