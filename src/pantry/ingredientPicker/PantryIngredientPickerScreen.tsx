import { useContext } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PantryItemEditor } from '../itemEditor/PantryItemEditor'
import { PantryUnreadable } from '../PantryUnreadable'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import { useBackStep } from '../useBackStep'
import { CategoryTabs } from './CategoryTabs'
import { IngredientChips } from './IngredientChips'
import { PickerSearch } from './PickerSearch'
import {
  type IngredientPicker,
  type IngredientPickerOptions,
  useIngredientPicker,
} from './useIngredientPicker'

/** Picks from everything that can be at home: several ingredients to add at once, or a single one for a form. */
export function PantryIngredientPickerScreen(options: IngredientPickerOptions) {
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { inSheet } = useContext(PantrySheetContext)
  const picker = useIngredientPicker(options)
  const { edited, isBusy, pantryError } = picker
  const isChoosingOne = !!options.onChoose
  useBackStep(!!edited, picker.cancelEdit)
  const place = [
    styles.screen,
    !inSheet && { backgroundColor: colors.background, paddingTop: insets.top + 6 },
  ]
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
      {!isChoosingOne && <ConfirmFooter {...picker} />}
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
  const colors = useThemeColors()
  return (
    <View style={styles.header}>
      <IconButton
        icon={canGoBack ? 'arrow-back' : 'close'}
        label={t(canGoBack ? 'common.back' : 'common.cancel')}
        color={colors.text}
        disabled={disabled}
        onPress={onLeave}
      />
      <ThemeHeading role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
        {t(isChoosingOne ? 'pantryDetail.browse' : 'pantryInventory.addTitle')}
      </ThemeHeading>
    </View>
  )
}

function ConfirmFooter({ pending, canConfirm, isBusy, confirm }: IngredientPicker) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const label = t('pantryInventory.confirm', pending.length)
  return (
    <View style={[styles.footer, { borderColor: colors.border, paddingBottom: insets.bottom + 12 }]}>
      <Pressable
        role="button"
        accessibilityLabel={label}
        aria-busy={isBusy}
        disabled={isBusy || !canConfirm}
        onPress={confirm}
        style={({ pressed }) => [
          styles.confirm,
          { backgroundColor: colors.primary },
          buttonStyle,
          pressed && styles.pressed,
          !canConfirm && styles.dimmed,
        ]}
      >
        {isBusy ? (
          <ActivityIndicator size="small" color={colors.onPrimary} />
        ) : (
          <ThemedText style={[styles.confirmText, { color: colors.onPrimary }]}>{label}</ThemedText>
        )}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  title: { flex: 1, paddingRight: 46, fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  footer: { paddingHorizontal: 16, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  confirm: { minHeight: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  confirmText: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  pressed: { opacity: 0.8 },
  dimmed: { opacity: 0.5 },
})
