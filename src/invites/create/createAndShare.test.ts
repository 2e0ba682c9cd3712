/*
 * Runs `createAndShare` against a started test back end and stored recipes, with the sharing and
 * toast modules mocked. Alerts are taken over: their texts go into the shared `told`, and the last
 * button is pressed at once, so a test sees both what the cook reads and where that answer leads.
 * `create` makes one attempt and hands over the texts and callbacks it caused.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { persistDataUrlToLocalFile } from '../../data/pictureFiles'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { takeOverAlerts } from '../../frame/alerts'
import { shareText } from '../../platform/shareFile'
import { listDishInvites } from '../dishInviteApi'
import { planTestInvite } from '../testInvite'
import { createAndShare } from './createAndShare'

// Sharing succeeds unless a test makes a single call reject.
vi.mock('../../platform/shareFile', () => ({ shareText: vi.fn(async () => 'copied') }))
vi.mock('../../platform/toast')

let backEnd: RunningBackEnd
const told: string[] = []
const stopListening = takeOverAlerts(({ title, message = '', buttons }) => {
  told.push(title, message)
  buttons.at(-1)?.onPress?.()
})
beforeAll(async () => {
  backEnd = await startBackEnd({ publicAddress: 'http://192.168.1.20:8420' })
  await backEnd.signIn('ann@example.com')
  for (const name of ['汤', '鱼']) await insertRecipe(testRecipe(name))
})
afterAll(() => {
  stopListening()
  return backEnd.close()
})

/** Gives what the cook reads and where the last answer leads. */
async function create() {
  const led: string[] = []
  await createAndShare(await planTestInvite(), {
    userId: 'ann',
    language: 'zh',
    shownLanguage: 'zh',
    theme: 'system',
    signal: new AbortController().signal,
    onSent: () => led.push('sent'),
    onOpenCloudBackup: () => led.push('backup'),
    onCreated: inviteId => led.push(inviteId),
  })
  // `splice(0)` empties the shared list, so that the next attempt starts without the texts of this
  // one.
  return { told: told.splice(0), led }
}

test('an invite whose link could not be shared leads to its results, not to a second one', async () => {
  vi.mocked(shareText).mockRejectedValueOnce(new Error('No app to share with'))
  const { told, led } = await create()
  const [invite, ...others] = await listDishInvites()
  expect(others).toEqual([])
  expect(told[0]).toBe('邀请已创建，链接还没有发出')
  expect(led).toEqual(['sent', invite?.id])
  // Only one call was made to reject, so this attempt shares its link. No alert appears, and the
  // id comes straight from `onCreated` instead of from a pressed button.
  expect(await create()).toEqual({ told: [], led: ['sent', expect.any(String)] })
})

test('what went wrong is told with a way on', async () => {
  backEnd.fail('POST /api/dish-invites', { status: 503 })
  expect((await create()).told).toEqual(['创建邀请失败', expect.stringContaining('服务器')])
  // A recipe whose picture is a local file brings up the request for a backup. 'sent' is absent
  // from `led`, because that path returns before `onSent`.
  const image = await persistDataUrlToLocalFile(`data:image/jpeg;base64,${btoa('\xff\xd8\xff')}`)
  await insertRecipe(testRecipe('饭', { image }))
  expect(await create()).toEqual({
    told: ['请先备份图片', expect.stringContaining('有 1 张图片')],
    led: ['backup'],
  })
})
