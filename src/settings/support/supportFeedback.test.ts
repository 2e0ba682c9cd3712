import { afterAll, beforeAll, expect, test } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { cacheDirectory, writeText } from '../../platform/files'
import {
  fetchMySupportFeedback,
  formatTime,
  hasUnreadSupportReply,
  latestReplyTimestamp,
  markSupportRepliesSeen,
  submitSupportFeedback,
  uploadSupportFeedbackImages,
} from './supportFeedback'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

test('a reply is news until it was seen, and again when it changes', async () => {
  const { id } = await submitSupportFeedback(' Too salty ')
  const reply = async (text: string) => {
    backEnd.passTime(1000)
    const body = new URLSearchParams({ answered: String(id), [`text ${id}`]: text })
    await fetch(backEnd.answerPage, { method: 'POST', body })
  }
  expect(await hasUnreadSupportReply()).toBe(false)
  for (const text of ['Soon', 'Mended']) {
    await reply(text)
    expect(await hasUnreadSupportReply()).toBe(true)
    const items = await fetchMySupportFeedback()
    expect(items).toMatchObject([{ message: 'Too salty', reply: { text } }])
    await markSupportRepliesSeen(items)
    expect(await hasUnreadSupportReply()).toBe(false)
  }
  expect(
    latestReplyTimestamp([
      { id, message: '', reply: { text: 'without a time' } },
      { id, message: '' },
    ]),
  ).toBe('')
})

test('at most three images go along, each as what it is', async () => {
  const { id } = await submitSupportFeedback('Look')
  const files = ['A.PNG', 'b.webp', 'c', 'd.jpg'].map(name => ({ uri: `${cacheDirectory()}${name}` }))
  for (const { uri } of files) await writeText(uri, 'image')
  const sent = await uploadSupportFeedbackImages(id, files)
  expect(sent).toMatchObject({
    images: [{ type: 'image/png' }, { type: 'image/webp' }, { type: 'image/jpeg' }],
  })
  await expect(uploadSupportFeedbackImages(id, [])).rejects.toThrow('requires at least one image')
  backEnd.fail('POST *', { status: 413 })
  await expect(uploadSupportFeedbackImages(id, files)).rejects.toThrow(
    'support feedback image upload failed: 413',
  )
})

test.each([
  [undefined, ''],
  ['yesterday', 'yesterday'],
  ['2026-03-05T10:20:30.000Z', expect.stringMatching(/2026.*\d{2}:20$/)],
])('a message of %s bears the time %s', (time, shown) => {
  expect(formatTime(time)).toEqual(shown)
})
