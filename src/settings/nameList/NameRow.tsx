import { type ReactNode, useEffect, useEffectEvent } from 'react'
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
  const { name } = row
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
      <NameField row={row} fields={fields} placeholder={nameLabel} label={fieldLabel} />
      {children}
      <IconButton
        icon="remove-circle-outline"
        color={colors.icon}
        label={t('common.labelled', t('common.delete'), name)}
        disabled={!canDelete}
        onPress={onDelete}
      />
      <RowHandle label={reorderLabel} disabled={fields.isAdding} />
    </View>
  )
}

interface NameFieldProps {
  row: NamedRow
  fields: NameFields
  placeholder: string
  label: string
}

function NameField({ row, fields, placeholder, label }: NameFieldProps) {
  const colors = useThemeColors()
  const isFocused = fields.focusedId === row.id
  // The field takes along what was typed into it.
  const forget = useEffectEvent(() => {
    fields.typeName(row, row.name)
    fields.blur(row.id)
  })
  useEffect(() => () => forget(), [])
  return (
    <SheetTextInput
      defaultValue={row.name}
      onChangeText={text => fields.typeName(row, text)}
      onFocus={() => fields.focus(row.id)}
      onBlur={() => fields.blur(row.id)}
      returnKeyType="done"
      placeholder={placeholder}
      placeholderTextColor={colors.textMuted}
      accessibilityLabel={label}
      style={[
        styles.name,
        styles.field,
        { color: colors.text, borderColor: isFocused ? colors.primary : colors.borderStrong },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 54, flexDirection: 'row', alignItems: 'center' },
  resting: { gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  off: { opacity: 0.42 },
  // Rounder than the card, whose outline it must not cover.
  edited: { gap: 4, paddingLeft: 12, paddingVertical: 5, borderRadius: 26 },
  name: { flex: 1, minWidth: 0, fontSize: 16, lineHeight: 22 },
  field: { height: 40, borderBottomWidth: 1 },
})
