/*
 * Runs the history desk against a started back end with a signed-in account, and checks what its
 * list holds after a failed load, a deletion in the middle of a load, and a deletion of something
 * already gone. The steps build on one another, so their order matters.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { takeOverAlerts } from '../../frame/alerts'
import { deleteDishInvite } from '../dishInviteApi'
import { sendTestInvite } from '../testInvite'
import { createInviteHistoryDesk } from './inviteHistoryDesk'

let backEnd: RunningBackEnd
/** The user says yes to every question. */
const stopListening = takeOverAlerts(({ buttons }) => buttons.at(-1)?.onPress?.())
beforeAll(async () => {
  backEnd = await startBackEnd()
  await backEnd.signIn('ann@example.com')
})
afterAll(() => {
  stopListening()
  return backEnd.close()
})

test('a list that couldn’t be read isn’t empty, and a deleted invite stays away', async () => {
  const [first, second] = [await sendTestInvite(), await sendTestInvite()]
  const onInviteChanged = vi.fn()
  const desk = createInviteHistoryDesk(onInviteChanged)
  const listed = () => desk.read().invites?.map(({ id }) => id)
  // Hits one request only: the second load below succeeds.
  backEnd.fail('GET /api/dish-invites', { status: 503 })
  await desk.load()
  expect(desk.read()).toMatchObject({ invites: null, failure: expect.any(Error) })
  await desk.load()
  expect(listed()).toEqual([second.inviteId, first.inviteId])

  // The load's answer is fetched while both invites exist, and held back until the second is
  // deleted. The deletion makes that load outdated, so its old list must not bring the invite
  // back.
  vi.mocked(fetch).mockImplementationOnce(async (...request) => {
    const oldAnswer = await fetch(...request)
    await desk.removeItem(second.inviteId)
    return oldAnswer
  })
  await desk.load()
  expect(listed()).toEqual([first.inviteId])
  expect(onInviteChanged).toHaveBeenCalledOnce()

  await deleteDishInvite(first.inviteId) // on another phone
  await desk.removeItem(first.inviteId)
  expect(listed()).toEqual([])
})
