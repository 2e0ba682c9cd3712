import { beforeEach, expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { formatLocalPlanDate } from '../../domain/planDates'
import type { Plan } from '../../domain/records'
import { type AlertRequest, takeOverAlerts } from '../../frame/alerts'
import { clock } from '../../platform/clock'
import { scheduleNotification } from '../../platform/notifications'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { offerRemindersAfterFirstPlan } from './firstPlanOffer'
import {
  normalizeMealReminderPreferences,
  readMealReminderPreferences,
  subscribeMealReminderPreferences,
  writeMealReminderPreferences,
} from './mealReminderPreferences'
import { syncMealReminders } from './mealReminders'

const supper = { id: 'supper', name: '夜宵', enabled: true }
const mealSettings = [...DEFAULT_MEAL_SETTINGS, supper]

/** Lunch and dinner on each of the days so far from today. */
function planDays(...days: number[]): Plan[] {
  const recipes = [{ id: 1, name: '汤', category: '' }]
  return days.map(day => {
    const today = new Date(clock.now())
    const date = formatLocalPlanDate(new Date(today.getFullYear(), today.getMonth(), today.getDate() + day))
    const mealPlans = { lunch: { id: 'lunch', recipes }, dinner: { id: 'dinner', recipes } }
    return { id: date, date, weekday: '', mealPlans }
  })
}

const planned = () => [...phone.notifications.values()]
const mealsOnly = normalizeMealReminderPreferences({ planGapEnabled: false })

beforeEach(() => {
  takeNewPhone()
  phone.permission = 'granted'
})

test('each sync plans anew and leaves the notifications of other features alone', async () => {
  const other = { title: 'PDF', body: '', data: { kind: 'pdf' }, channelId: 'pdf', at: new Date(clock.now()) }
  await scheduleNotification(other)
  const sync = (plans: Plan[], preferences = mealsOnly) =>
    syncMealReminders(plans, mealSettings, preferences, 'zh')

  // A burst: what the last call says is what holds.
  const results = await Promise.all([sync(planDays(2, 3, 4)), sync([]), sync(planDays(5))])
  expect(results.map(result => result.scheduledCount)).toEqual([6, 0, 2])
  expect(planned()).toHaveLength(3)

  const later = { ...mealsOnly, leadMinutes: 15, meals: { lunch: { enabled: true, time: '13:00' } } }
  await sync(planDays(5), later)
  expect(planned()[1]?.at?.toTimeString()).toMatch(/^12:45/)

  phone.permission = 'denied'
  expect(await sync(planDays(5))).toEqual({ scheduledCount: 0, permissionGranted: false })
  expect(planned()).toEqual([other])
  const off = { ...mealsOnly, enabled: false }
  expect(await sync(planDays(5), off)).toEqual({ scheduledCount: 0, permissionGranted: true })
})

test('a failed sync holds up none behind it', async () => {
  const broken = [{ ...planDays(2)[0], mealPlans: null }] as unknown as Plan[]
  const failing = syncMealReminders(broken, mealSettings, mealsOnly, 'zh')
  const next = syncMealReminders(planDays(2), mealSettings, mealsOnly, 'zh')
  await expect(failing).rejects.toThrow()
  expect(await next).toMatchObject({ scheduledCount: 2 })
})

test('preferences come out complete, whatever was stored', async () => {
  const stored = {
    enabled: 'true',
    leadMinutes: '30',
    meals: { breakfast: { enabled: false, time: '8:00' }, brunch: { time: '9:30' }, lunch: null },
  }
  phone.values.set('meal_reminder_preferences_v1', JSON.stringify(stored))
  expect(await readMealReminderPreferences(mealSettings)).toEqual({
    enabled: false,
    planGapEnabled: true,
    leadMinutes: 30,
    meals: {
      breakfast: { enabled: false, time: '08:00' },
      brunch: { enabled: true, time: '08:00' },
      lunch: { enabled: true, time: '12:00' },
      dinner: { enabled: true, time: '18:30' },
      supper: { enabled: true, time: '20:00' },
    },
  })
  phone.values.set('meal_reminder_preferences_v1', '{')
  expect(await readMealReminderPreferences()).toMatchObject({ enabled: true, leadMinutes: 30 })
})

/** Lets the given answers be pressed, one alert after the other, and gives what the alerts said. */
function answerAlerts(...answers: string[]): AlertRequest[] {
  const shown: AlertRequest[] = []
  takeOverAlerts(request => {
    shown.push(request)
    const answer = answers.shift()
    request.buttons.find(button => button.text === answer)?.onPress?.()
  })
  return shown
}

test('reminders are offered once, after the first plan', async () => {
  phone.permission = 'undetermined'
  const alerts = answerAlerts('Enable reminders')
  const written = new Promise(subscribeMealReminderPreferences)
  expect(await offerRemindersAfterFirstPlan('en', mealSettings)).toBe(true)
  expect(await written).toMatchObject({ enabled: true, planGapEnabled: true })
  expect(phone.permission).toBe('granted')

  phone.permission = 'undetermined'
  expect(await offerRemindersAfterFirstPlan('en', mealSettings)).toBe(false)
  expect(alerts).toHaveLength(1)
})

test('an offer that has nothing to ask is used up all the same', async () => {
  const alerts = answerAlerts()
  expect(await offerRemindersAfterFirstPlan('zh', mealSettings)).toBe(false)
  await writeMealReminderPreferences({ ...mealsOnly, enabled: false })
  expect(await offerRemindersAfterFirstPlan('zh', mealSettings)).toBe(false)
  expect(alerts).toEqual([])
})

test('a refused permission can be changed in the system settings', async () => {
  phone.permission = 'undetermined'
  phone.permissionAnswer = 'denied'
  const alerts = answerAlerts('开启提醒', '前往设置')
  await offerRemindersAfterFirstPlan('zh', mealSettings)
  await expect.poll(() => phone.openedAddresses).toEqual(['app-settings:'])
  expect(alerts.map(alert => alert.message)).toContain('请允许“Quorvel”发送用餐与计划提醒。')
})
