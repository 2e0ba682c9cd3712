import { expect, test } from 'vitest'
import { playedLinks } from '../server/outsidePages/playedSites/playedSites'
import { openApp } from './app'

test('what the platforms share becomes recipes with pictures, also after the app was closed', async () => {
  const { page, button, reload, screenshot, expectErrors } = await openApp({ language: 'zh' })
  // The page of the video may load nothing but itself.
  expectErrors(/Content Security Policy.* about:srcdoc$/s)
  const link = page.getByTestId('import-link-input')
  const start = page.getByTestId('import-submit')
  const sheetTitle = page.getByText('AI 识别', { exact: true })

  // The phone still has what another app shared.
  const shared = `【超下饭的葱油拌面】 ${playedLinks.xiaohongshuShort} 复制后打开【小红书】查看笔记`
  await page.evaluate(text => navigator.clipboard.writeText(text), shared)
  await button('添加').click()
  await expect.poll(() => link.inputValue()).toBe(playedLinks.xiaohongshuShort)
  await start.click()

  const { ordinary, xiachufang, bilibili, douyinShort } = playedLinks
  for (const address of [ordinary, xiachufang, bilibili, `${ordinary}/0404`, douyinShort]) {
    await sheetTitle.waitFor()
    await page.keyboard.press('Escape')
    await sheetTitle.waitFor({ state: 'detached' })
    await link.fill(`看看这个 ${address}`)
    await start.click()
  }
  await page.getByText('红烧肉').waitFor()
  await screenshot('imports-under-way')

  await reload()
  await button(/识别(中|好了)/).click()
  await expect.poll(() => button('填入').count(), { timeout: 30_000 }).toBe(5)
  await page.getByText('这个页面不存在或已被删除').waitFor()
  await screenshot('imports-finished')
  await button('一键保存').click()
  await page.getByText('已保存 5 个菜谱').waitFor()
  await button('返回').click()
  await expect.poll(() => page.getByText(/^(葱油拌面|番茄炒蛋|红烧排骨|宫保鸡丁|红烧肉)$/).count()).toBe(5)
  const pictures = page.locator('img[src^="/documents/recipe_images/"]')
  const countDrawn = () =>
    pictures.evaluateAll(images => images.filter(image => (image as HTMLImageElement).naturalWidth).length)
  await expect.poll(countDrawn).toBe(5)
  await screenshot('imports-saved')
})
