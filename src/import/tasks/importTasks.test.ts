/*
 * Runs the import tasks against a back end started for these tests, a simulated phone and a clock
 * that is moved by hand; only the language model's words are made up. A test starts imports,
 * changes what the model, server or phone does, lets time pass and then looks at the list. Closing
 * the app and opening it again gives a new store on the same phone, so whatever shows afterwards
 * was kept or resumed. The server is shared by all tests, while phone, model and app are new for
 * each.
 */
import { setImmediate, setTimeout as wait } from 'node:timers/promises'
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { AnswerChat } from '../../../server/chat/chat'
import { playedLinks } from '../../../server/outsidePages/playedSites/playedSites'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { heldPictures } from '../../data/heldPictures'
import { clock, passTime } from '../../platform/clock.node'
import { cacheDirectory, writeBase64 } from '../../platform/files'
import { phone, setPhoneActive, takeNewPhone } from '../../platform/testPhone.node'
import type { RecipeImportInput } from '../importInput'
import { createImportTasks, type ImportTasks } from './importTasks'

let server: RunningBackEnd
let app: ImportTasks
/**
 * Set by each `openApp`, so it ends the app opened last; `afterEach` relies on that.
 */
let closeApp: () => void
/** The language model. */
let write: () => Promise<string>

/**
 * Looks up `write` at each request, so a test can change the model's answer while an import is
 * under way.
 */
const answerChat: AnswerChat = async () => ({
  model: 'test',
  choices: [{ message: { role: 'assistant', content: await write() } }],
})

beforeAll(async () => {
  server = await startBackEnd({ answerChat })
})
afterAll(() => server.close())
// The phone is replaced before the app opens, or the app would read what the previous test had
// kept. Recorded requests are cleared because one test counts them.
beforeEach(async () => {
  takeNewPhone()
  vi.mocked(fetch).mockClear()
  write = async () => dishes('红烧肉')
  await openApp()
})
afterEach(() => closeApp())

/**
 * Doesn't close an app that is still open: for a restart, call `closeApp` first. Without a user it
 * serves a guest.
 */
async function openApp(user: string | null = null) {
  app = createImportTasks()
  closeApp = app.start()
  app.serve(user, 'zh')
  // What was kept is read by then.
  await setImmediate()
}

/** Lets the clock run ahead of the requests under way, but not so far that their limits end them. */
async function until(isSo: () => unknown) {
  // Each round moves the app's clock by 10 ms and gives real requests 1 ms. There is no limit
  // here: a condition that never comes true ends with the test's own timeout.
  while (!isSo()) {
    passTime(10)
    await wait(1)
  }
}

const imports = () => app.read().imports
/**
 * Failed imports count as finished, and so does an empty list, so tests check the status
 * afterwards.
 */
const finished = () => until(() => imports().every(({ status }) => status !== 'processing'))

/**
 * The model's reply as JSON. `image_index` counts from 1, so the second dish points to the second
 * picture.
 */
const dishes = (...names: string[]) =>
  JSON.stringify({
    recipes: names.map((name, index) => ({
      name,
      ingredients: ['盐 1克'],
      steps: ['煮'],
      image_index: index + 1,
    })),
  })

const link = (url: string): RecipeImportInput => ({ kind: 'link', url })
const text: RecipeImportInput = { kind: 'manual', text: '红烧肉：煮一小时', images: [] }
async function pickPhotos(): Promise<RecipeImportInput> {
  const images = ['a', 'b', 'c'].map((id, order) => ({ id, localUri: `${cacheDirectory()}${id}.jpg`, order }))
  for (const { localUri } of images) await writeBase64(localUri, btoa('\xff\xd8\xff'))
  return { kind: 'manual', images }
}

/** The user has a look at something else. */
async function leaveForMoment() {
  // An attempt compares the departures at its end with those at its start, and none is counted
  // while the app asks about notifications. The pause lets an import that was just started get
  // beyond that question.
  await setImmediate()
  setPhoneActive(false)
  setPhoneActive(true)
}

/** The model reads what it was sent, but writes nothing until it is let. */
function holdModel() {
  const model = { isReading: false, goOn: () => {} }
  // Once `goOn` is called the promise stays resolved, so later requests to this model are answered
  // without waiting.
  const mayWrite = new Promise<void>(resolve => {
    model.goOn = resolve
  })
  write = async () => {
    model.isReading = true
    await mayWrite
    return dishes('红烧肉')
  }
  return model
}

test.each([
  ['a link', async () => link(playedLinks.ordinary)],
  ['a text', async () => text],
  ['photos', pickPhotos],
])('%s: the import outlasts the end of the app at any moment', async (_, pick) => {
  const input = await pick()
  const model = holdModel()
  const id = app.startImport(input, ['家常菜'])
  const restart = () => {
    closeApp()
    return openApp()
  }
  // The first end comes right after the start, the second while the model holds back its answer,
  // the third when the recipe is there.
  await restart()
  await until(() => model.isReading)
  await restart()
  expect(imports()).toMatchObject([{ id, status: 'processing', input, recipeCategories: ['家常菜'] }])
  model.goOn()
  await finished()
  await restart()
  // A resumed import must fill its old entry, not add a second one.
  const [entry, ...others] = imports()
  expect(entry).toMatchObject({ id, status: 'completed', result: { name: '红烧肉' } })
  expect(others).toEqual([])
  // The text import has no picture to wait for.
  if (input === text) return
  // The cover may arrive after the recipe, here even in the next run of the app.
  await until(() => imports()[0]?.result?.image?.includes('/recipe_images/'))
  expect(heldPictures()).toContain(imports()[0]?.result?.image)
})

test('a page whose pictures nobody can read is read by its text, also when the app has ended meanwhile', async () => {
  let refuse: (() => void) | undefined
  write = () => new Promise((_, reject) => (refuse = () => reject(new Error('图片无法识别'))))
  app.startImport(link(playedLinks.ordinary))
  // Both are needed before the app closes: the model has been asked, and the phone has kept the
  // task's id, without which the next run could not resume it.
  await until(() => refuse && phone.values.get('pending_recipe_import_tasks_v1')?.includes('taskId'))
  closeApp()
  await openApp()
  // Set before the refusal. The resumed task then fails, and `runImportAttempt` goes on without
  // its identity, which asks the model afresh.
  write = async () => dishes('红烧肉')
  refuse?.()
  await finished()
  expect(imports()).toMatchObject([{ status: 'completed', result: { name: '红烧肉' } }])
})

test('each dish of an import is an entry with its own photo, and leaves alone', async () => {
  write = async () => dishes('红烧肉', '番茄汤', '炒青菜')
  const id = app.startImport(await pickPhotos())
  await finished()
  // The first dish keeps the import's id, the others add their number to it, and all share the
  // batch.
  expect(imports().map(({ id, batchId, result }) => [id, batchId, result?.name])).toEqual([
    [id, id, '红烧肉'],
    [`${id}-2`, id, '番茄汤'],
    [`${id}-3`, id, '炒青菜'],
  ])
  await until(() => imports().every(({ result }) => result?.image?.includes('/recipe_images/')))
  const [pork, soup] = imports().map(({ result }) => result?.image)
  expect(pork).not.toBe(soup)
  // Only dishes of the same batch that both have a picture can be exchanged. The restart below
  // shows that the exchange and the dismissal were kept.
  app.swapImportImages(id, `${id}-2`)
  app.dismissImport(`${id}-3`)
  closeApp()
  await openApp()
  expect(imports().map(({ result }) => [result?.name, result?.image])).toEqual([
    ['红烧肉', soup],
    ['番茄汤', pork],
  ])
})

// The last column is the expected pause in milliseconds between the failure and `retryAt`. 20
// seconds give 20,000; 0.3 seconds would give 300, but `waitAfter` raises a given wait to at least
// 1000; an error that names no wait gives 0.
test.each<[string, () => unknown, () => RecipeImportInput | Promise<RecipeImportInput>, number]>([
  [
    'a busy back end',
    () => server.fail('POST /api/ai/recipe-video/tasks', { status: 429, retryAfterSeconds: 20 }),
    () => link(playedLinks.bilibili),
    20_000,
  ],
  [
    'a language model that asks for patience',
    () => server.fail('POST /api/ai/chat/tasks', { status: 503, retryAfterSeconds: 20 }),
    () => text,
    20_000,
  ],
  [
    'photos that nobody takes now',
    () => server.fail('POST /api/recipe-import/uploads', { status: 429, retryAfterSeconds: 0.3 }),
    pickPhotos,
    1000,
  ],
  ['a site that wants to be left alone', () => {}, () => link('https://www.example.org/10429'), 30_000],
  ['a reply that says nothing', () => (write = async () => 'Sorry'), () => text, 0],
  ['photos without a recipe', () => (write = async () => '{}'), pickPhotos, 0],
])('after %s the input waits for another try', async (_, prepare, pick, pause) => {
  prepare()
  const input = await pick()
  app.startImport(input, ['家常菜'])
  await finished()
  const failedAt = clock.now()
  closeApp()
  await openApp()
  const [entry] = imports()
  expect(entry).toMatchObject({ status: 'error', input, recipeCategories: ['家常菜'], result: null })
  // The tolerance covers the steps in which `until` moves the clock. A missing `retryAt` becomes
  // NaN, which is not less than 50, so the test fails then too.
  expect(Math.abs(Number(entry?.retryAt) - pause - failedAt)).toBeLessThan(50)
})

// Unlike photos without a recipe, which may be tried again: `isTextWithoutRecipe` holds only for
// manual input without images.
test('a text without a recipe needs no other try', async () => {
  write = async () => '{}'
  app.startImport(text, ['家常菜'])
  await finished()
  expect(imports()).toMatchObject([{ status: 'error', retryAt: undefined }])
})

// All three errors count as a lost connection for `reasonToTryAgain`, although the last one is
// only a message about the site.
test.each<[string, NonNullable<typeof phone.askOutside>, string]>([
  [
    'a broken connection',
    () => Promise.reject(new Error('Network request failed')),
    'Network request failed',
  ],
  [
    'a page that doesn’t come in time',
    (_, { signal }) => new Promise((_, reject) => signal?.addEventListener('abort', reject)),
    'The request was aborted',
  ],
  [
    'a site that doesn’t answer the back end',
    () => Promise.reject(new Error('这个网站暂时无法访问，请稍后重试')),
    '这个网站暂时无法访问，请稍后重试',
  ],
])('%s is tried once more, when the user is there', async (_, ask, error) => {
  const failing = vi.fn(ask)
  phone.askOutside = failing
  app.startImport(link(playedLinks.ordinary))
  // Away before the first attempt fails, so the retry has to wait in `returnToApp`.
  setPhoneActive(false)
  await until(() => imports()[0]?.stepLabel === '应用回到前台后继续识别…')
  passTime(60_000)
  expect(failing).toHaveBeenCalledOnce()
  setPhoneActive(true)
  await finished()
  // The first attempt and one retry. A reason counts once for each run, so the second failure is
  // final.
  expect(failing).toHaveBeenCalledTimes(2)
  expect(imports()).toMatchObject([{ status: 'error', error }])
})

test('a page that names no ingredients is never ready, whatever a model makes of it', async () => {
  write = async () => JSON.stringify({ recipes: [{ name: '红烧肉', steps: ['肥而不腻，入口即化'] }] })
  app.startImport(link(playedLinks.ordinary))
  await finished()
  expect(imports()).toMatchObject([{ status: 'error', error: expect.stringContaining('无法获取有效内容') }])
})

test('an empty reply is asked for anew when the user had left the app, and otherwise not', async () => {
  // The first import uses up one empty reply and fails. The second gets the next one, tries again
  // because the user had left, and receives the recipe.
  const replies = ['', '', dishes('红烧肉')]
  write = async () => replies.shift() ?? ''
  app.startImport(text)
  await finished()
  expect(imports()).toMatchObject([{ status: 'error', error: 'AI 未返回有效内容' }])
  app.startImport(text)
  await leaveForMoment()
  await finished()
  expect(imports()).toMatchObject([{ result: { name: '红烧肉' } }, { status: 'error' }])
})

// Each row gets the function that dismisses the import and calls it at its own moment.
test.each<[string, (dismiss: () => void) => Promise<unknown>]>([
  ['at once', async dismiss => dismiss()],
  [
    'while its photos are sent',
    dismiss => {
      let isSending = false
      server.fail('PUT /api/recipe-import/uploads/*', {
        async meanwhile() {
          dismiss()
          isSending = true
        },
      })
      return until(() => isSending)
    },
  ],
  [
    'while the model reads',
    async dismiss => {
      const model = holdModel()
      await until(() => model.isReading)
      dismiss()
      model.goOn()
    },
  ],
  [
    'before another try',
    async dismiss => {
      server.fail('POST /api/recipe-import/uploads', { cut: 'before' })
      await until(() => imports()[0]?.stepLabel === '网络波动，正在自动重试…')
      dismiss()
    },
  ],
])('of an import that is dismissed %s nothing comes or stays', async (_, dismissAtMoment) => {
  const id = app.startImport(await pickPhotos())
  await dismissAtMoment(() => app.dismissImport(id))
  // With the app in the background, a recipe that still came through would be a case for a
  // notification.
  setPhoneActive(false)
  // Three seconds are longer than the 1.2 that a run waits before it tries again, so a retry that
  // went on despite the dismissal would show.
  const end = clock.now() + 3000
  await until(() => clock.now() > end)
  expect(imports()).toEqual([])
  // Looks through the names as well as the contents of what the phone has stored.
  expect([...phone.values].flat().filter(value => value.includes(id))).toEqual([])
  expect(phone.notifications.size).toBe(0)
  const requests = vi.mocked(fetch).mock.calls.map(([url, request]) => `${request?.method} ${url}`)
  const count = (pattern: RegExp) => requests.filter(request => pattern.test(request)).length
  // Photos that were sent have to be taken back. Only one of the three uploads is counted, against
  // one DELETE for them all; where nothing was sent yet, both counts are 0.
  expect(count(/^DELETE .*uploads/)).toBe(count(/^PUT .*uploads.*a$/))
})

test('what a guest has imported is theirs after signing in, and no next user sees it', async () => {
  app.startImport(text)
  await finished()
  // At the moment of signing in one import is finished and the other still under way; both have to
  // pass to the new user.
  const model = holdModel()
  app.startImport(link(playedLinks.ordinary))
  await until(() => model.isReading)
  app.serve('ann', 'zh')
  model.goOn()
  await finished()
  expect(imports()).toMatchObject([
    { accountUserId: 'ann', result: {} },
    { accountUserId: 'ann', result: {} },
  ])
  // Her session has ended; nothing that she hasn't saved yet may go with it.
  app.serve(null, 'zh')
  closeApp()
  await openApp()
  expect(imports()).toHaveLength(2)
  closeApp()
  // Another user's arrival clears the list for good: it is empty for Ann, too, when she returns.
  await openApp('ben')
  expect(imports()).toEqual([])
  closeApp()
  await openApp('ann')
  expect(imports()).toEqual([])
})

test('who has left the app is told of the recipe once: by the back end, where that has the task', async () => {
  const importWhileAway = async (input: RecipeImportInput) => {
    app.startImport(input)
    await leaveForMoment()
    await finished()
    await setImmediate()
  }
  phone.permission = 'granted'
  // Nobody leaves the app during this one, so permission alone brings no notification.
  app.startImport(text)
  await finished()
  expect(phone.notifications.size).toBe(0)
  await importWhileAway(text)
  expect(phone.notifications.size).toBe(1)

  // With a project id and a push token the back end can do the telling: its count rises to 1 and
  // the phone's stays at 1. For the link after it the phone does so itself, and the counts become
  // 1 and 2.
  vi.stubEnv('EXPO_PUBLIC_PUSH_PROJECT_ID', 'kitchen')
  phone.pushToken = 'ExponentPushToken[abc]'
  await importWhileAway(text)
  expect([server.pushes.length, phone.notifications.size]).toEqual([1, 1])
  await importWhileAway(link(playedLinks.xiachufang))
  expect([server.pushes.length, phone.notifications.size]).toEqual([1, 2])
})

test('a link to Douyin waits until its page was watched, after a restart too', async () => {
  const id = app.startImport(link(playedLinks.douyin))
  expect(imports()).toMatchObject([{ douyinCaptureStatus: 'capturing', progress: 3 }])
  closeApp()
  await openApp()
  expect(imports()).toMatchObject([{ id, douyinCaptureStatus: 'capturing' }])
  // No video was found: the import stops capturing and goes on without one.
  app.resolveCapture(id, null, null)
  expect(imports()).toMatchObject([{ douyinCaptureStatus: 'finished_without_video' }])
  await finished()
  expect(imports()).toMatchObject([{ status: 'completed' }])
  app.dismissImport(id)
  // An answer for an import that was dismissed must not bring it back.
  app.resolveCapture(id, 'https://example.org/late.mp4', null)
  expect(imports()).toEqual([])
})

test('an import under which the app ends again and again stops by itself', async () => {
  // Never settles, so the import is still under way each time the app closes.
  phone.askOutside = () => new Promise(() => {})
  app.startImport(link(playedLinks.ordinary))
  // Still processing at the start of each of the four rounds, that is after three restarts; the
  // fourth ends it with an error that may be tried again at once.
  for (let ends = 0; ends < 4; ends += 1) {
    expect(imports()).toMatchObject([{ status: 'processing' }])
    closeApp()
    await openApp()
  }
  expect(imports()).toMatchObject([{ status: 'error', retryAt: clock.now() }])
})

// In the second row nothing has to be brought back: the import gets over the failure by itself.
test.each([
  ['a connection', () => server.stop(), () => server.start()],
  ['a back end behind its proxy', () => server.fail('POST /api/ai/chat/tasks', { status: 502 }), () => {}],
])('an import waits for %s, and says so', async (_, goAway, comeBack) => {
  await goAway()
  app.startImport(text)
  await until(() => imports()[0]?.stepLabel === '网络波动，正在自动重试…')
  await comeBack()
  // When the back end is reached again, `tellContact` puts back the step that the run had last
  // named.
  await until(() => imports()[0]?.stepLabel === 'AI 正在提取菜谱…')
  await finished()
  expect(imports()).toMatchObject([{ status: 'completed' }])
})

test('recipes leave half an hour after they came or the user came back, failures never', async () => {
  // A blank address fails and leaves the error entry that must outlast the recipe.
  app.startImport({ kind: 'link', url: ' ' })
  const id = app.startImport(text)
  await finished()
  const statuses = () => imports().map(({ status }) => status)
  setPhoneActive(false)
  passTime(60 * 60_000)
  setPhoneActive(true)
  // The recipe is 89 minutes old by now, but only 29 have passed since the user came back.
  passTime(29 * 60_000)
  expect(statuses()).toEqual(['completed', 'error'])
  // A lent recipe is only hidden from the screens: `read` still lists it, and its time doesn't run
  // out while the form has it.
  const giveBack = app.lendToForm(id)
  passTime(60 * 60_000)
  expect(statuses()).toEqual(['completed', 'error'])
  giveBack()
  // Counted anew from the moment it was given back: after 29 minutes it is still there, after 32
  // it is gone.
  passTime(29 * 60_000)
  expect(statuses()).toEqual(['completed', 'error'])
  passTime(3 * 60_000)
  expect(statuses()).toEqual(['error'])
})
