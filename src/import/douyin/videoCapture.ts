import { isRecord, parseJson } from '../../domain/json'
import { clock } from '../../platform/clock'
import {
  type CaptureCandidate,
  scoreDouyinCoverCandidate,
  scoreDouyinVideoCandidate,
  selectBestDouyinCoverCandidate,
  selectBestDouyinVideoCandidate,
} from './mediaAddresses'

const TIME_OUT_MS = 30_000
/** A page names its video in several places, and rarely the best one first. */
const QUIET_MS = 900
const EARLIEST_MS = 2_500
const MOST_RELOADS = 2
/** No page has so many; one that sends them without end isn't waited for. */
const MOST_CANDIDATES = 1_000

export interface VideoCapture {
  /** Takes a message of the script in the page. */
  take(message: string): void
  /** Ends with the best that is known. */
  settle(): void
  /** Ends without a result. */
  stop(): void
}

/** Gathers what the page of a video gives away, and tells once which addresses are the video's and its cover's. */
export function startVideoCapture(
  reloadPage: () => void,
  onResolved: (videoUrl: string | null, coverUrl: string | null) => void,
): VideoCapture {
  let pageStartedAt = clock.now()
  let reloads = 0
  const videos: CaptureCandidate[] = []
  let covers: CaptureCandidate[] = []
  let isFinished = false
  let stopSettling = () => {}
  const stopWaiting = clock.after(TIME_OUT_MS, settle)

  function settle(): void {
    if (isFinished) return
    stop()
    onResolved(selectBestDouyinVideoCandidate(videos), selectBestDouyinCoverCandidate(covers))
  }

  function stop(): void {
    isFinished = true
    stopSettling()
    stopWaiting()
  }

  function settleSoon(): void {
    stopSettling()
    stopSettling = clock.after(Math.max(QUIET_MS, pageStartedAt + EARLIEST_MS - clock.now()), settle)
  }

  function loadAgain(): void {
    if (reloads === MOST_RELOADS || videos.length > 0) return
    reloads += 1
    covers = []
    pageStartedAt = clock.now()
    reloadPage()
  }

  function keep(
    list: CaptureCandidate[],
    candidate: CaptureCandidate,
    score: (candidate: CaptureCandidate) => number,
  ): void {
    // An address that has expired, say, must not end the wait for one that works.
    if (list.length === MOST_CANDIDATES || score(candidate) === Number.NEGATIVE_INFINITY) return
    list.push(candidate)
    if (videos.length > 0) settleSoon()
  }

  return {
    take(text) {
      const message = parseJson(text, null)
      if (isFinished || !isRecord(message)) return
      const { type, stage, url, hint, mimeType } = message
      if (type === 'douyin-resolver-diagnostic' && stage === 'after-10s') loadAgain()
      if (typeof url !== 'string') return
      const candidate = { url, hint: textOf(hint), mimeType: textOf(mimeType) }
      if (type === 'douyin-video-candidate') keep(videos, candidate, scoreDouyinVideoCandidate)
      if (type === 'douyin-cover-candidate') keep(covers, candidate, scoreDouyinCoverCandidate)
    },
    settle,
    stop,
  }
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)
