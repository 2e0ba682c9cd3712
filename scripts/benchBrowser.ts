import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { startTestServer } from '../server/testing'
import { phone, type TestPhone, takeNewPhone } from '../src/platform/testPhone.node'
import { fillBrowser } from '../tests/fillBrowser'
import { findChromium } from './chromium.mjs'

const ROUNDS = 7
const SEARCH = '食材12'
/** Long enough for the list to follow a letter, and for a library to be read whole. */
const SETTLED_MS = 300
const READ_MS = 2500

/** The recipes' tab in the browser, with the library that the test phone holds and with none. */
export async function measureBrowser(): Promise<Record<string, string>> {
  const library = { ...phone }
  takeNewPhone()
  const [full, empty] = [await openKitchen(library), await openKitchen(phone)]
  try {
    const firstRows: number[] = []
    const firstSight: number[] = []
    // They take turns, so that what slows the machine slows both.
    for (let round = 0; round < ROUNDS; round++) {
      firstSight.push(await timeUntilShown(empty, '暂无食谱'))
      firstRows.push(await timeUntilShown(full, '家常红烧菜'))
    }
    const letters = await timeLetters(full.page)
    return {
      'start until the empty kitchen shows': `${median(firstSight).toFixed(0)} ms`,
      'start until the first recipes show': `${median(firstRows).toFixed(0)} ms`,
      'full to empty': `${(median(firstRows) / median(firstSight)).toFixed(2)} times`,
      'work for one letter of a search': `${median(letters).toFixed(1)} ms`,
    }
  } finally {
    await full.close()
    await empty.close()
  }
}

type Kitchen = Awaited<ReturnType<typeof openKitchen>>

async function openKitchen(contents: TestPhone) {
  const server = await startTestServer({ webFolder: resolve(process.env.QUORVEL_WEB || 'dist') })
  const profile = await mkdtemp(join(tmpdir(), 'quorvel-browser-'))
  // A browser with a profile on the disk: a private one keeps files in memory and is much slower at them.
  const context = await chromium.launchPersistentContext(profile, {
    executablePath: findChromium(),
    viewport: { width: 412, height: 915 },
    locale: 'zh-CN',
  })
  const page = await context.newPage()
  await fillBrowser(page, server.address, contents)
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
  const shownAt = await page.evaluate(
    wanted =>
      new Promise<number>(tell => {
        const look = () => {
          if (document.body?.textContent?.includes(wanted)) tell(performance.now())
          else requestAnimationFrame(look)
        }
        look()
      }),
    text,
  )
  await page.waitForTimeout(READ_MS)
  return shownAt
}

/** What the page's main thread does for each letter that is typed or erased, the list included. */
async function timeLetters(page: Page): Promise<number[]> {
  const session = await page.context().newCDPSession(page)
  // Counted in processor time, which other work on this machine doesn't stretch.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  async function workDone(): Promise<number> {
    const { metrics } = await session.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0)
  }
  async function workDuring(action: () => Promise<void>): Promise<number> {
    const before = await workDone()
    await action()
    await page.waitForTimeout(SETTLED_MS)
    return (await workDone()) - before
  }

  await page.getByRole('textbox').click()
  const letters: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    for (const letter of SEARCH) letters.push(await workDuring(() => page.keyboard.insertText(letter)))
    for (const _ of SEARCH) letters.push(await workDuring(() => page.keyboard.press('Backspace')))
  }
  return letters
}

const median = (values: number[]): number => values.toSorted((a, b) => a - b)[values.length >> 1] ?? 0
