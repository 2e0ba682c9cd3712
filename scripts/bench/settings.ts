/*
 * Measures three steps in the settings, opening them, changing the language and changing the look,
 * in a full kitchen and in an empty one. The two pages take turns, and each round undoes its
 * changes and goes back, because the next one looks for the same Chinese labels from the same
 * starting place. Each step is timed in the page, from the click until an XPath finds what the
 * step should show.
 */
import type { Page } from 'playwright-core'
import { median } from './median'

const ROUNDS = 9
const SETTLED_MS = 500

type Times = Record<'open' | 'language' | 'style', number[]>

/** The settings of a large kitchen beside those of an empty one, each page showing the recipes' tab. */
export async function measureSettings(full: Page, empty: Page): Promise<Record<string, string>> {
  const fullTimes: Times = { open: [], language: [], style: [] }
  const emptyTimes: Times = { open: [], language: [], style: [] }
  for (let round = 0; round < ROUNDS; round++) {
    await measureRound(empty, emptyTimes)
    await measureRound(full, fullTimes)
  }
  const compare = (step: keyof Times) => {
    // Medians of 300 and 200 ms read "300 ms, 1.50 times as long as with none".
    const [large, none] = [median(fullTimes[step]), median(emptyTimes[step])]
    return `${large.toFixed(0)} ms, ${(large / none).toFixed(2)} times as long as with none`
  }
  return {
    'open the settings with 5,000 recipes': compare('open'),
    'show another language there': compare('language'),
    'show another look there': compare('style'),
  }
}

async function measureRound(page: Page, times: Times): Promise<void> {
  const button = (name: string) => page.getByRole('button', { name })
  const choice = (name: string) => page.getByRole('radio', { name, exact: true })
  const settle = () => page.waitForTimeout(SETTLED_MS)
  const touch = async (target: ReturnType<typeof button>, shown: string) => {
    await target.waitFor()
    await settle()
    // Not awaited yet: the listener must be in place before the click, and its promise is
    // fulfilled only after it.
    const done = page.evaluate(timeFromTouch, shown)
    await target.click()
    return done
  }

  times.open.push(await touch(button('打开设置'), "//*[text()='语言设置']"))
  await button('语言设置').click()
  times.language.push(await touch(choice('English'), "//*[text()='Language']"))
  // The labels are English by now. Choosing Chinese again makes the names below findable.
  await button('Language').click()
  await choice('中文').click()

  await button('主题风格').click()
  // The heading reads the same in both looks, so its text alone would be found at once. The font
  // in its style tells that the new look has arrived.
  const heading = (font: string) => `//*[text()='选择主题'][contains(@style, '${font}')]`
  times.style.push(await touch(page.getByRole('radio', { name: '手绘食记' }), heading('RecipeHand')))
  // Puts the first look back. The time isn't kept, as this path also matches before the change.
  await touch(page.getByRole('radio', { name: '暖陶厨房' }), "//*[text()='选择主题']")
  await settle()
  await button('完成').click()
  await settle()
  await button('返回').click()
  await settle()
}

/** Runs in the browser: from the next touch until the page shows what the path finds. */
function timeFromTouch(path: string): Promise<number> {
  return new Promise(tell => {
    const begin = () => {
      const start = performance.now()
      const look = () => {
        const { booleanValue } = document.evaluate(path, document, null, XPathResult.BOOLEAN_TYPE)
        if (booleanValue) tell(performance.now() - start)
        else requestAnimationFrame(look)
      }
      look()
    }
    // Capturing on the window runs before the handlers of the button, so their work is within the
    // time. `once` keeps later clicks from starting it again.
    addEventListener('click', begin, { capture: true, once: true })
  })
}
