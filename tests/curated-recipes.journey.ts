import { expect, test } from 'vitest'
import { openApp } from './app'
import { drag } from './finger'

const BOOKLETS = '/quorvelapp-landing/*'

test('an empty kitchen gets its first dish from the booklets, with its picture, and keeps what it has seen of them', async () => {
  const app = await openApp({ language: 'zh' })
  const { page, button, server } = app
  const choice = (name: string | RegExp) => page.getByRole('radio', { name, exact: true })
  const cards = page.getByRole('button', { name: /^查看/ })
  const search = page.getByRole('textbox')
  const pictureWidth = (folder: string) =>
    page
      .locator(`img[src*="/${folder}/"]`)
      .first()
      .evaluate(image => (image as HTMLImageElement).naturalWidth)
  app.expectErrors(/quorvelapp-landing/)

  // The booklets of the app itself wait for no server, the others can be asked for again.
  server.fail(`GET ${BOOKLETS}catalog.json`, { status: 500 })
  await button('去精选小册挑几道').click()
  await button('查看香椿炒鸡蛋').waitFor()
  await page.getByText('其他小册未加载，点击重试').click()
  server.fail(`GET ${BOOKLETS}page-home-cooking-*`, { status: 404 })
  await choice('家常菜，100道').click()
  await button('重新加载').click()
  await expect.poll(() => pictureWidth('home-cooking/images/thumb')).toBe(320)

  // A season, one word that only a late page has, and two foods among all pages.
  await choice(/^时令菜/).click()
  await choice('冬').click()
  await expect.poll(() => cards.first().locator('..').textContent()).toContain('冬季')
  await choice('全部').click()
  await search.fill('涮羊肉')
  await button('查看家庭涮羊肉锅').waitFor()
  await search.fill('番茄 冷面')
  await button('查看番茄鸡蛋冷面').click()
  await page.getByText('制作步骤').waitFor()
  await app.screenshot('curated-recipe')
  // Impatient fingers get one copy.
  await button('番茄鸡蛋冷面，加入').last().dblclick()
  await button('番茄鸡蛋冷面，已加入').last().waitFor()
  await button('取消').click()
  await page.getByText('制作步骤').waitFor({ state: 'detached' })
  await search.fill('')
  await app.screenshot('curated-recipes')

  await drag(page, { x: 200, y: 600 }, { x: 330, y: 600 })
  await expect.poll(() => button('番茄鸡蛋冷面，更多操作').count()).toBe(1)
  await expect.poll(() => pictureWidth('documents/recipe_images')).toBe(1000)

  // Everything that was seen is on the phone.
  server.fail(`GET ${BOOKLETS}`, { cut: 'before', times: 1000 })
  await app.reload()
  await page.getByRole('tab', { name: '精选小册' }).click()
  await choice('家常菜，100道').click()
  await expect.poll(() => pictureWidth('documents/curated_recipe_images_v1')).toBe(320)
})
