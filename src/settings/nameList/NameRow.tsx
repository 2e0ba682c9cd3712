import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { SheetTextInput } from '../../frame/controls/SheetParts'
import { RowHandle } from '../../frame/controls/SortableRows'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { NamedRow, NameFields } from './useNameFields'

interface NameRowProps {
  row: NamedRow
  fields: NameFields
  /** Asks for the name while the field is empty. */
  nameLabel: string
  /** Tells whose name stands in the field. */
  fieldLabel?: string
  reorderLabel: string
  /** Kept, but not in use. */
  isOff?: boolean
  /** Before the field. */
  start?: ReactNode
  /** After the name. */
  children?: ReactNode
  canDelete?: boolean
  onDelete: () => void
}

/** A name, or while the list is edited a field for it, with what deletes and drags the row. */
export function NameRow({
  row,
  fields,
  nameLabel,
  fieldLabel = row.name,
  reorderLabel,
  isOff = false,
  start,
  children,
  canDelete = true,
  onDelete,
}: NameRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { id, name } = row
  if (!fields.isEditing) {
    return (
      <View style={[styles.row, styles.resting, isOff && styles.off]}>
        <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
          {name}
        </ThemedText>
        {children}
      </View>
    )
  }
  return (
    // In the card's colour, so that a row that is dragged covers the others.
    <View style={[styles.row, styles.edited, { backgroundColor: colors.surfaceAlt }]}>
      {start}
      <SheetTextInput
        value={fields.textOf(row)}
        onChangeText={text => fields.typeName(id, text)}
        onFocus={() => fields.focus(id)}
        onBlur={() => fields.blur(id)}
        returnKeyType="done"
        placeholder={nameLabel}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={fieldLabel}
        style={[
          styles.name,
          styles.field,
          { color: colors.text, borderColor: fields.focusedId === id ? colors.primary : colors.borderStrong },
        ]}
      />
      {children}
      <IconButton
        icon="remove-circle-outline"
        color={colors.icon}
        label={t('common.labelled', t('common.delete'), name)}
        disabled={!canDelete}
        onPress={onDelete}
      />
      <RowHandle label={reorderLabel} disabled={fields.newName !== null} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 54, flexDirection: 'row', alignItems: 'center', borderRadius: 16 },
  resting: { gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  off: { opacity: 0.42 },
  edited: { gap: 4, paddingLeft: 12, paddingVertical: 5 },
  name: { flex: 1, minWidth: 0, fontSize: 16, lineHeight: 22 },
  field: { height: 40, borderBottomWidth: 1 },
})
