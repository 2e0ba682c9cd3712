import { expect, test, vi } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { startVideoCapture } from './videoCapture'

const videoUrl = (name: string) => `https://v3.douyinvod.com/${name}.mp4`
const coverUrl = (name: string) => `https://p3.douyinpic.com/${name}.jpeg`
const video = (name: string, hint = '') => ({ type: 'douyin-video-candidate', url: videoUrl(name), hint })
const cover = (name: string) => ({ type: 'douyin-cover-candidate', url: coverUrl(name), hint: 'og:image' })
const stuck = { type: 'douyin-resolver-diagnostic', stage: 'after-10s' }
const expired = video('old?expires=1000000000&')

type Course = (number | object | null)[]

/** In the course of a page numbers are seconds that pass, and the rest is what its script says. */
test.each<[string, Course, after: number, video: string | null, cover: string | null, reloads?: number]>([
  ['a video waits for better ones', [1, video('a')], 1.5, 'a', null],
  ['a better one comes late', [1, video('a'), 1.4, video('b', 'play_addr')], 0.9, 'b', null],
  ['a cover follows the video', [5, video('a'), 0.5, cover('a')], 0.9, 'a', 'a'],
  ['a cover alone settles nothing', [1, cover('a')], 29, null, 'a'],
  ['nor does what has expired', [1, expired, 7, video('b')], 0.9, 'b', null],
  ['nor nonsense', [1, [1], null, { type: 'douyin-video-candidate', url: 5 }], 29, null, null],
  ['a page with a video stays', [9.9, video('a'), 0.1, stuck], 0.8, 'a', null],
  ['one without is loaded anew', [9, cover('a'), 1, stuck, 0.1, video('a')], 2.4, 'a', null, 1],
  ['but only twice', [10, stuck, 10, stuck, 1, cover('c'), 8.9, stuck], 0.1, null, 'c', 2],
])('%s', (_, course, after, foundVideo, foundCover, reloads = 0) => {
  const reload = vi.fn()
  const onResolved = vi.fn()
  const capture = startVideoCapture(reload, onResolved)
  for (const step of course) {
    if (typeof step === 'number') passTime(step * 1000)
    else capture.take(JSON.stringify(step))
  }
  passTime(after * 1000 - 1)
  expect(onResolved).not.toHaveBeenCalled()
  passTime(1)
  const result = [foundVideo && videoUrl(foundVideo), foundCover && coverUrl(foundCover)]
  expect(onResolved.mock.calls).toEqual([result])
  expect(reload).toHaveBeenCalledTimes(reloads)

  capture.take(JSON.stringify(video('late')))
  capture.settle()
  passTime(60_000)
  expect(onResolved).toHaveBeenCalledTimes(1)
})
