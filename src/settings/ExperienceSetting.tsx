/*
 * Gathers four on-off preferences in one sheet and shows on its settings line how many are on. The
 * values come from the hooks of the modules that own them, and each handler writes through the
 * matching function, so nothing is copied into local state. The first three writes drop a failure
 * silently, while the one for calories reports it.
 */
import { useAiEntryEnabled, writeAiEntryEnabled } from '../frame/aiEntryPreference'
import { showAlert } from '../frame/alerts'
import { useHapticsEnabled, writeHapticsEnabled } from '../frame/haptics'
import { useLanguage } from '../frame/LanguageProvider'
import {
  useRecipeCaloriesEnabled,
  useRecipeStepIngredientHighlightEnabled,
  writeRecipeCaloriesEnabled,
  writeRecipeStepIngredientHighlightEnabled,
} from '../frame/recipe/displayPreferences'
import { storingFailure } from '../frame/texts/failureText'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { SheetRows } from './SheetRows'
import { SwitchRow } from './SwitchRow'
import { trackSettingsEvent } from './settingsEvents'

/** What other screens offer besides the recipes and plans themselves. */
export function ExperienceSetting() {
  const { t } = useLanguage()
  const sheet = useSettingsSheet()
  // The switches and the count on the line are drawn from these same four values, so they can't
  // disagree.
  const haptics = useHapticsEnabled()
  const aiEntry = useAiEntryEnabled()
  const stepIngredientHighlight = useRecipeStepIngredientHighlightEnabled()
  const recipeCalories = useRecipeCaloriesEnabled()
  // Used for counting alone, so the order doesn't matter, but a new switch has to be added here as
  // well as in the sheet. With three of the four on, the subtitle gets 3 and 4.
  const switches = [haptics, aiEntry, stepIngredientHighlight, recipeCalories]

  // A choice that could not be stored still holds until the app ends.
  function handleHapticsChange(enabled: boolean) {
    // Sent before the write and without regard to its result, so the event tells what the user
    // chose, not what was stored.
    trackSettingsEvent('settings_change_haptics', { enabled })
    // The write isn't awaited, and without the empty catch a failure would surface as an unhandled
    // rejection.
    writeHapticsEnabled(enabled).catch(() => {})
  }
  function handleAiEntryChange(enabled: boolean) {
    trackSettingsEvent('settings_change_ai_entry', { enabled })
    writeAiEntryEnabled(enabled).catch(() => {})
  }
  function handleStepIngredientHighlightChange(enabled: boolean) {
    trackSettingsEvent('settings_change_step_ingredient_highlight', { enabled })
    writeRecipeStepIngredientHighlightEnabled(enabled).catch(() => {})
  }
  // Except for this one, which then goes back.
  function handleRecipeCaloriesChange(enabled: boolean) {
    // The user has to be told here: the switch jumps back after a failure, which without a word
    // would look as if the touch had been ignored. The error itself helps to choose the text, and
    // the key passed along is specific to saving recipes.
    writeRecipeCaloriesEnabled(enabled).catch(error => {
      showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
    })
  }

  // The event for opening is sent from the line's touch, not from the sheet, so it is tied to the
  // user's own action.
  return (
    <>
      <SettingItem
        icon="tune"
        title={t('settings.experienceSettings')}
        subtitle={t('settings.experienceSettingsSummary', switches.filter(on => on).length, switches.length)}
        onPress={() => {
          trackSettingsEvent('settings_open_experience_settings')
          sheet.open()
        }}
      />
      <SettingsSheet sheet={sheet} title={t('settings.experienceSettings')} share={0.56}>
        <SheetRows>
          <SwitchRow
            title={t('settings.hapticFeedback')}
            description={t('settings.hapticFeedbackDesc')}
            value={haptics}
            onValueChange={handleHapticsChange}
          />
          <SwitchRow
            title={t('settings.aiEntry')}
            description={t('settings.aiEntryDesc')}
            value={aiEntry}
            onValueChange={handleAiEntryChange}
          />
          <SwitchRow
            title={t('settings.recipeStepIngredientHighlight')}
            description={t('settings.recipeStepIngredientHighlightDesc')}
            value={stepIngredientHighlight}
            onValueChange={handleStepIngredientHighlightChange}
          />
          <SwitchRow
            title={t('settings.recipeCalories')}
            description={t('settings.recipeCaloriesDesc')}
            value={recipeCalories}
            onValueChange={handleRecipeCaloriesChange}
          />
        </SheetRows>
      </SettingsSheet>
    </>
  )
}
