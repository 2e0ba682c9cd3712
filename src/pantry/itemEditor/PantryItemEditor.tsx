import { type ReactNode, useContext } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemedTextInput } from '../../frame/controls/ThemedTextInput'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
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
  const { Scroll } = useContext(PantrySheetContext)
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
          <ThemedTextInput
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
      <SaveFooter problemText={problemText} isSaving={isSaving} onSave={editor.save} />
    </View>
  )
}

function Label({ children }: { children: ReactNode }) {
  const colors = useThemeColors()
  return <ThemedText style={[styles.label, { color: colors.textSecondary }]}>{children}</ThemedText>
}

interface SaveFooterProps {
  problemText: string | undefined
  isSaving: boolean
  onSave: () => void
}

function SaveFooter({ problemText, isSaving, onSave }: SaveFooterProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.footer, { borderColor: colors.border, paddingBottom: insets.bottom + 12 }]}>
      {problemText && (
        <ThemedText role="alert" style={[styles.problem, { color: colors.danger }]}>
          {problemText}
        </ThemedText>
      )}
      <Pressable
        testID="pantry-detail-save"
        role="button"
        accessibilityLabel={t('common.save')}
        aria-busy={isSaving}
        disabled={isSaving}
        onPress={onSave}
        style={({ pressed }) => [
          styles.save,
          { backgroundColor: colors.primary },
          buttonStyle,
          pressed && styles.pressed,
        ]}
      >
        {isSaving ? (
          <ActivityIndicator size="small" color={colors.onPrimary} />
        ) : (
          <ThemedText style={[styles.saveText, { color: colors.onPrimary }]}>{t('common.save')}</ThemedText>
        )}
      </Pressable>
    </View>
  )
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
  footer: { gap: 10, paddingHorizontal: 16, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  problem: { fontSize: 13, lineHeight: 19, textAlign: 'center' },
  save: { minHeight: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  saveText: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
})
