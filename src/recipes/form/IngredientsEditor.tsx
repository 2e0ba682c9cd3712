/*
 * Edits the ingredient list as cards, one for each category, with a name and an amount in every
 * row. The list belongs to the form: changes go out through onChange as functions over the rows,
 * and the rows come back as props to be grouped again. Local state covers only the sorting mode
 * and the id of the row whose category is being chosen. In sorting mode a row offers the category
 * button in place of the remove button. Adding a row appends it and then asks useNewRowFocus to
 * focus its name.
 */
import { type Ref, useRef, useState } from 'react'
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native'
import { groupByCategory, inDisplayOrder } from '../../domain/ingredientMerging'
import { INGREDIENT_CATEGORY_ORDER } from '../../domain/records'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Card } from '../../frame/controls/Card'
import { IconButton } from '../../frame/controls/IconButton'
import { IngredientCategoryHeading } from '../../frame/controls/IngredientCategoryHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { ingredientCategoryLabel } from '../../frame/texts/ingredientCategoryLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { randomUUID } from '../../platform/random'
import { ChoiceDialog } from './ChoiceDialog'
import { AddRow, RemoveRowButton, SectionTitle } from './FormParts'
import { type ChangeRows, withChangedRow, withoutRow } from './formRows'
import { blankIngredient, type RecipeFormIngredient } from './formValues'
import { useNewRowFocus } from './useNewRowFocus'

/**
 * A missing or blank category counts as '其他', and spaces around a name are dropped, so undefined
 * and "  " share one card. Grouping and the dialog's chosen mark both use this function, so they
 * agree.
 */
const categoryOf = ({ category }: RecipeFormIngredient): string => category?.trim() || '其他'

interface IngredientsEditorProps {
  ingredients: RecipeFormIngredient[]
  onChange: ChangeRows<RecipeFormIngredient>
}

/** The ingredient rows, shown by category; the recipe keeps them in the order in which they were added. */
export function IngredientsEditor({ ingredients, onChange }: IngredientsEditorProps) {
  const { t } = useLanguage()
  const [isSorting, setIsSorting] = useState(false)
  // The id and not the row itself, since an edit may replace the row's object. Null keeps the
  // dialog closed.
  const [rowToSort, setRowToSort] = useState<string | null>(null)
  const { focusRow, fieldRef } = useNewRowFocus()
  // Looked up anew on each render, so the dialog sees the row's current category. If no row has
  // the id, this is undefined and the dialog isn't visible.
  const sorted = ingredients.find(({ id }) => id === rowToSort)

  // The row is made before onChange is called, because its id is needed again for focusRow. The
  // function appends to the rows it is given, not to the ingredients of this render, so it doesn't
  // drop a change made in between.
  function handleAddIngredient() {
    const row = blankIngredient(randomUUID())
    onChange(rows => [...rows, row])
    focusRow(row.id)
  }

  // Puts the keyboard away first, so that it isn't left open with the dialog.
  function handleOpenIngredientCategoryModal(id: string) {
    Keyboard.dismiss()
    setRowToSort(id)
  }

  return (
    <View style={styles.section}>
      <SectionTitle
        title={t('recipes.ingredientsTitle')}
        toggle={{
          label: t('recipes.adjustIngredientCategory'),
          icon: 'swap-horiz',
          isOn: isSorting,
          onPress: () => setIsSorting(!isSorting),
        }}
      />
      {inDisplayOrder(groupByCategory(ingredients, categoryOf, row => row)).map(([category, rows]) => (
        <Card key={category} style={styles.group}>
          <View style={styles.category}>
            <IngredientCategoryHeading category={category} />
          </View>
          {rows.map(row => (
            <IngredientRow
              key={row.id}
              nameRef={fieldRef(row.id)}
              ingredient={row}
              onChange={onChange}
              onNext={row === ingredients.at(-1) ? handleAddIngredient : undefined}
              isSorting={isSorting}
              onSort={handleOpenIngredientCategoryModal}
            />
          ))}
        </Card>
      ))}
      <AddRow title={t('recipes.ingredientsTitle')} onPress={handleAddIngredient} />
      <ChoiceDialog
        visible={sorted !== undefined}
        title={t('recipes.selectIngredientCategory')}
        choices={INGREDIENT_CATEGORY_ORDER}
        labelOf={category => ingredientCategoryLabel(t, category)}
        chosen={sorted ? categoryOf(sorted) : ''}
        onChoose={category => {
          // Category and flag go out in one change, so a category picked by hand is never stored
          // without its mark. The dialog has no clear row here, so the choice is one of
          // INGREDIENT_CATEGORY_ORDER.
          if (sorted) onChange(withChangedRow(sorted.id, { category, categoryManuallySet: true }))
        }}
        onClose={() => setRowToSort(null)}
      />
    </View>
  )
}

/**
 * Only the last row in the stored order gets onNext. As the rows are shown by category, that row
 * may stand in any card, not just the bottom one.
 */
interface IngredientRowProps extends Pick<IngredientsEditorProps, 'onChange'> {
  /**
   * Leads to the name input, the field that a new row should focus.
   */
  nameRef?: Ref<TextInput>
  ingredient: RecipeFormIngredient
  /** Goes on to another ingredient; the last row's amount leads there. */
  onNext?: () => void
  /**
   * Swaps the button at the row's end; name and amount stay editable in both modes.
   */
  isSorting: boolean
  onSort: (id: string) => void
}

/** Gets the same functions in every row, so that typing in one row leaves the others alone. */
function IngredientRow({ nameRef, ingredient, onChange, onNext, isSorting, onSort }: IngredientRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { id, name, amount } = ingredient
  // Lets the return key in the name move on to the amount.
  const amountField = useRef<TextInput>(null)
  // A last row without a name, or with spaces only, doesn't lead to another, so the return key
  // can't pile up blank rows. With "Flour" in the last row the amount's key reads "next", keeps
  // the focus and adds a row; otherwise it reads "done" and leaves the field.
  const goOn = name.trim() ? onNext : undefined
  return (
    <View style={[styles.row, { borderColor: colors.border }]}>
      <AppTextInput
        ref={nameRef}
        value={name}
        onChangeText={text => onChange(withChangedRow(id, { name: text }))}
        onSubmitEditing={() => amountField.current?.focus()}
        submitBehavior="submit"
        returnKeyType="next"
        placeholder={t('recipes.ingredientNamePlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('recipes.ingredientNamePlaceholder')}
        style={[styles.name, { color: colors.text }, !!name && styles.filled]}
      />
      <AppTextInput
        ref={amountField}
        value={amount}
        onChangeText={text => onChange(withChangedRow(id, { amount: text }))}
        onSubmitEditing={goOn}
        submitBehavior={goOn ? 'submit' : 'blurAndSubmit'}
        returnKeyType={goOn ? 'next' : 'done'}
        placeholder={t('recipes.ingredientAmountPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('recipes.ingredientAmountPlaceholder')}
        style={[styles.amount, { color: colors.text }, !!amount && styles.filled]}
      />
      {isSorting ? (
        <IconButton
          icon="swap-horiz"
          color={colors.primary}
          label={`${t('recipes.selectIngredientCategory')}: ${name}`}
          onPress={() => onSort(id)}
          style={styles.action}
        />
      ) : (
        <RemoveRowButton row={name} onPress={() => onChange(withoutRow(id))} style={styles.action} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  group: { paddingTop: 12, paddingBottom: 4 },
  category: { marginBottom: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  name: { flex: 3, minWidth: 0, fontSize: 15 },
  amount: { flex: 2, minWidth: 0, fontSize: 15 },
  action: { marginRight: -10 },
  filled: { fontWeight: '600' },
})
