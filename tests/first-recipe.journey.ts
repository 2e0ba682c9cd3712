import { expect, test } from 'vitest'
import { openApp } from './app'

test('the first recipe of a new kitchen is kept with its picture', async () => {
  const { page, button, reload, screenshot } = await openApp({ language: 'zh' })
  await page.getByText('暂无食谱').waitFor()
  for (const tab of ['家里已有', '计划', '记录', '食谱']) await page.getByRole('tab', { name: tab }).click()

  await button('添加').click()
  await page.getByPlaceholder('添加食谱标题').fill('番茄炒蛋')
  await button('选择分类').click()
  await page.getByText('家常菜').last().click()
  await button('添加做法').click()
  await page.getByPlaceholder('描述步骤').fill('番茄切块，与鸡蛋同炒')
  page.once('filechooser', chooser => chooser.setFiles('assets/icon.png'))
  await button('添加图片').first().click()
  await page.getByRole('button', { name: '从相册选择' }).click()
  const picture = page.locator('img[src^="/documents/recipe_images/"]')
  await picture.waitFor({ state: 'attached' })
  await button('保存').click()
  await page.waitForURL(address => address.pathname === '/')

  await reload()
  await page.getByText('番茄炒蛋').waitFor()
  const width = () => picture.first().evaluate(image => (image as HTMLImageElement).naturalWidth)
  await expect.poll(width).toBeGreaterThan(0)
  await screenshot('first-recipe')
})
