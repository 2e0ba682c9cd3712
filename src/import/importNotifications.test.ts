import { beforeEach, expect, test, vi } from 'vitest'
import { phone, takeNewPhone } from '../platform/testPhone.node'
import {
  getRecipeImportRemoteNotificationRequest,
  notifyRecipeImportCompleted,
  readRecipeImportNotificationPreferences,
  writeRecipeImportNotificationPreferences,
} from './importNotifications'

const TOKEN = 'ExponentPushToken[abc]'
const SOUP = [{ name: ' 番茄汤 ' }]

beforeEach(async () => {
  takeNewPhone()
  vi.stubEnv('EXPO_PUBLIC_PUSH_PROJECT_ID', 'kitchen')
  await writeRecipeImportNotificationPreferences({ enabled: true })
  phone.active = false
})

test.each([
  [null, true],
  ['{}', true],
  ['not JSON', true],
  ['{"enabled":true}', true],
  ['{"enabled":false}', false],
  ['{"enabled":"true"}', false],
])('with %s stored, the user is told of finished imports: %s', async (stored, enabled) => {
  if (stored === null) phone.values.clear()
  else phone.values.set('recipe_import_notification_preferences_v1', stored)
  expect(await readRecipeImportNotificationPreferences()).toEqual({ enabled })
})

test('the first import asks whether it may notify, and the back end gets the phone’s address', async () => {
  phone.pushToken = ` ${TOKEN} `
  const request = await getRecipeImportRemoteNotificationRequest('en', 'b'.repeat(200))
  expect(request).toEqual({
    expo_push_token: TOKEN,
    language: 'en',
    batch_id: 'b'.repeat(128),
    url: '/(modals)/AddRecipe',
  })
  phone.pushToken = 'ExponentPushToken[new]'
  expect((await getRecipeImportRemoteNotificationRequest('en', '1'))?.expo_push_token).toBe(TOKEN)
})

test.each<[string, () => unknown]>([
  ['on an emulator', () => phone.values.set('recipe_import_expo_push_token_v1', TOKEN)],
  [
    'against the user’s will',
    () => {
      phone.pushToken = TOKEN
      phone.permissionAnswer = 'denied'
    },
  ],
  ['with an address of another kind', () => (phone.pushToken = 'abc')],
  [
    'when the user switched it off',
    () => {
      phone.pushToken = TOKEN
      return writeRecipeImportNotificationPreferences({ enabled: false })
    },
  ],
])('the back end is not asked to notify %s', async (_, prepare) => {
  await prepare()
  expect(await getRecipeImportRemoteNotificationRequest('zh', '1')).toBeNull()
})

test('the phone itself tells who has left the app, and nobody else', async () => {
  const notify = (state?: string) => notifyRecipeImportCompleted(SOUP, 'zh-Hant', '12', state)
  expect(await notify()).toBe(false)
  phone.permission = 'granted'
  expect(await notify('active')).toBe(false)
  expect(await notify()).toBe(true)
  expect([...phone.notifications.values()]).toEqual([
    {
      title: '食譜辨識完成',
      body: '「番茄汤」已辨識完成，打開查看結果。',
      channelId: 'recipe-imports',
      data: {
        kind: 'recipe_import_completed',
        url: '/(modals)/AddRecipe',
        batchId: '12',
        recipeCount: 1,
      },
    },
  ])
  phone.active = true
  expect(await notify()).toBe(false)
  expect(await notify('background')).toBe(true)
  await writeRecipeImportNotificationPreferences({ enabled: false })
  expect(await notify('background')).toBe(false)
})
