import { type ReactNode, useContext } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { FormFooter } from '../FormFooter'
import { PantrySheetContext } from '../sheets/PantrySheetContext'
import { PantrySheetHeader } from '../sheets/PantrySheetHeader'
import { type PantryItemIdentity, renameFood } from './pantryItemForm'
import { QuantityField } from './QuantityField'
import { StorageAndDates } from './StorageAndDates'
import { type PantryItemEditing, usePantryItemEditor } from './usePantryItemEditor'

interface PantryItemEditorProps extends PantryItemEditing {
  onCancel: () => void
  /** Lets the user choose a new food from the library; `apply` takes the choice. */
  onBrowse?: (apply: (choice: PantryItemIdentity) => void) => void
}

/** The form of one food at home. Who shows it stores the food and closes the form. */
export function PantryItemEditor({ onCancel, onBrowse, ...editing }: PantryItemEditorProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  const { Scroll, Input } = useContext(PantrySheetContext)
  const editor = usePantryItemEditor(editing)
  const { form, isSaving, correct, problemText } = editor
  const isNew = editing.editableName
  return (
    <View style={styles.editor}>
      <PantrySheetHeader
        title={t(isNew ? 'pantryInventory.addTitle' : 'pantryDetail.editTitle')}
        isBusy={isSaving}
        onClose={onCancel}
      />
      <Scroll
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.form}
      >
        <View>
          <View style={styles.labelRow}>
            <Label>{t('pantryDetail.name')}</Label>
            {isNew && onBrowse && (
              <Pressable
                role="button"
                disabled={isSaving}
                onPress={() =>
                  onBrowse(({ canonicalName, category }) =>
                    correct(current => renameFood(current, canonicalName, category)),
                  )
                }
                style={({ pressed }) => [styles.browse, pressed && styles.pressed]}
              >
                <ThemedText style={[styles.browseText, { color: colors.primary }]}>
                  {t('pantryDetail.browse')}
                </ThemedText>
              </Pressable>
            )}
          </View>
          <Input
            testID="pantry-detail-name"
            value={form.name}
            onChangeText={typed => correct(current => renameFood(current, typed))}
            editable={!isSaving}
            maxLength={60}
            autoCorrect={false}
            returnKeyType="done"
            placeholder={t('pantryDetail.namePlaceholder')}
            placeholderTextColor={colors.textMuted}
            accessibilityLabel={t('pantryDetail.name')}
            style={[
              styles.name,
              { color: colors.text, backgroundColor: colors.surfaceAlt, borderColor: colors.border },
              fieldStyle,
            ]}
          />
        </View>
        <View style={styles.quantity}>
          <Label>{t('pantryDetail.quantity')}</Label>
          <QuantityField {...editor} />
        </View>
        <StorageAndDates {...editor} />
      </Scroll>
      <FormFooter
        testID="pantry-detail-save"
        label={t('common.save')}
        problem={problemText}
        isBusy={isSaving}
        onPress={editor.save}
      />
    </View>
  )
}

function Label({ children }: { children: ReactNode }) {
  const colors = useThemeColors()
  return <ThemedText style={[styles.label, { color: colors.textSecondary }]}>{children}</ThemedText>
}

const styles = StyleSheet.create({
  editor: { flex: 1 },
  form: { gap: 20, paddingHorizontal: 16, paddingBottom: 24 },
  labelRow: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  label: { flexShrink: 1, fontSize: 13, lineHeight: 18, fontWeight: '600' },
  browse: { minHeight: 44, justifyContent: 'center' },
  browseText: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  pressed: { opacity: 0.6 },
  name: { height: 46, paddingHorizontal: 14, borderWidth: 1, borderRadius: 14, fontSize: 16 },
  quantity: { gap: 8 },
})
