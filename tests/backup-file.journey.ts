import { mkdir, readFile, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, test } from 'vitest'
import { insertCookRecord } from '../src/data/cookRecordRows'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { phone, takeNewPhone } from '../src/platform/testPhone.node'
import { openApp } from './app'

test('a kitchen moves to an empty phone in a file, and nothing less than a whole backup changes anything', async () => {
  const pictures = join(phone.folder, 'documents/recipe_images')
  await mkdir(pictures)
  // Beside so large a picture it doesn't matter what the browser itself stores meanwhile.
  const picture = Buffer.concat([await readFile('assets/icon.png'), Buffer.alloc(1024 ** 2)])
  await writeFile(join(pictures, 'soup.png'), picture)
  const image = pathToFileURL(join(pictures, 'soup.png')).href
  for (const name of ['面', '汤', '饭']) await insertRecipe(testRecipe(name, { image, category: '汤类' }))
  const images = [image, image.replace('soup', 'gone')]
  await insertCookRecord({ date: '2026-07-10', mealType: 'dinner', recipeName: '汤', images })
  const old = await openApp({ language: 'en', themeStyle: 'handdrawn', path: '/profile-settings' })
  const row = (name: string) => ({ name, exact: false })
  await old.page.getByRole('button', row('Export Data')).click()
  const saved = old.page.waitForEvent('download')
  await old.page.getByRole('button', { name: 'Confirm' }).click()
  const download = await saved
  expect(download.suggestedFilename()).toMatch(/^Quorvel数据-\d{8}-\d{6}\.quorvel$/)
  const file = join(phone.folder, 'kitchen.QUORVEL')
  await download.saveAs(file)
  await old.page.getByText('Backup file saved.').waitFor()
  await old.page.getByText('1 picture could not be read and is not in the backup.').waitFor()
  await old.screenshot('exported')
  await old.close()

  takeNewPhone()
  const { page, screenshot } = await openApp({ language: 'zh', path: '/profile-settings' })
  const choose = async (path: string) => {
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', row('导入数据')).click()
    await (await chooser).setFiles(path)
  }
  const tells = async (text: string) => {
    await page.getByRole('alertdialog').getByText(text).waitFor()
    await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
    await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  }
  await choose('package.json')
  await tells('请选择 .quorvel 文件')
  const broken = join(phone.folder, 'broken.quorvel')
  await writeFile(broken, (await readFile(file)).subarray(0, -1000))
  await choose(broken)
  await tells('无法解析文件内容')

  // There is room for the file, but not for its picture.
  const limits = await page.context().newCDPSession(page)
  const origin = new URL(page.url()).origin
  const { usage } = await limits.send('Storage.getUsageAndQuota', { origin })
  const quotaSize = usage + 1.5 * (await stat(file)).size
  await limits.send('Storage.overrideQuotaForOrigin', { origin, quotaSize })
  await choose(file)
  await page.getByRole('button', { name: '确认导入' }).click()
  await tells('存储空间不够。请腾出一些空间，然后再试一次。')
  await limits.send('Storage.overrideQuotaForOrigin', { origin })
  expect(await page.evaluate(picturesStored)).toEqual([])

  await choose(file)
  await screenshot('import-question')
  await page.getByRole('button', { name: '确认导入' }).click()
  // The backup has brought its language and looks along.
  await page.getByText('Imported 3 recipes').waitFor()
  await screenshot('imported')
  expect(await page.evaluate(picturesStored)).toHaveLength(1)
  await page.goto(origin)
  await expect.poll(() => page.getByText(/^[面汤饭]$/).allTextContents()).toEqual(['饭', '汤', '面'])
  await screenshot('imported-kitchen')
})

/** Runs in the browser. */
async function picturesStored(): Promise<string[]> {
  // Neither is there before the first picture.
  const create = true
  const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents', { create })
  const folder = await documents.getDirectoryHandle('recipe_images', { create })
  return Array.fromAsync(folder.keys())
}
