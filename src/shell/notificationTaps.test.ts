import { expect, it } from 'vitest'
import { createLocalNotificationRedirect } from './notificationTaps'

function createRedirect() {
  const happened: string[] = []
  const note = (what: string) => (address: string) => void happened.push(`${what} ${address}`)
  const redirect = createLocalNotificationRedirect(
    { push: note('push'), navigate: note('navigate'), dismissTo: note('dismissTo') },
    () => happened.push('forget'),
    callback => {
      happened.push('next frame')
      callback()
    },
  )
  return { redirect, happened }
}

it.each([
  [
    '/(modals)/PlanDetail?id=2025-01-06',
    ['dismissTo /(tabs)/plan', 'next frame', 'push /(modals)/PlanDetail?id=2025-01-06'],
  ],
  ['/(modals)/AddRecipe', ['navigate /(modals)/AddRecipe']],
  ['/(tabs)/plan', ['dismissTo /(tabs)/plan']],
  ['/recipe-pdf-export', ['push /recipe-pdf-export']],
  ['/(modals)/DishInviteResults?inviteId=abc', ['push /(modals)/DishInviteResults?inviteId=abc']],
])('a tap on %s opens it once', (url, opened) => {
  const { redirect, happened } = createRedirect()
  redirect({ id: 'reminder', data: { url } })
  redirect({ id: 'reminder', data: { url } })
  expect(happened).toEqual(['forget', ...opened])
})

it('ignores every other address and does not take its notification for handled', () => {
  const { redirect, happened } = createRedirect()
  const others = [
    '/(tabs)/record',
    'https://example.com/(tabs)/plan',
    '/(modals)/AddRecipe?editId=3',
    '/(modals)/DishInviteResults?inviteId=',
    '/(modals)/DishInviteResults?inviteId=abc&shareUrl=x',
    '/(modals)/DishInviteResults?inviteId=abc#x',
    7,
    undefined,
  ]
  for (const url of others) redirect({ id: 'odd', data: { url } })
  expect(happened).toEqual([])
  redirect({ id: 'odd', data: { url: '/(tabs)/plan' } })
  expect(happened).toEqual(['forget', 'dismissTo /(tabs)/plan'])
})
