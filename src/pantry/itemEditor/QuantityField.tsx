import { useContext, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { unitText } from '../foodLabels'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import { chooseUnit, QUANTITY_UNITS, shownAmount, stepQuantity, typeAmount } from './pantryItemForm'
import type { PantryItemEditorState } from './usePantryItemEditor'

/** How much of the food there is: a number to type or to count up and down, and its unit. */
export function QuantityField({ form, isSaving, change }: PantryItemEditorState) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  const { Input } = useContext(PantrySheetContext)
  const [isChoosingUnit, setIsChoosingUnit] = useState(false)
  const unitLabel = unitText(form.unit, shownAmount(form), t)

  return (
    <>
      <View style={styles.row}>
        <StepButton step={-1} {...{ form, isSaving, change }} />
        <Input
          testID="pantry-detail-quantity"
          value={shownAmount(form)}
          onChangeText={typed => change(current => typeAmount(current, typed))}
          editable={!isSaving}
          keyboardType="decimal-pad"
          returnKeyType="done"
          selectTextOnFocus
          maxLength={60}
          placeholder="1"
          placeholderTextColor={colors.textMuted}
          accessibilityLabel={t('pantryDetail.quantity')}
          style={[box, styles.amount, { color: colors.text }]}
        />
        <StepButton step={1} {...{ form, isSaving, change }} />
        <Pressable
          testID="pantry-quantity-unit"
          role="button"
          accessibilityLabel={`${t('pantryDetail.unit')} ${unitLabel}`}
          aria-expanded={isChoosingUnit}
          disabled={isSaving}
          onPress={() => setIsChoosingUnit(!isChoosingUnit)}
          style={({ pressed }) => [box, styles.unit, pressed && styles.pressed]}
        >
          <ThemedText numberOfLines={1} style={[styles.unitText, { color: colors.text }]}>
            {unitLabel}
          </ThemedText>
          <Icon name={isChoosingUnit ? 'arrow-drop-up' : 'arrow-drop-down'} size={22} color={colors.icon} />
        </Pressable>
      </View>
      {isChoosingUnit && (
        <UnitChips
          chosen={form.unit}
          disabled={isSaving}
          onChoose={unit => {
            change(current => chooseUnit(current, unit))
            setIsChoosingUnit(false)
          }}
        />
      )}
    </>
  )
}

type Quantity = Pick<PantryItemEditorState, 'form' | 'isSaving' | 'change'>

function StepButton({ step, form, isSaving, change }: Quantity & { step: 1 | -1 }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const canStep = stepQuantity(form, step) !== undefined
  return (
    <Pressable
      testID={step < 0 ? 'pantry-quantity-minus' : 'pantry-quantity-plus'}
      role="button"
      accessibilityLabel={t(step < 0 ? 'pantryDetail.decrease' : 'pantryDetail.increase')}
      disabled={isSaving || !canStep}
      onPress={() => change(current => stepQuantity(current, step) ?? current)}
      style={({ pressed }) => [
        styles.step,
        { backgroundColor: colors.primarySoft },
        buttonStyle,
        pressed && styles.pressed,
        !canStep && styles.faint,
      ]}
    >
      <Icon name={step < 0 ? 'remove' : 'add'} size={22} color={colors.primary} />
    </Pressable>
  )
}

interface UnitChipsProps {
  chosen: string
  disabled: boolean
  onChoose: (unit: string) => void
}

function UnitChips({ chosen, disabled, onChoose }: UnitChipsProps) {
  const { t } = useLanguage()
  return (
    <View role="radiogroup" style={styles.chips}>
      {QUANTITY_UNITS.map(unit => (
        <ChoiceChip
          key={unit}
          testID={`pantry-unit-${unit}`}
          role="radio"
          label={t(`pantryDetail.unit.${unit}`)}
          isChosen={unit === chosen}
          disabled={disabled}
          onPress={() => onChoose(unit)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  amount: { flex: 1, minWidth: 0, height: 46, paddingHorizontal: 10, fontSize: 15, textAlign: 'center' },
  unit: {
    minWidth: 88,
    maxWidth: 140,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    paddingRight: 6,
  },
  unitText: { flexGrow: 1, flexShrink: 1, fontSize: 15, lineHeight: 21 },
  pressed: { opacity: 0.6 },
  step: { width: 46, height: 46, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  faint: { opacity: 0.4 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
