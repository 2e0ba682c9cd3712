import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '../../frame/controls/IconButton'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { FormFooter } from '../FormFooter'
import { PantryItemEditor } from '../itemEditor/PantryItemEditor'
import { PantryUnreadable } from '../PantryUnreadable'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import { useBackStep } from '../useBackStep'
import { CategoryTabs } from './CategoryTabs'
import { IngredientChips } from './IngredientChips'
import { PickerSearch } from './PickerSearch'
import { type IngredientPickerOptions, useIngredientPicker } from './useIngredientPicker'

/** Picks from everything that can be at home: several ingredients to add at once, or a single one for a form. */
export function PantryIngredientPickerScreen(options: IngredientPickerOptions) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { inSheet } = useContext(PantrySheetContext)
  const picker = useIngredientPicker(options)
  const { edited, isBusy, pantryError } = picker
  const isChoosingOne = !!options.onChoose
  useBackStep(!!edited, picker.cancelEdit)
  const place = [styles.screen, !inSheet && { backgroundColor: colors.background, paddingTop: insets.top }]
  if (edited) {
    return (
      <View style={place}>
        <PantryItemEditor
          key={edited.item.canonicalName}
          {...edited}
          onSave={picker.saveEdit}
          onCancel={picker.cancelEdit}
        />
      </View>
    )
  }
  return (
    <View style={place}>
      <PickerHeader
        isChoosingOne={isChoosingOne}
        canGoBack={isChoosingOne || !options.onClose}
        disabled={isBusy}
        onLeave={picker.leave}
      />
      <PickerSearch {...picker} />
      <CategoryTabs chosen={picker.tab} disabled={isBusy} onChoose={picker.setTab} />
      {pantryError && <PantryUnreadable onRetry={picker.refreshPantry} />}
      <IngredientChips key={picker.tab} {...picker} />
      {!isChoosingOne && (
        <FormFooter
          label={t('pantryInventory.confirm', picker.pending.length)}
          disabled={!picker.canConfirm}
          isBusy={isBusy}
          onPress={picker.confirm}
        />
      )}
    </View>
  )
}

interface PickerHeaderProps {
  isChoosingOne: boolean
  /** What lies under the picker comes back; otherwise it closes. */
  canGoBack: boolean
  disabled: boolean
  onLeave: () => void
}

function PickerHeader({ isChoosingOne, canGoBack, disabled, onLeave }: PickerHeaderProps) {
  const { t } = useLanguage()
  const { inSheet } = useContext(PantrySheetContext)
  const colors = useThemeColors()
  return (
    <TitleBar
      title={t(isChoosingOne ? 'pantryDetail.browse' : 'pantryInventory.addTitle')}
      left={
        <IconButton
          icon={canGoBack ? 'arrow-back' : 'close'}
          label={t(canGoBack ? 'common.back' : 'common.cancel')}
          color={colors.text}
          disc={inSheet ? 'onCard' : 'onScreen'}
          disabled={disabled}
          onPress={onLeave}
        />
      }
    />
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
