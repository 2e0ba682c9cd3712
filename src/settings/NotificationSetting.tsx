/*
 * Switches three kinds of notifications: finished imports, meals ahead and gaps in the plan.
 * Turning one on asks for permission first and stores nothing if it is refused; turning one off
 * needs no permission. The hook useReminderPermission holds the permission for all three, reads it
 * again when the screen or the app comes to the front, and explains a refusal. What it knows
 * decides whether the switches can be used and whether a notice appears under them.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { showAlert } from '../frame/alerts'
import { ChoiceChip } from '../frame/controls/ChoiceChip'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import type { TextKey } from '../frame/texts'
import { storingFailure } from '../frame/texts/failureText'
import { useThemeColors } from '../frame/theme/useThemeColors'
import {
  requestRecipeImportNotificationPermission,
  useRecipeImportNotificationPreferences,
  writeRecipeImportNotificationPreferences,
} from '../import/importNotifications'
import { MEAL_REMINDER_LEAD_OPTIONS } from '../planning/reminders/mealReminderPreferences'
import {
  getMealReminderPermissionStatus,
  requestMealReminderPermission,
} from '../planning/reminders/mealReminders'
import { subscribeAppActive } from '../platform/appState'
import { hasAppSettings, openAppSettings } from '../platform/links'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { SheetRows } from './SheetRows'
import { SwitchRow } from './SwitchRow'
import { trackSettingsEvent } from './settingsEvents'
import { useReminderPreferences } from './useReminderPreferences'

/** What the app may call the user for. */
export function NotificationSetting() {
  const { t, resolvedLanguage } = useLanguage()
  const sheet = useSettingsSheet()
  // Import notifications have a store of their own, apart from the two reminders, which share one
  // set of preferences.
  const tellsOfImports = useRecipeImportNotificationPreferences().enabled
  const { preferences, persistReminderPreferences } = useReminderPreferences()
  const { permission, askPermission } = useReminderPermission()
  const { enabled, planGapEnabled, leadMinutes } = preferences
  // Used for the count on the line and for the notice in the sheet, so a new kind of notification
  // belongs in this list, too.
  const switches = [tellsOfImports, enabled, planGapEnabled]
  // Where notifications don't exist, all three switches are disabled. A permission that is merely
  // denied leaves them usable, so that touching one can ask again.
  const isUnsupported = permission === 'unsupported'

  async function handleToggleRecipeImportNotifications(on: boolean) {
    // This request needs the language, so it replaces the default one that askPermission uses for
    // the two reminders.
    const ask = () => requestRecipeImportNotificationPermission(resolvedLanguage)
    if (on && !(await askPermission('settings.recipeImportNotificationPermissionBody', ask))) return
    try {
      await writeRecipeImportNotificationPreferences({ enabled: on })
      // Reached only after the write has succeeded. Turning the switch off sends no event.
      if (on) trackSettingsEvent('settings_enable_recipe_import_notifications')
    } catch (error) {
      showAlert(t('common.error'), t(storingFailure(error, 'settings.recipeImportNotificationSaveFailed')))
    }
  }

  async function handleToggleMealReminders(on: boolean) {
    if (on && !(await askPermission('settings.reminderPermissionBody'))) return
    // The whole set is stored each time, so the fields that don't change are carried over. The
    // result tells whether storing worked, and without that no event is sent.
    const isStored = await persistReminderPreferences({ ...preferences, enabled: on })
    if (on && isStored) trackSettingsEvent('settings_enable_meal_reminders', { lead_minutes: leadMinutes })
  }

  async function handleTogglePlanGapReminders(on: boolean) {
    // The same request as for meal reminders, with a different reason shown if it is refused.
    if (on && !(await askPermission('settings.planGapReminderPermissionBody'))) return
    const isStored = await persistReminderPreferences({ ...preferences, planGapEnabled: on })
    if (on && isStored) trackSettingsEvent('settings_enable_plan_gap_reminders')
  }

  // Asks for no permission, because the row with the lead times is drawn only while meal reminders
  // are on.
  const handleReminderLeadChange = (minutes: number) =>
    persistReminderPreferences({ ...preferences, leadMinutes: minutes })

  // The notice needs both a refusal and a switch that is on. If everything is off, a denied
  // permission bothers nobody and nothing is shown.
  return (
    <>
      <SettingItem
        icon="notifications-active"
        title={t('settings.notificationSettings')}
        subtitle={t('settings.notificationsEnabled', switches.filter(on => on).length, switches.length)}
        onPress={() => {
          // Sent when the line is touched, before the sheet opens.
          trackSettingsEvent('settings_open_notification_settings')
          sheet.open()
        }}
      />
      <SettingsSheet sheet={sheet} title={t('settings.notificationSettings')} share={0.62}>
        <SheetRows>
          <SwitchRow
            title={t('settings.recipeImportNotification')}
            description={t('settings.recipeImportNotificationDesc')}
            value={tellsOfImports}
            disabled={isUnsupported}
            onValueChange={handleToggleRecipeImportNotifications}
          />
          <SwitchRow
            title={t('settings.mealReminder')}
            description={
              enabled
                ? `${t('settings.reminderPlannedOnlyShort')} · ${t('settings.reminderMinutesBeforeShort', leadMinutes)}`
                : t('settings.reminderAutoDescription')
            }
            value={enabled}
            disabled={isUnsupported}
            onValueChange={handleToggleMealReminders}
          />
          {enabled && <LeadTimeRow leadMinutes={leadMinutes} onChange={handleReminderLeadChange} />}
          <SwitchRow
            title={t('settings.planGapReminder')}
            description={t('settings.planGapReminderDescription')}
            value={planGapEnabled}
            disabled={isUnsupported}
            onValueChange={handleTogglePlanGapReminders}
          />
        </SheetRows>
        {permission === 'denied' && switches.includes(true) && <PermissionNotice />}
      </SettingsSheet>
    </>
  )
}

/** Whether notifications reach the user, who may change that in the system settings at any time. */
function useReminderPermission() {
  const { t } = useLanguage()
  // Starts as 'undetermined', which neither disables the switches nor shows the notice until the
  // first reading has come back.
  const [permission, setPermission] =
    useState<Awaited<ReturnType<typeof getMealReminderPermissionStatus>>>('undetermined')

  // Runs each time the screen gains focus. The empty dependency list keeps the callback the same,
  // as otherwise every drawing would end the watching and start it again.
  useFocusEffect(
    useCallback(() => {
      // A reading may come back after the screen has lost focus. This flag makes sure that such a
      // late answer is dropped.
      let isCurrent = true
      async function read() {
        const status = await getMealReminderPermissionStatus()
        if (isCurrent) setPermission(status)
      }
      void read()
      // Covers the trip to the system settings and back: the screen keeps its focus meanwhile, so
      // only the app's becoming active tells that the permission may have changed.
      const stopWatching = subscribeAppActive(active => {
        if (active) void read()
      })
      // Runs when focus is lost or the screen goes away, and leaves neither a reading nor a
      // watcher behind.
      return () => {
        isCurrent = false
        stopWatching()
      }
    }, []),
  )

  // Resolves to true if notifications may be sent. If not, it has already told the user why, so
  // the caller just stops.
  async function askPermission(reason: TextKey, ask = requestMealReminderPermission): Promise<boolean> {
    const isGranted = await ask()
    // Set from the answer itself, so the notice appears or goes without waiting for the next
    // reading.
    setPermission(isGranted ? 'granted' : 'denied')
    if (isGranted) return true
    const cancel = { text: t('common.cancel'), style: 'cancel' as const }
    const settings = { text: t('settings.openSystemSettings'), onPress: () => void openAppSettings() }
    // The two buttons come only where the app can open its system settings. Elsewhere the alert
    // gets an empty list.
    showAlert(t('settings.reminderPermissionTitle'), t(reason), hasAppSettings ? [cancel, settings] : [])
    return false
  }

  return { permission, askPermission }
}

interface LeadTimeRowProps {
  leadMinutes: number
  onChange: (minutes: number) => void
}

/**
 * Offers the lead times as a group of chips of which one is chosen. A stored value of 30 marks the
 * chip labelled 30; a value that isn't among the options would mark none. The bare number suffices
 * for the eye, while a screen reader gets it with its unit.
 */
function LeadTimeRow({ leadMinutes, onChange }: LeadTimeRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={[styles.leadTime, { borderColor: colors.border }]}>
      <ThemedText style={[styles.label, { color: colors.textSecondary }]}>
        {t('settings.reminderLeadTime')}
      </ThemedText>
      <View role="radiogroup" style={styles.choices}>
        {MEAL_REMINDER_LEAD_OPTIONS.map(minutes => (
          <ChoiceChip
            key={minutes}
            role="radio"
            label={String(minutes)}
            accessibilityLabel={t('settings.reminderMinutes', minutes)}
            isChosen={minutes === leadMinutes}
            onPress={() => onChange(minutes)}
          />
        ))}
      </View>
    </View>
  )
}

/** Reminders are wanted and can't come. */
function PermissionNotice() {
  // Without system settings to open, the notice is plain text: it has no button role, takes no
  // touch and leaves out the second line.
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Pressable
      role={hasAppSettings ? 'button' : undefined}
      disabled={!hasAppSettings}
      onPress={() => void openAppSettings()}
      style={({ pressed }) => [
        styles.notice,
        { backgroundColor: colors.dangerSoft },
        pressed && styles.pressed,
      ]}
    >
      <ThemedText style={[styles.noticeText, { color: colors.text }]}>
        {t('settings.reminderPermissionNeeded')}
      </ThemedText>
      {hasAppSettings && (
        <ThemedText style={[styles.noticeText, styles.strong, { color: colors.primary }]}>
          {t('settings.openSystemSettings')}
        </ThemedText>
      )}
    </Pressable>
  )
}

/**
 * The margin at the left sets the row with the lead times in, together with its border, as
 * belonging to the switch above. On a narrow screen the chips wrap below their label.
 */
const styles = StyleSheet.create({
  leadTime: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginLeft: 14,
    paddingRight: 14,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: { fontSize: 13, lineHeight: 18 },
  choices: { flexDirection: 'row', gap: 8 },
  notice: { gap: 4, marginTop: 12, padding: 14, borderRadius: 14 },
  noticeText: { fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '600' },
  pressed: { opacity: 0.75 },
})
