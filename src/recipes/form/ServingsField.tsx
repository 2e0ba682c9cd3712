/*
 * A servings input between a minus and a plus button. The form stores servings as text, so what is
 * typed goes to onChange unchanged, and the rules for stepping such a text are left to
 * canStepServingsText and stepServingsText. Both buttons ask the first before the second is used.
 */
import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { FormField, useFieldBox } from '../../frame/controls/FormField'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { canStepServingsText, stepServingsText } from './servingsText'
import type { ChangeForm } from './useRecipeForm'

/** What the amounts of the recipe are for. */
export function ServingsField({ servings, onChange }: { servings: string; onChange: ChangeForm }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox()
  // Uses the same test as the button's disabled state, so the sign loses its primary colour
  // exactly when it can't be pressed.
  const signColor = (by: 1 | -1) => (canStepServingsText(servings, by) ? colors.primary : colors.icon)
  // Works on the form's current text and tests it again, because the buttons were enabled by the
  // text of the last render. If a second quick press finds that no further step is possible, the
  // text is handed back as it was.
  const step = (by: 1 | -1) =>
    onChange(current => ({
      servings: canStepServingsText(current.servings, by)
        ? stepServingsText(current.servings, by)
        : current.servings,
    }))
  return (
    <FormField title={t('recipes.servingsOptional')}>
      <View style={[box, styles.box]}>
        <IconButton
          icon="remove"
          label={t('recipes.decreaseServings')}
          color={signColor(-1)}
          disabled={!canStepServingsText(servings, -1)}
          onPress={() => step(-1)}
          style={styles.step}
        />
        <AppTextInput
          value={servings}
          onChangeText={text => onChange({ servings: text })}
          keyboardType="decimal-pad"
          placeholder={t('recipes.servingsPlaceholder')}
          placeholderTextColor={colors.textMuted}
          accessibilityLabel={t('recipes.servingsOptional')}
          style={[styles.input, { color: colors.text }]}
        />
        <ThemedText style={[styles.unit, { color: colors.textSecondary }]}>
          {t('recipes.servingsUnit', servings)}
        </ThemedText>
        <IconButton
          icon="add"
          label={t('recipes.increaseServings')}
          color={signColor(1)}
          disabled={!canStepServingsText(servings, 1)}
          onPress={() => step(1)}
          style={styles.step}
        />
      </View>
    </FormField>
  )
}

/**
 * The input takes the width that the two 40-wide buttons and the unit leave over.
 */
const styles = StyleSheet.create({
  box: { height: 46, flexDirection: 'row', alignItems: 'center' },
  step: { width: 40 },
  input: { flex: 1, minWidth: 0, fontSize: 15, textAlign: 'center' },
  unit: { fontSize: 12, lineHeight: 17 },
})
