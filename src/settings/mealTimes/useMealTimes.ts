import { Keyboard } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import type { MealSetting } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { useAfterKeyboard } from '../../frame/controls/useCloseAfterKeyboard'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { storingFailure } from '../../frame/texts/failureText'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { type NamedRow, useNameFields } from '../nameList/useNameFields'
import { useSettingsMessages } from '../settingsMessages'
import { useReminderPreferences } from '../useReminderPreferences'
import { useShownAhead } from '../useShownAhead'
import { createMeal, hasRepeatedName, renameMeals, shownMealName } from './mealNames'

export interface MealRow extends NamedRow {
  isOn: boolean
  /** HH:MM, when the meal is reminded of. */
  time: string
}

/** The meals of a day, and everything that the settings do to them. */
export function useMealTimes() {
  const { t } = useLanguage()
  const { showSheetSuccess } = useSettingsMessages()
  const { mealSettings, saveMealSettings, failures } = useDatabase()
  const { preferences, persistReminderPreferences } = useReminderPreferences()
  const [meals, showWhile] = useShownAhead(mealSettings)
  const rows = meals.map((meal): MealRow => {
    const time = preferences.meals[meal.id]?.time ?? meal.time ?? '18:00'
    return { id: meal.id, name: shownMealName(meal, t), isOn: meal.enabled, time }
  })
  const fields = useNameFields(rows)
  const afterKeyboard = useAfterKeyboard()
  const adding = useOneAtATime()
  const renaming = useOneAtATime()

  const save = (changed: MealSetting[]) => showWhile(changed, () => saveMealSettings(changed))

  /** Answers whether the meals were stored. */
  const saveOrTell = (changed: MealSetting[]) =>
    save(changed).then(
      () => true,
      error => {
        showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
        return false
      },
    )

  const withChanged = (mealId: string, change: (meal: MealSetting) => Partial<MealSetting>) =>
    meals.map(meal => (meal.id === mealId ? { ...meal, ...change(meal) } : meal))

  async function handleAddMealTime() {
    const name = fields.readNewName()
    if (!name) return fields.stopAdding()
    Keyboard.dismiss()
    const meal = createMeal(name, meals, t)
    if (!meal) return showAlert(t('common.notice'), t('settings.mealTimeExists'))
    // The reminder of a deleted meal is kept. Both have to name one time.
    const time = preferences.meals[meal.id]?.time ?? meal.time
    if (!(await saveOrTell([...meals, { ...meal, time }]))) return
    fields.stopAdding()
    showSheetSuccess(t('common.success'), t('settings.mealTimeAdded'))
  }

  async function deleteMealTime(mealId: string) {
    const name = rows.find(row => row.id === mealId)?.name ?? ''
    const message = t('settings.deleteMealTimeConfirm', name)
    if (!(await askBeforeLoss(t, t('settings.deleteMealTime'), message))) return
    await saveOrTell(meals.filter(meal => meal.id !== mealId))
  }

  async function handleToggleMealActions() {
    Keyboard.dismiss()
    if (!fields.isEditing) return fields.startEditing()
    fields.stopAdding()
    const names = fields.readNames()
    if (names.includes('')) return showAlert(t('common.notice'), t('settings.enterMealTimeName'))
    if (fields.isChanged) {
      if (hasRepeatedName(names)) return showAlert(t('common.notice'), t('settings.mealTimeNameExists'))
      if (!(await saveOrTell(renameMeals(names, meals, t)))) return
    }
    fields.stopEditing()
  }

  return {
    rows,
    fields,
    isUnreadable: !!failures.mealSettings,
    handleAddMealTime: () => adding.run(handleAddMealTime),
    handleDeleteMealTime: (mealId: string) => afterKeyboard(() => void deleteMealTime(mealId)),
    handleToggleMealActions: () => renaming.run(handleToggleMealActions),
    handleToggleMealTime: (mealId: string) =>
      void saveOrTell(withChanged(mealId, ({ enabled }) => ({ enabled: !enabled }))),
    handleMealDragEnd({ data }: { data: MealRow[] }) {
      void saveOrTell(data.flatMap(({ id }) => meals.filter(meal => meal.id === id)))
    },
    /** Answers whether the time was stored. */
    handleReminderTimeChange(mealId: string, time: string) {
      const reminder = { enabled: true, ...preferences.meals[mealId], time }
      const changed = { ...preferences, meals: { ...preferences.meals, [mealId]: reminder } }
      return persistReminderPreferences(changed, () => save(withChanged(mealId, () => ({ time }))))
    },
  }
}
