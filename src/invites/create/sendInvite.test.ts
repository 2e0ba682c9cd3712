import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { lookAtPhoto, takeTestPhoto } from '../../../server/testPhotos'
import { deleteCloudBackup, fetchCloudBackups } from '../../backend/cloudBackupApi'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { writeCloudBackupAutoEnabled } from '../../backup/cloud/autoBackupSwitch'
import { performCloudBackupIfNeeded } from '../../backup/cloud/performBackup'
import { subscribeMatchingBackup } from '../../backup/matchingBackup'
import { clearAllData } from '../../data/database'
import { persistDataUrlToLocalFile } from '../../data/pictureFiles'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { testRecipe } from '../../domain/testRecipes'
import { passTime } from '../../platform/clock.node'
import { cacheDirectory, deleteFile, listDirectory } from '../../platform/files'
import { rememberBackupForInvites } from '../backedUpPictures/rememberBackup'
import type { DishInvite } from '../dishInvite'
import { listDishInvites, readDishInviteShareUrl } from '../dishInviteApi'
import { planTestInvite } from '../testInvite'
import { uploadMissingInviteImages } from './missingCovers'
import { BackupNeededError, sendInvite } from './sendInvite'

subscribeMatchingBackup(rememberBackupForInvites)

let backEnd: RunningBackEnd
let userId: string
beforeEach(async () => {
  await clearAllData(issueLocalDataReplacementConsent('local_backup_import'))
  backEnd = await startBackEnd()
  userId = (await backEnd.signIn('cook@example.com')).id
  await writeCloudBackupAutoEnabled(userId, true)
})
afterEach(() => backEnd.close())

const keepPhoto = async (width: number) =>
  persistDataUrlToLocalFile(`data:image/jpeg;base64,${(await takeTestPhoto(width)).toString('base64')}`)

const [SOUP, STEP, SMALL] = [{ width: 20 }, { width: 30 }, { width: 10 }]

/** Soup with pictures of itself and of a step, and a plain fish. */
async function cook() {
  const [image, step] = [await keepPhoto(SOUP.width), await keepPhoto(STEP.width)]
  await insertRecipe(testRecipe('汤', { image, steps: [{ description: '煮', image: step }] }))
  await insertRecipe(testRecipe('鱼'))
  return { image, step }
}

const backUp = async () =>
  performCloudBackupIfNeeded({
    userId,
    deviceId: await ensureSupportIdentity(),
    language: 'zh',
    theme: 'system',
  })

async function send({ signal = new AbortController().signal, diagnostic = vi.fn() } = {}) {
  return sendInvite(await planTestInvite(), { userId, language: 'zh', theme: 'system', diagnostic, signal })
}

/** What guests get of a dish's pictures. */
function seen(shareUrl: string, { candidates }: DishInvite, name: string, picture: string) {
  const dish = candidates.find(dish => dish.name === name)
  return lookAtPhoto(`${shareUrl}/pictures/${dish?.id}/${picture}`)
}

test('an invite takes its pictures from a backup that is proven to hold them', async () => {
  await cook()
  await backUp()
  backEnd.fail('PUT *', { status: 500, times: 9 })
  const { invite, shareUrl } = await send()
  expect(invite.candidates.map(dish => dish.has_recipe_detail)).toEqual([true, true])
  expect(await seen(shareUrl, invite, '汤', 'dish')).toEqual(SOUP)
  expect(await seen(shareUrl, invite, '汤', 'step:0')).toEqual(STEP)
  expect(await readDishInviteShareUrl(invite.id)).toBe(shareUrl)
})

test('when something has changed since the backup, the phone sends the pictures itself', async () => {
  const { step } = await cook()
  await backUp()
  await insertRecipe(testRecipe('饭'))
  const { invite, shareUrl } = await send()
  expect(invite.candidates).toHaveLength(3)
  expect(await seen(shareUrl, invite, '汤', 'dish')).toEqual(SOUP)
  expect(await seen(shareUrl, invite, '汤', 'step:0')).toEqual(STEP)
  expect(await listDirectory(cacheDirectory() ?? '')).toEqual([])

  await deleteFile(step)
  passTime(1)
  const second = await send()
  expect(await seen(second.shareUrl, second.invite, '汤', 'cover')).toEqual(SOUP)
  expect(await seen(second.shareUrl, second.invite, '汤', 'step:0')).toBe(404)
})

test('covers that no backup holds are asked for first, unless the phone has lost them', async () => {
  const { image } = await cook()
  const refusal = await send().catch(error => error)
  expect(refusal).toBeInstanceOf(BackupNeededError)
  expect(refusal.pictures).toBe(1)
  expect(await listDishInvites()).toEqual([])
  await deleteFile(image)
  expect((await send()).invite.candidates).toHaveLength(2)
})

const RECIPE_IMAGES = 'POST /api/dish-invites/*/recipe-images'

test.each([
  ['the invite is refused', 'POST /api/dish-invites', { status: 500 }, '服务器暂时出了点问题'],
  ['only the answer to it is lost', 'POST /api/dish-invites', { cut: 'after' }, '网络请求失败'],
  ['no pictures are taken', `${RECIPE_IMAGES}/upload-urls`, { status: 500 }, '服务器暂时出了点问题'],
  ['a picture is refused', 'PUT *', { status: 500 }, 'INVITE_IMAGE_UPLOAD_FAILED_500'],
  ['the line is cut during a picture', 'PUT *', { cut: 'before' }, '网络请求失败'],
  ['the pictures don’t count', `${RECIPE_IMAGES}/complete`, { status: 500 }, '服务器暂时出了点问题'],
] as const)('when %s, no invite is left', async (_, request, fault, message) => {
  await cook()
  await backUp()
  await insertRecipe(testRecipe('饭'))
  backEnd.fail(request, fault)
  await expect(send()).rejects.toThrow(message)
  await expect.poll(() => listDishInvites()).toEqual([])
  expect(await listDirectory(cacheDirectory() ?? '')).toEqual([])
})

test('an invite that is called off while it is being made is deleted', async () => {
  await cook()
  await backUp()
  await insertRecipe(testRecipe('饭'))
  const leaving = new AbortController()
  backEnd.fail(`${RECIPE_IMAGES}/upload-urls`, { meanwhile: async () => leaving.abort() })
  await expect(send({ signal: leaving.signal })).rejects.toThrow('INVITE_CALLED_OFF')
  expect(await listDishInvites()).toEqual([])
})

test('a proof whose backup has been deleted since counts again after the next backup', async () => {
  await cook()
  await backUp()
  for (const { id } of await fetchCloudBackups()) await deleteCloudBackup(id)
  await expect(send()).rejects.toThrow('INVITE_BACKUP_COPY_NOT_READY')
  expect(await listDishInvites()).toEqual([])
  await backUp()
  expect((await send()).invite.candidates).toHaveLength(2)
})

test('guests see a small picture of each dish that the phone can still send', async () => {
  await insertRecipe(testRecipe('鱼'))
  await insertRecipe(testRecipe('汤'))
  const { invite, shareUrl } = await send()
  const image = await keepPhoto(SMALL.width)
  const pictured = (await getAllRecipes()).map(recipe => ({ ...recipe, image }))
  backEnd.fail('PUT *', { status: 403 })
  const sending = uploadMissingInviteImages(invite, pictured, new Set())
  await expect(sending).rejects.toThrow('INVITE_IMAGE_UPLOAD_FAILED_403')
  const pictures = await Promise.all(['鱼', '汤'].map(name => seen(shareUrl, invite, name, 'dish')))
  expect(pictures).toEqual(expect.arrayContaining([404, SMALL]))
  expect(await listDirectory(cacheDirectory() ?? '')).toEqual([])
})
