/*
 * Draws a text field in place of a shopping row, with buttons to save and to cancel. It keeps no
 * state: typing goes to `editing.type` and has to come back as `text`, or the field would not
 * change.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { IconButton } from '../../frame/controls/IconButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { LONGEST_ROW } from './AddRow'
import { TickBox } from './ShoppingRow'
import type { RowEditing } from './useRowEdit'

interface RowEditLineProps {
  text: string
  isTicked: boolean
  /**
   * Just the part of the editing state that this line uses; which row is being edited is for the
   * parent to know.
   */
  editing: Pick<RowEditing, 'isSaving' | 'type' | 'save' | 'cancel'>
}

/** Takes a row's place while its text is being changed. */
export function RowEditLine({ text, isTicked, editing }: RowEditLineProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // While saving, a spinner replaces the save button and cancelling is disabled, so a save under
  // way can't be cancelled from here. Text of nothing but spaces trims to an empty string and
  // disables the save button. `LONGEST_ROW` is shared with `AddRow`, which keeps the limit the
  // same for new and changed rows.
  return (
    <View style={styles.line}>
      <TickBox isTicked={isTicked} />
      <AppTextInput
        value={text}
        onChangeText={editing.type}
        onSubmitEditing={() => void editing.save()}
        autoFocus
        returnKeyType="done"
        maxLength={LONGEST_ROW}
        placeholder={t('shopping.addPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('common.edit')}
        style={[styles.field, { color: colors.text, backgroundColor: colors.surfaceAlt }]}
      />
      {editing.isSaving ? (
        <ActivityIndicator size="small" color={colors.primary} style={styles.spinner} />
      ) : (
        <IconButton
          icon="check"
          label={t('common.save')}
          color={colors.primary}
          disabled={!text.trim()}
          onPress={() => void editing.save()}
        />
      )}
      <IconButton
        icon="close"
        label={t('common.cancel')}
        color={colors.icon}
        disabled={editing.isSaving}
        onPress={editing.cancel}
      />
    </View>
  )
}

/**
 * The spinner has a fixed width because it takes a button's place beside the field.
 */
const styles = StyleSheet.create({
  line: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingRight: 4 },
  field: { flex: 1, minWidth: 0, marginLeft: 8, paddingHorizontal: 10, borderRadius: 10, fontSize: 16 },
  spinner: { width: 42 },
})
