/*
 * Runs the results desk against a started back end and the local plans, and checks its state, its
 * alerts and its callbacks. Alerts are answered at once by their last button; `told` keeps their
 * titles and starts empty in each test, while `seen` lists the callbacks in order. `passTime`
 * brings on the polling without a real wait.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { getPlanByDate, insertPlan, updatePlan } from '../../data/planRows'
import { buildPlanWithRecipe } from '../../domain/planDates'
import type { Plan } from '../../domain/records'
import { takeOverAlerts } from '../../frame/alerts'
import { passTime } from '../../platform/clock.node'
import { INVITED_DAY, sendTestInvite } from '../testInvite'
import { createInviteResultsDesk } from './inviteResultsDesk'

let backEnd: RunningBackEnd
let told: string[]
/** The user says yes to every question. */
const stopListening = takeOverAlerts(({ title, buttons }) => {
  told.push(title)
  // In the desk's questions cancel comes first, so the last button agrees. An alert without
  // buttons is just noted.
  buttons.at(-1)?.onPress?.()
})
beforeAll(async () => {
  backEnd = await startBackEnd()
  await backEnd.signIn('ann@example.com')
})
afterAll(() => {
  stopListening()
  return backEnd.close()
})
beforeEach(() => {
  told = []
})

async function invite(localPlanId?: string) {
  const { inviteId, shareUrl, ids, vote } = await sendTestInvite(localPlanId)
  const seen: string[] = []
  const plans = { addPlan: save, updatePlan: save }
  const desk = createInviteResultsDesk({
    inviteId,
    shareUrl,
    plans,
    onInviteChanged: () => seen.push('changed'),
    onClose: () => seen.push('closed'),
    onViewPlan: date => seen.push(date),
  })
  // `ids` leads from name to id; this goes the other way.
  const names = () => desk.read().selection.map(id => [...ids].find(([, known]) => known === id)?.[0])
  return { desk, vote, ids, names, seen }
}

async function save(plan: Plan) {
  await updatePlan(plan)
  // The desk judges a write by whether it throws, not by this answer: the menu is still told as
  // planned.
  return false
}

test('votes arrive by themselves, and the confirmed menu joins what the day has already', async () => {
  const lunch = { date: INVITED_DAY, mealId: 'lunch', recipe: { id: 7, name: '粥', category: '' } }
  await insertPlan(buildPlanWithRecipe(lunch).plan)
  const { desk, vote, ids, names, seen } = await invite()
  const leave = desk.follow()
  await desk.load()
  expect(names()).toEqual([])
  await vote('Bo', '鱼')
  // Exactly one polling interval, so the timer set by `follow` falls due.
  passTime(15_000)
  await expect.poll(names).toEqual(['鱼'])

  // From now on the menu is the cook's own.
  desk.toggleCandidate(ids.get('鱼') ?? '')
  desk.toggleCandidate(ids.get('面') ?? '')
  await vote('Cy', '汤', '鱼')
  passTime(15_000)
  // Waits for the second answer first; the selection would look right even before it arrived.
  await expect.poll(() => desk.read().invite?.response_count).toBe(2)
  expect(names()).toEqual(['面'])

  // The back end heard it, only its answer was lost.
  backEnd.fail('POST /api/dish-invites/*/confirm', { cut: 'after' })
  desk.confirmSelection()
  // The day comes from the last button of the second alert, which opens the plan.
  await expect.poll(() => seen).toEqual(['changed', INVITED_DAY])
  expect(told).toEqual(['确认最终菜单？', '菜单已确认'])
  const { mealPlans } = (await getPlanByDate(INVITED_DAY)) ?? {}
  expect([mealPlans?.lunch?.recipes[0]?.name, mealPlans?.dinner?.recipes[0]?.name]).toEqual(['粥', '面'])
  // Ends the polling, which otherwise sets a new timer after each round.
  leave()
})

test('a confirmed menu whose plan is gone is no failed confirmation', async () => {
  // This id belongs to a plan that can't be found, so writing fails after the back end has
  // confirmed.
  const { desk, vote, seen } = await invite('plan-that-was-deleted')
  await vote('Bo', '鱼')
  await desk.load()
  desk.confirmSelection()
  await expect.poll(() => told).toEqual(['确认最终菜单？', '写入计划失败'])
  expect([desk.read().invite?.status, seen]).toEqual(['confirmed', ['changed']])
})

test('votes that were told before the collecting ended don’t open it again', async () => {
  const { desk } = await invite()
  await desk.load()
  // The load gets its answer while votes are still collected, but receives it after the stop.
  // `stopCollecting` has raised the load counter by then, so the old answer is dropped.
  vi.mocked(fetch).mockImplementationOnce(async (...request) => {
    const oldAnswer = await fetch(...request)
    await desk.stopCollecting()
    return oldAnswer
  })
  await desk.load()
  expect(desk.read()).toMatchObject({ invite: { status: 'revoked' }, isLoading: false, isStopping: false })
})

test('what couldn’t be loaded says why, and can be asked for again', async () => {
  const { desk } = await invite()
  backEnd.fail('GET /api/dish-invites/*/results', { status: 503 })
  await desk.load()
  expect(desk.read()).toMatchObject({ invite: null, isLoading: false, failure: expect.any(Error) })
  await desk.load()
  expect(desk.read()).toMatchObject({ invite: { title: '晚餐？' }, failure: null })
  // With no invite on show the failure stays in the state and raises no alert.
  expect(told).toEqual([])
})
