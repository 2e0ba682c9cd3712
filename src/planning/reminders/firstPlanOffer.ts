import { reportAction } from '../../backend/usageEvents'
import type { MealSetting } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translate } from '../../frame/texts'
import { storingFailure } from '../../frame/texts/failureText'
import { clock } from '../../platform/clock'
import { hasAppSettings, openAppSettings } from '../../platform/links'
import { storage } from '../../platform/storage'
import {
  type MealReminderPreferences,
  readMealReminderPreferences,
  writeMealReminderPreferences,
} from './mealReminderPreferences'
import { getMealReminderPermissionStatus, requestMealReminderPermission } from './mealReminders'

const STORAGE_KEY = 'meal_reminder_first_plan_offer_v1'

const firstPlanOfferCopy = {
  zh: {
    title: '要在开饭前提醒你吗？',
    body: '只提醒已有计划的餐次；如果下周完全没有安排，周日还会安静地提醒一次。',
    enable: '开启提醒',
    later: '暂不开启',
    permission: '请允许“Quorvel”发送用餐与计划提醒。',
    openSettings: '前往设置',
    cancel: '取消',
  },
  'zh-Hant': {
    title: '要在開飯前提醒你嗎？',
    body: '只提醒已有計劃的餐次；如果下週完全沒有安排，週日還會安靜地提醒一次。',
    enable: '開啟提醒',
    later: '暫不開啟',
    permission: '請允許「Quorvel」傳送用餐與計劃提醒。',
    openSettings: '前往設定',
    cancel: '取消',
  },
  en: {
    title: 'Remind you before mealtime?',
    body: 'Only planned meals will trigger a reminder. If next week is completely empty, you can also get one quiet planning reminder on Sunday.',
    enable: 'Enable reminders',
    later: 'Not now',
    permission: 'Allow Quorvel to send meal and planning reminders.',
    openSettings: 'Open Settings',
    cancel: 'Cancel',
  },
} satisfies Record<ResolvedLanguage, Record<string, string>>

/**
 * Offers reminders to someone who has just saved a first plan: at most once in the life of an installation,
 * whether the offer is shown then or not. True when it is shown; the answer isn't waited for.
 */
export async function offerRemindersAfterFirstPlan(
  language: ResolvedLanguage,
  mealSettings: MealSetting[],
): Promise<boolean> {
  try {
    if ((await storage.getItem(STORAGE_KEY)) !== null) return false
    await storage.setItem(STORAGE_KEY, new Date(clock.now()).toISOString())
  } catch {
    return false
  }
  const preferences = await readMealReminderPreferences(mealSettings)
  const wantsReminders = preferences.enabled || preferences.planGapEnabled
  if (wantsReminders && (await getMealReminderPermissionStatus()) !== 'undetermined') return false

  const copy = firstPlanOfferCopy[language]
  trackOffer('shown')
  showAlert(copy.title, copy.body, [
    { text: copy.later, style: 'cancel', onPress: () => trackOffer('declined') },
    { text: copy.enable, onPress: () => void enableReminders(preferences, language, mealSettings) },
  ])
  return true
}

/** The same for the screen that saved the plan and is closing now: the offer waits until it has gone. */
export function offerRemindersOnceClosed(
  language: ResolvedLanguage,
  mealSettings: MealSetting[],
  closingMs = 350,
): void {
  clock.after(closingMs, () => void offerRemindersAfterFirstPlan(language, mealSettings))
}

async function enableReminders(
  preferences: MealReminderPreferences,
  language: ResolvedLanguage,
  mealSettings: MealSetting[],
): Promise<void> {
  if (!(await requestMealReminderPermission())) {
    const copy = firstPlanOfferCopy[language]
    const settings = { text: copy.openSettings, onPress: () => void openAppSettings() }
    const cancel = { text: copy.cancel, style: 'cancel' as const }
    showAlert(copy.title, copy.permission, hasAppSettings ? [cancel, settings] : [])
    return
  }
  try {
    await writeMealReminderPreferences({ ...preferences, enabled: true, planGapEnabled: true }, mealSettings)
    trackOffer('enabled', { plan_gap_enabled: true })
  } catch (error) {
    const failure = storingFailure(error, 'recipes.saveFailed')
    showAlert(translate(language, 'common.error'), translate(language, failure))
  }
}

function trackOffer(outcome: 'shown' | 'declined' | 'enabled', params?: Record<string, boolean>): void {
  reportAction(`meal_reminder_first_plan_offer_${outcome}`, { source: 'first_plan', params })
}
