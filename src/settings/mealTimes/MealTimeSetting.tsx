import { Pressable, StyleSheet } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { NameListSheet } from '../nameList/NameListSheet'
import { NameRow } from '../nameList/NameRow'
import { SettingItem } from '../SettingItem'
import { useSettingsSheet } from '../SettingsSheet'
import { trackSettingsEvent } from '../settingsEvents'
import { MealTimeField } from './MealTimeField'
import { type MealRow, useMealTimes } from './useMealTimes'

/** The meals that a day can have, in their order and with their times. */
export function MealTimeSetting() {
  const { t } = useLanguage()
  const sheet = useSettingsSheet()
  const meals = useMealTimes()
  const { rows, fields, isUnreadable } = meals
  // There is always a meal. A list that looked empty could be stored as it looks.
  const isUnread = rows.length === 0 && !isUnreadable

  function open() {
    trackSettingsEvent('settings_open_meal_settings')
    sheet.open()
  }

  const renderMeal = (row: MealRow) => (
    <NameRow
      row={row}
      isOff={!row.isOn}
      fields={fields}
      nameLabel={t('settings.enterMealTimeName')}
      fieldLabel={t('settings.editMealTimeName', row.name)}
      reorderLabel={t('settings.reorderMealTime', row.name)}
      start={
        <MealSwitch
          meal={row}
          disabled={fields.isAdding}
          onPress={() => meals.handleToggleMealTime(row.id)}
        />
      }
      onDelete={() => meals.handleDeleteMealTime(row.id)}
    >
      {fields.isEditing ? (
        <MealTimeField
          time={row.time}
          label={t('settings.reminderSelectTime', row.name)}
          disabled={fields.isAdding}
          onChange={time => meals.handleReminderTimeChange(row.id, time)}
        />
      ) : (
        <MealTime time={row.time} />
      )}
    </NameRow>
  )

  return (
    <>
      <SettingItem
        icon="restaurant-menu"
        title={t('settings.mealSettings')}
        subtitle={
          isUnreadable || isUnread
            ? undefined
            : t('settings.mealsSet', rows.filter(row => row.isOn).length, rows.length)
        }
        onPress={isUnread ? undefined : open}
      />
      <NameListSheet
        sheet={sheet}
        title={t('settings.mealSettings')}
        share={0.62}
        heading={t('settings.reminderMealTimes')}
        rows={rows}
        fields={fields}
        isUnreadable={isUnreadable}
        addLabel={t('settings.addMealTime')}
        nameLabel={t('settings.enterMealTimeName')}
        renderRow={renderMeal}
        onAdd={meals.handleAddMealTime}
        onToggleEditing={meals.handleToggleMealActions}
        onDragEnd={meals.handleMealDragEnd}
      />
    </>
  )
}

function MealTime({ time }: { time: string }) {
  const { textSecondary } = useThemeColors()
  return <ThemedText style={[styles.time, { color: textSecondary }]}>{time}</ThemedText>
}

interface MealSwitchProps {
  meal: MealRow
  disabled: boolean
  onPress: () => void
}

function MealSwitch({ meal, disabled, onPress }: MealSwitchProps) {
  const { primary, icon } = useThemeColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={meal.isOn}
      accessibilityLabel={meal.name}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.switch, (pressed || disabled) && styles.dimmed]}
    >
      <Icon
        name={meal.isOn ? 'check-box' : 'check-box-outline-blank'}
        size={24}
        color={meal.isOn ? primary : icon}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  time: { fontSize: 15, lineHeight: 21, fontVariant: ['tabular-nums'] },
  switch: { width: 40, height: 44, marginLeft: -8, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.5 },
})
