import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { insertCookRecord } from '../src/data/cookRecordRows'
import { initDatabase } from '../src/data/database'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { documentsDirectory, makeDirectory, writeText } from '../src/platform/files'
import { openApp } from './app'
import { touchBesideSheet, touchTwice } from './finger'

const EMAIL = 'ann@kitchen.example'

test('a person makes the kitchen their own, signs in and signs out', async () => {
  await insertRecipe(testRecipe('番茄炒蛋'))
  const { page, button, server, reload, expectErrors } = await openApp({ language: 'en' })
  expectErrors(/logout/)
  const row = (name: string) => page.getByRole('button', { name })
  const picture = (within: string) => button(within).locator('img').getAttribute('src')
  const choosePhoto = (file: string) => page.once('filechooser', chooser => chooser.setFiles(file))

  // The kitchen's name and photo, on the recipes' tab as soon as they are saved.
  await button('Open settings').click()
  await page.getByText('1 recipe · 0 plans · 0 records').waitFor()
  const bowl = await picture('Set profile photo')
  choosePhoto('package.json')
  await button('Set profile photo').click()
  await page.getByText('Could not save the profile photo').waitFor()
  await button('OK').click()
  choosePhoto('assets/icon.png')
  await button('Set profile photo').click()
  await expect.poll(() => picture('Set profile photo')).not.toBe(bowl)

  await button('Edit kitchen profile').click()
  const name = page.getByRole('textbox', { name: 'Kitchen name' })
  await name.fill('  ')
  await button('Save').click()
  await page.getByText('Enter a kitchen name.').waitFor()
  await button('OK').click()
  // A closing alert gives the focus back, which would end a syllable half-way.
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  await name.fill('')
  await typeChinese(page, 'xiaoman', '小满')
  await touchBesideSheet(page)
  await button('Cancel').click()
  await button('Save').click()
  await expect.poll(() => name.count()).toBe(0)
  await button('Back').click()
  await page.getByRole('tab', { name: '小满' }).waitFor()
  await expect.poll(() => picture('Open settings')).not.toBe(bowl)

  // What other screens offer.
  await button('Open settings').click()
  await row('Experience Settings').click()
  await page.getByRole('switch', { name: 'AI features' }).click()
  await page.getByRole('switch', { name: 'Haptic feedback' }).click()
  await page.getByRole('switch', { name: 'Recipe calories' }).click()
  await touchBesideSheet(page)
  await page.getByText('2/4 enabled').waitFor()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The second touch hides none of the booklets that the first lists.
  await touchTwice(row('Booklets'))
  await page.getByText('9/9').waitFor()
  await touchBesideSheet(page)
  await page.getByText('Showing 9 of 9 categories').waitFor()

  await row('Language').click()
  await page.getByRole('radio', { name: '中文', exact: true }).click()
  await page.getByText('已开启 2/4 项').waitFor()
  // This choice goes only when it is stored, and so is the one before.
  await row('外观设置').click()
  await page.getByRole('radio', { name: '暗色模式' }).click()
  await page.getByRole('radio').first().waitFor({ state: 'detached' })
  await reload()
  await page.getByText('已开启 2/4 项').waitFor()
  await page.getByText('暗色模式').waitFor()
  await button('编辑厨房资料').getByText('小满').waitFor()

  // The account.
  await row('账号').click()
  await page.getByPlaceholder('请输入邮箱地址').fill(EMAIL)
  await button('继续').click()
  await page.getByText('秒后可重新发送').waitFor()
  await touchBesideSheet(page)
  await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).click()
  await page.getByPlaceholder('输入 6 位验证码').fill(server.lastCode(EMAIL))
  await button('登录').click()
  // The phone forgets the account also when nobody can be told.
  server.fail('POST /api/auth/logout', { status: 503 })
  await row(EMAIL).click()
  await button('退出登录').click()
  await page.getByText('登录后可恢复云端备份').waitFor()
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })

  // The app itself, and its maker's pages.
  await row('版本信息').click()
  const opened = page.waitForEvent('popup')
  await row('隐私政策').click()
  const policy = await opened
  await policy.getByRole('heading', { name: '隐私政策', exact: true }).waitFor()
  // Behind another window the app would go on in slow motion.
  await policy.close()
  await page.evaluate(() => {
    window.open = () => {
      throw new Error('The phone has no browser')
    }
  })
  await row('版本信息').click()
  await row('用户协议').click()
  await page.getByText('无法打开链接，请稍后再试。').waitFor()
  await button('确定').click()
  await row('版本信息').click()
  await row('更新日志').click()
  await page.getByText('首个版本发布').scrollIntoViewIfNeeded()
  await button('取消').click()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
})

/** As a Chinese keyboard does: letters stand in the field until a word takes their place. */
async function typeChinese(page: Page, letters: string, word: string): Promise<void> {
  const keyboard = await page.context().newCDPSession(page)
  for (let end = 1; end <= letters.length; end++) {
    const text = letters.slice(0, end)
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
  }
  await keyboard.send('Input.insertText', { text: word })
}

test('the space of pictures that nothing needs is freed, and of no others', async () => {
  const folder = `${documentsDirectory()}recipe_images/`
  await makeDirectory(folder)
  for (const name of ['cover.jpg', 'photo.jpg', 'old.jpg', 'older.jpg'])
    await writeText(folder + name, 'x'.repeat(600))
  await insertRecipe(testRecipe('Soup', { image: `${folder}cover.jpg` }))
  const meal = { date: '2025-01-01', mealType: 'lunch', recipeName: 'Soup' }
  await insertCookRecord({ ...meal, images: [`${folder}photo.jpg`] })
  const { page } = await openApp({ language: 'en', path: '/profile-settings' })
  const row = page.getByRole('button', { name: 'Clean Up Unused Images' })
  const answer = (name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()
  const kept = () =>
    page.evaluate(async () => {
      const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents')
      return (await Array.fromAsync((await documents.getDirectoryHandle('recipe_images')).keys())).sort()
    })

  // As young as these, they may belong to a form that isn't saved yet. The touch may come before the kitchen is read.
  await row.click()
  await page.getByText('There are no unused images to clean up.').waitFor()
  await answer('Confirm')
  await page.evaluate(() => {
    const now = Date.now
    Date.now = () => now() + 3_600_000
  })
  await row.click()
  await page.getByText('deletes 2 local images').waitFor()
  await answer('Cancel')
  expect(await kept()).toHaveLength(4)
  await row.click()
  await answer('Delete images')
  await page.getByText('Freed 1.17 KB.').waitFor()
  expect(await kept()).toEqual(['cover.jpg', 'photo.jpg'])
})

test('in a kitchen that cannot be read no picture seems unused, and no list empty', async () => {
  await (await initDatabase()).exec('ALTER TABLE recipes RENAME TO away; CREATE VIEW recipes AS SELECT 1')
  const { page, expectErrors } = await openApp({ language: 'en', path: '/profile-settings' })
  expectErrors(/initDatabase/)
  await page.getByRole('button', { name: 'Clean Up Unused Images' }).click()
  await page.getByText('Cleanup failed. Please try again.').waitFor()
  await page.getByRole('button', { name: 'Confirm' }).click()
  for (const list of ['Meal Settings', 'Recipe Categories']) {
    await page.getByRole('button', { name: list }).click()
    await page.getByRole('dialog').getByText('Load failed. Tap to retry.').waitFor()
    await touchBesideSheet(page)
  }
})
