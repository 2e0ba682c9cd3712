/*
 * Shows one row for each entry of NUTRITION_FIELDS and writes typed values back to the form. A
 * field has two keys: key finds its text in nutritionValues, and sourceKey finds where that text
 * came from in nutritionSources. Typing changes both in a single onChange, built from the form's
 * current values, so the other fields' entries are carried over and a value doesn't part from its
 * source.
 */
import { useRef } from 'react'
import { Pressable, StyleSheet, type TextInput, View } from 'react-native'
import { NUTRITION_FIELDS, type NutritionField } from '../../domain/nutrition'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Card } from '../../frame/controls/Card'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipeFormValues } from './formValues'
import type { ChangeForm } from './useRecipeForm'

/**
 * Values are texts and are stored just as typed. Typing "250" sets the source to 'manual'; an
 * empty text or one of spaces only sets it to undefined, so a cleared field no longer counts as
 * the user's own.
 */
interface NutritionCardProps extends Pick<RecipeFormValues, 'nutritionValues' | 'nutritionSources'> {
  onChange: ChangeForm
}

/** The totals of the whole recipe. What is typed here counts as the user's own value. */
export function NutritionCard({ nutritionValues, nutritionSources, onChange }: NutritionCardProps) {
  return (
    <Card style={styles.card}>
      {NUTRITION_FIELDS.map((field, index) => (
        <NutritionRow
          key={field.key}
          field={field}
          isFirst={index === 0}
          value={nutritionValues[field.key]}
          isEstimated={nutritionSources[field.sourceKey] === 'estimated'}
          onType={text =>
            onChange(current => ({
              nutritionValues: { ...current.nutritionValues, [field.key]: text },
              nutritionSources: {
                ...current.nutritionSources,
                [field.sourceKey]: text.trim() ? 'manual' : undefined,
              },
            }))
          }
        />
      ))}
    </Card>
  )
}

interface NutritionRowProps {
  field: NutritionField
  /**
   * The first row goes without the dividing line above it.
   */
  isFirst: boolean
  value: string
  /**
   * Puts "≈" before the label and gives a screen reader a hint. Any typing replaces the
   * 'estimated' source, so the mark goes with the first edit.
   */
  isEstimated: boolean
  onType: (text: string) => void
}

function NutritionRow({ field, isFirst, value, isEstimated, onType }: NutritionRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // A press on the label or the unit focuses the input through this ref. The row itself is kept
  // out of accessibility and tab order, so that the input, which carries the label, is the one
  // stop.
  const input = useRef<TextInput>(null)
  const label = t(field.labelKey)
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => input.current?.focus()}
      style={[styles.row, !isFirst && [styles.divider, { borderColor: colors.border }]]}
    >
      <ThemedText style={[styles.label, { color: colors.text }]}>
        {isEstimated ? `≈ ${label}` : label}
      </ThemedText>
      <View style={styles.amount}>
        <AppTextInput
          ref={input}
          value={value}
          onChangeText={onType}
          keyboardType="decimal-pad"
          placeholder={t('recipes.caloriesPlaceholder')}
          placeholderTextColor={colors.textMuted}
          accessibilityLabel={label}
          accessibilityHint={isEstimated ? t('recipes.caloriesEstimated') : undefined}
          testID={field.testID}
          style={[styles.input, { color: colors.text }]}
        />
        <ThemedText style={[styles.unit, { color: colors.textMuted }]}>{field.unit}</ThemedText>
      </View>
    </Pressable>
  )
}

/**
 * Input and unit have fixed widths, so numbers and units line up in columns from row to row,
 * whatever the length of the label.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 4 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  label: { flex: 1, fontSize: 15, lineHeight: 21 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: { width: 120, fontSize: 15, textAlign: 'right' },
  unit: { width: 30, fontSize: 13, lineHeight: 18 },
})
