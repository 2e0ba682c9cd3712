import { expect, test } from 'vitest'
import { insertPlan } from '../src/data/planRows'
import { buildPlanWithRecipe, formatLocalPlanDate } from '../src/domain/planDates'
import { openApp } from './app'

test('reminders follow the plans, and come back with the permission', async () => {
  const now = new Date()
  const tomorrow = formatLocalPlanDate(new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1))
  const recipe = { id: 1, name: '番茄炒蛋', category: '' }
  await insertPlan(buildPlanWithRecipe({ date: tomorrow, mealId: 'dinner', recipe }).plan)
  const { page } = await openApp({ language: 'en', path: `/PlanDetail?id=${tomorrow}` })

  const planned = () =>
    page.evaluate(() => {
      const notifications: { title: string; body: string }[] = JSON.parse(localStorage.planned_notifications)
      return notifications.map(({ title, body }) => `${title} / ${body}`)
    })
  const dinner = 'dinner in 30 minutes / Tonight: 番茄炒蛋'
  await expect.poll(planned).toContain(dinner)

  // While the user is in the system settings, anything may happen.
  await page.evaluate(() => {
    localStorage.planned_notifications = '[]'
    document.dispatchEvent(new Event('visibilitychange'))
  })
  await expect.poll(planned).toContain(dinner)

  await page.getByRole('button', { name: 'Delete Plan' }).click()
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect.poll(planned).not.toContain(dinner)
})
