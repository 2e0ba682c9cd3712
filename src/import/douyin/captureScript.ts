/*
 * Builds the text of a script from the app's own host lists and address patterns, filled in once
 * when the module loads. `String.raw` keeps the backslashes that the script's expressions need. In
 * the page, wrapped browser functions and repeated looks at the document feed two readers, `walk`
 * for parsed data and `scan` for raw text. Both hand their finds to the `offer` functions, which
 * filter them and post each address once per kind, with a hint of where it was found.
 * `DouyinVideoResolverHost` passes these messages to the running capture, which is where the
 * choice is made.
 */
import {
  DOUYIN_API_DOMAIN,
  DOUYIN_IMAGE_MEDIA_DOMAINS,
  DOUYIN_MOBILE_HOST,
  DOUYIN_SITE_DOMAIN,
  DOUYIN_VIDEO_MEDIA_DOMAINS,
} from '../../domain/platformHosts'
import {
  COVER,
  NOT_THE_COVER,
  NOT_THE_VIDEO,
  PICTURE_OR_SOUND,
  VIDEO_FILE,
  VIDEO_OR_SOUND,
  VIDEO_PATH,
} from './mediaAddresses'

/**
 * Makes the source of a regular expression that matches one of the domains: `['a.com', 'b.cn']`
 * becomes `a\.com|b\.cn`. A bare dot would match any character. One backslash is enough, since
 * `String.raw` inserts a filled-in value unchanged. The alternatives come without a group, so a
 * pattern that goes on after them must wrap them in `(?:…)`, as the one for play addresses does.
 * The list must not be empty: `//i` would be left, which begins a comment in the script.
 * `replaceAll` is fine here because this runs in the app, not in the page's web view.
 */
const anyOf = (domains: string[]): string => domains.join('|').replaceAll('.', '\\.')

/**
 * Runs in Douyin's page and tells the app each address that may be the video or its cover. The page must not notice:
 * what it calls answers as ever, and the script looks at the answers only after the page. It also reads no more than
 * it needs, for a page could be made to keep it busy.
 *
 * The web views of older phones know no `?.`, `replaceAll` or `matchAll`.
 */
export const DOUYIN_VIDEO_CAPTURE_SCRIPT = String.raw`(() => {
  const MARK = '__QUORVEL_APP_DOUYIN_CAPTURE__'
  if (window[MARK]) return
  Object.defineProperty(window, MARK, { value: true })

  const MOST_TEXT = 5000000
  const MOST_JSON = 2000000
  const LONGEST_ADDRESS = 5000
  const LONGEST_HINT = 500
  const MOST_WAITING = 500

  const { parse, stringify } = JSON
  const { setTimeout } = window
  const sent = { video: new Set(), cover: new Set(), id: new Set() }

  const safely = work => {
    try {
      work()
    } catch (error) {}
  }
  const later = (work, ms) => setTimeout(() => safely(work), ms)
  const post = message => window.ReactNativeWebView.postMessage(stringify(message))
  const diagnose = (stage, details) => post({ type: 'douyin-resolver-diagnostic', stage, details })

  // What looks like the video or the cover

  const decode = text =>
    text
      .replace(/\\u(002f|003a|0026|003d)/gi, (_, digits) => String.fromCharCode(parseInt(digits, 16)))
      .replace(/\\\//g, '/')
      .replace(/&amp;/g, '&')
  const decodeAddress = text => {
    const address = decode(text)
    let end = address.length
    while (address[end - 1] === '\\') end -= 1
    return address.slice(0, end)
  }

  const isVideo = (address, hint, mimeType) =>
    /^https:\/\//i.test(address) &&
    !${PICTURE_OR_SOUND}.test(address) &&
    !${NOT_THE_VIDEO}.test(hint) &&
    !/^audio\//i.test(mimeType) &&
    (/${anyOf(DOUYIN_VIDEO_MEDIA_DOMAINS)}/i.test(address) ||
      /^https:\/\/[^/?#]*(?:${anyOf([DOUYIN_SITE_DOMAIN, DOUYIN_API_DOMAIN])})\/aweme\/v1\/play(?:wm)?\/?(?:\?|$)/i.test(address)) &&
    (${VIDEO_FILE}.test(address) ||
      ${VIDEO_PATH}.test(address) ||
      /play_addr|download_addr|bit_rate|video_url|current_src|media_src/i.test(hint) ||
      /^video\//i.test(mimeType))

  const isCover = (address, hint, mimeType) =>
    /^https:\/\//i.test(address) &&
    !${VIDEO_OR_SOUND}.test(address) &&
    !/^(?:video|audio)\//i.test(mimeType) &&
    !${NOT_THE_COVER}.test(hint) &&
    /${anyOf(DOUYIN_IMAGE_MEDIA_DOMAINS)}/i.test(address) &&
    (/video_poster|og:image|origin_?cover|dynamic_?cover/i.test(hint) || ${COVER}.test(hint))

  const offer = (kind, looksRight, text, hint, mimeType) => {
    if (!text || text.length > LONGEST_ADDRESS) return
    const url = decodeAddress(text)
    if (sent[kind].has(url) || !looksRight(url, hint, mimeType)) return
    sent[kind].add(url)
    post({ type: 'douyin-' + kind + '-candidate', url, hint, mimeType })
  }
  const offerVideo = (text, hint, mimeType = '') => offer('video', isVideo, text, hint, mimeType)
  const offerCover = (text, hint, mimeType = '') => offer('cover', isCover, text, hint, mimeType)

  // A video's id is as good as its address.
  const offerId = (text, hint) => {
    if (text.length > LONGEST_ADDRESS) return
    const id = text.trim()
    if (sent.id.has(id) || !/^v[\w-]{16,97}$/.test(id)) return
    if (!/video(?:_id|id|_uri)|(?:play_addr|bit_rate).*(?:uri|id)|(?:^|[._])vid$/i.test(hint)) return
    sent.id.add(id)
    const play = 'https://${DOUYIN_MOBILE_HOST}/aweme/v1/playwm/?line=0&logo_name=aweme_diversion_search&ratio=720p&video_id='
    offerVideo(play + encodeURIComponent(id), hint + ':derived_playwm', 'video/mp4')
  }

  // Data and texts

  const walk = (data, start) => {
    const seen = new WeakSet()
    let visited = 0
    const offerText = (text, hint, mimeType) => {
      offerVideo(text, hint, mimeType)
      offerCover(text, hint, mimeType)
      offerId(text, hint)
    }
    const visit = (value, path, depth) => {
      if (!value || depth > 8 || visited > 1200) return
      visited += 1
      if (typeof value === 'string') offerText(value, path)
      if (typeof value !== 'object' || seen.has(value)) return
      seen.add(value)
      if (Array.isArray(value)) {
        value.slice(0, 100).forEach((item, place) => visit(item, path + '[' + place + ']', depth + 1))
        return
      }
      const mimeType = [value.mime_type, value.mimeType].find(type => typeof type === 'string')
      for (const key of Object.keys(value).slice(0, 150)) {
        const child = value[key]
        const childPath = (path ? path + '.' + key : key).slice(-LONGEST_HINT)
        if (typeof child === 'string') offerText(child, childPath, mimeType)
        else visit(child, childPath, depth + 1)
      }
    }
    visit(data, start.slice(-LONGEST_HINT), 0)
  }

  const scan = (wholeText, start) => {
    if (wholeText.length < MOST_JSON) safely(() => walk(parse(wholeText), start))
    const path = start.slice(-LONGEST_HINT)
    const text = decode(wholeText.slice(0, MOST_TEXT))
    const findFirst = (most, pattern, take) => {
      for (let count = 0, found; count < most && (found = pattern.exec(text)); count += 1) take(found)
    }
    const id = /video_id(?:=|\s{0,9}["']?\s{0,9}:\s{0,9}["']\s{0,9})(v[\w-]{16,97})/g
    findFirst(20, id, found => offerId(found[1], path + '.video_id'))
    findFirst(100, /https:\/\/[^"'\s<>]+/g, found => offerVideo(found[0], path))
  }

  // What the page asks for and reads

  // Scripts that look whether a function is still the browser's own find that it is.
  const watch = (holder, name, call) => {
    if (typeof holder[name] === 'function') holder[name] = new Proxy(holder[name], { apply: call })
  }
  const isAboutVideos = address => /aweme|detail|video|share/i.test(address)
  const isText = type => /json|text|javascript/i.test(type)

  watch(window, 'fetch', (fetch, self, args) =>
    Reflect.apply(fetch, self, args).then(response => {
      safely(() => offerVideo(response.url, 'fetch_url', response.headers.get('content-type') || ''))
      return response
    }),
  )
  // A copy of the answer would tell more, but goes on loading after the page has given its own up.
  for (const name of ['json', 'text']) {
    watch(Response.prototype, name, (read, response, args) =>
      Reflect.apply(read, response, args).then(body => {
        later(() => {
          if (!isText(response.headers.get('content-type') || '') || !isAboutVideos(response.url)) return
          const look = name === 'json' ? walk : scan
          look(body, 'fetch:' + response.url)
        }, 0)
        return body
      }),
    )
  }

  const requests = new WeakSet()
  const inspectRequest = request => {
    const { responseURL, responseType } = request
    const type = request.getResponseHeader('content-type') || ''
    const path = 'xhr:' + responseURL
    offerVideo(responseURL, 'xhr_url', type)
    if (!isAboutVideos(responseURL)) return
    if (responseType === 'json') walk(request.response, path + ':json')
    else if (isText(type) && (responseType === '' || responseType === 'text')) scan(request.responseText, path)
  }
  watch(XMLHttpRequest.prototype, 'open', (open, request, args) => {
    safely(() => {
      if (requests.has(request)) return
      requests.add(request)
      request.addEventListener('load', () => safely(() => inspectRequest(request)))
    })
    return Reflect.apply(open, request, args)
  })

  let waiting = 0
  watch(JSON, 'parse', (parse, self, args) => {
    const value = Reflect.apply(parse, self, args)
    const text = args[0]
    if (typeof text === 'string' && waiting < MOST_WAITING) {
      waiting += 1
      later(() => {
        waiting -= 1
        const isWorthIt = /play_addr|video_id|origin_cover|dynamic_cover|aweme_detail|bit_rate/i.test(text)
        if (isWorthIt) walk(value, 'json')
      }, 0)
    }
    return value
  })

  const closedWindow = new Proxy(window.open, {
    apply(open, self, args) {
      safely(() => diagnose('window-open-blocked', { url: String(args[0] || '').slice(0, 200) }))
      return null
    },
  })
  try {
    // A script that wants its own in place neither succeeds nor fails.
    const property = { get: () => closedWindow, set() {}, enumerable: true, configurable: false }
    Object.defineProperty(window, 'open', property)
  } catch (error) {
    window.open = closedWindow
  }

  // What the page shows

  const inspect = () => {
    const addressOf = element => element.currentSrc || element.getAttribute('src')
    const each = (selector, take) => document.querySelectorAll(selector).forEach(take)
    each('video, audio', (media, place) => offerCover(media.poster, 'video_poster.' + place, 'image/*'))
    each('video, video source', media => offerVideo(addressOf(media), 'media_src', media.type || 'video/*'))
    const picture = document.querySelector('meta[property="og:image"], meta[name="og:image"]')
    if (picture) offerCover(picture.content, 'og:image', 'image/*')
    each('.video-container img.poster, img.video-poster', (image, place) =>
      offerCover(addressOf(image), 'video_poster_image.' + place, 'image/*'),
    )
    scan(document.documentElement.outerHTML, 'document_html')
    for (const { name } of performance.getEntriesByType('resource').slice(-250)) {
      offerVideo(name, 'performance_resource')
    }
  }
  const report = stage =>
    safely(() => {
      safely(inspect)
      diagnose(stage, {
        href: location.host + location.pathname,
        readyState: document.readyState,
        title: document.title.slice(0, 100),
        videos: document.querySelectorAll('video').length,
        resources: performance.getEntriesByType('resource').length,
        candidates: sent.video.size,
        coverCandidates: sent.cover.size,
      })
    })

  safely(() =>
    diagnose('script-start', {
      href: location.host + location.pathname,
      userAgent: navigator.userAgent.slice(0, 180),
    }),
  )
  later(inspect, 0)
  document.addEventListener('DOMContentLoaded', () => report('dom-content-loaded'))
  window.addEventListener('load', () => report('window-load'))
  for (const seconds of [2, 6, 10]) later(() => report('after-' + seconds + 's'), seconds * 1000)
})()
true`
