import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { type CDPSession, chromium, type Page } from 'playwright-core'
import { startTestServer } from '../../server/testing'
import { phone, type TestPhone, takeNewPhone } from '../../src/platform/testPhone.node'
import { fillBrowser, PROMPTS_SEEN } from '../../tests/fillBrowser'
import { findChromium } from '../chromium.mjs'
import { measureInvitePicker } from './invitePicker'
import { longestStopAfter } from './longestStop'
import { median } from './median'
import { measureSettings } from './settings'

const ROUNDS = 7
/** Long enough for the list to follow a letter, and for a library to be read whole. */
const SETTLED_MS = 300
const READ_MS = 2500

/** The recipes' tab in the browser, with the library that the test phone holds, with a small one and with none. */
export async function measureBrowser(smallKitchen: TestPhone): Promise<void> {
  const library = { ...phone }
  takeNewPhone()
  const [full, small, empty] = [
    await openKitchen(library),
    await openKitchen(smallKitchen),
    await openKitchen(phone),
  ]
  try {
    const firstRows: number[] = []
    const firstSight: number[] = []
    // They take turns, so that what slows the machine slows both.
    for (let round = 0; round < ROUNDS; round++) {
      firstSight.push(await timeUntilShown(empty, '暂无食谱'))
      firstRows.push(await timeUntilShown(full, '家常红烧菜'))
    }
    const saveAmongFew: number[] = []
    const saveAmongMany: number[] = []
    for (let round = 0; round < ROUNDS; round++) {
      saveAmongFew.push(await timeSave(small.page, `新菜 ${round}.`))
      saveAmongMany.push(await timeSave(full.page, `新菜 ${round}.`))
    }
    const { page } = full
    const settings = await measureSettings(page, empty.page)
    const session = await page.context().newCDPSession(page)
    await session.send('Performance.enable', { timeDomain: 'threadTicks' })
    const stop = await measureLetters(page, type => longestStopAfter(page, type))
    const work = await measureLetters(page, type => workAfter(session, type))
    const invitePicker = await measureInvitePicker(full)
    console.table({
      'start until the empty kitchen shows': `${median(firstSight).toFixed(0)} ms`,
      'start until the first recipes show': `${median(firstRows).toFixed(0)} ms`,
      'full to empty': `${(median(firstRows) / median(firstSight)).toFixed(2)} times`,
      'save one of 50 recipes until the list shows it': `${median(saveAmongFew).toFixed(0)} ms`,
      'the same with 5,000': `${median(saveAmongMany).toFixed(0)} ms`,
      'many to few': `${(median(saveAmongMany) / median(saveAmongFew)).toFixed(2)} times`,
      ...settings,
      'longest stop of the page after a letter of a search': `${stop.toFixed(1)} ms`,
      'all its work for that letter': `${work.toFixed(1)} ms`,
      ...invitePicker,
    })
  } finally {
    await full.close()
    await small.close()
    await empty.close()
  }
}

type Kitchen = Awaited<ReturnType<typeof openKitchen>>

/** The app in a browser of its own, holding what the phone does. */
export async function openKitchen(contents: TestPhone) {
  const server = await startTestServer({ webFolder: resolve(process.env.QUORVEL_WEB || 'dist') })
  const profile = await mkdtemp(join(tmpdir(), 'quorvel-browser-'))
  // A browser with a profile on the disk: a private one keeps files in memory and is much slower at them.
  const context = await chromium.launchPersistentContext(profile, {
    executablePath: findChromium(),
    viewport: { width: 412, height: 915 },
    locale: 'zh-CN',
  })
  const page = await context.newPage()
  await fillBrowser(page, server.address, {
    ...contents,
    values: new Map([...PROMPTS_SEEN, ...contents.values]),
  })
  await page.goto(server.address)
  await page.waitForTimeout(READ_MS)
  return {
    page,
    address: server.address,
    async close() {
      await context.close()
      await server.close()
      await rm(profile, { recursive: true, force: true })
    },
  }
}

/** From the start of the page on, in milliseconds. */
async function timeUntilShown({ page, address }: Kitchen, text: string): Promise<number> {
  // A reload would also count how long the old page takes to go.
  await page.goto('about:blank')
  await page.waitForTimeout(SETTLED_MS)
  await page.goto(address, { waitUntil: 'commit' })
  const shownAt = await page.evaluate(timeOfText, text)
  await page.waitForTimeout(READ_MS)
  return shownAt
}

/** Runs in the browser. */
export function timeOfText(wanted: string): Promise<number> {
  // A form that holds the text doesn't show it yet.
  const shown = `//*[not(self::textarea)]/text()[contains(., "${wanted}")]`
  return new Promise(tell => {
    const look = () => {
      const { booleanValue } = document.evaluate(shown, document, null, XPathResult.BOOLEAN_TYPE)
      if (booleanValue) tell(performance.now())
      else requestAnimationFrame(look)
    }
    look()
  })
}

/** From the touch of the form's button until the list behind the form holds the new recipe. */
async function timeSave(page: Page, name: string): Promise<number> {
  const button = (label: string) => page.getByRole('button', { name: label, exact: true })
  const press = (label: string) => button(label).click()
  // It breathes, so it never stands still for an ordinary click. An alert takes only those, once it has settled.
  await button('添加').click({ force: true })
  await page.waitForURL(/AddRecipe/)
  // A busy machine is still moving the form into its place.
  await page.waitForTimeout(SETTLED_MS)
  await page.getByPlaceholder('添加食谱标题').fill(name)
  await press('添加做法')
  await page.getByPlaceholder('描述步骤').fill('煮熟')
  await page.waitForTimeout(SETTLED_MS)
  const shownAt = page.evaluate(timeOfText, name)
  const pressedAt = page.evaluate(
    () =>
      new Promise<number>(tell => {
        addEventListener('click', () => tell(performance.now()), { capture: true, once: true })
      }),
  )
  await press('保存')
  const duration = (await shownAt) - (await pressedAt)
  await press('确定')
  await page.waitForURL(address => address.pathname === '/')
  await page.waitForTimeout(SETTLED_MS)
  return duration
}

/** The median for letters that are typed or erased and each change the recipes shown. */
async function measureLetters(
  page: Page,
  measure: (type: () => Promise<void>) => Promise<number>,
): Promise<number> {
  const letters: number[] = []
  await page.getByRole('textbox').fill('红烧菜')
  await page.waitForTimeout(SETTLED_MS)
  for (let round = 0; round < ROUNDS; round++) {
    for (const letter of '123') letters.push(await measure(() => page.keyboard.insertText(letter)))
    for (const _ of '123') letters.push(await measure(() => page.keyboard.press('Backspace')))
  }
  return median(letters)
}

/** What the page's main thread does, in processor time, which other work on this machine doesn't stretch. */
async function workAfter(session: CDPSession, type: () => Promise<void>): Promise<number> {
  async function workDone(): Promise<number> {
    const { metrics } = await session.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0)
  }
  const before = await workDone()
  await type()
  await setTimeout(SETTLED_MS)
  return (await workDone()) - before
}
