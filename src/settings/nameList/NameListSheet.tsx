import { Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDatabase } from '../../data/DatabaseProvider'
import { AddButton } from '../../frame/controls/AddButton'
import { useFieldBox } from '../../frame/controls/FormField'
import { ListUnreadable } from '../../frame/controls/ListUnreadable'
import { SheetTextInput } from '../../frame/controls/SheetParts'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { SettingsSheet, type SettingsSheetState } from '../SettingsSheet'
import { NameList, type NameListProps } from './NameList'
import type { NamedRow, NameFields } from './useNameFields'

interface NameListSheetProps<Row extends NamedRow> extends NameListProps<Row> {
  sheet: SettingsSheetState
  title: string
  /** Of the height that the phone's edges leave free. */
  share: number
  /** Over the rows. */
  heading?: string
  /** What is shown may not be what is stored: nothing can be changed. */
  isUnreadable: boolean
  addLabel: string
  /** Asks for the name of a new row. */
  nameLabel: string
  onAdd: () => void
  /** "Edit" or "Done" was touched. */
  onToggleEditing: () => void
}

/** A list of names that the user adds to, changes, deletes and sorts. */
export function NameListSheet<Row extends NamedRow>({
  sheet,
  title,
  share,
  heading,
  isUnreadable,
  addLabel,
  nameLabel,
  onAdd,
  onToggleEditing,
  ...list
}: NameListSheetProps<Row>) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  const { refreshAll } = useDatabase()
  const { textSecondary } = useThemeColors()
  const { fields } = list
  return (
    <SettingsSheet
      sheet={sheet}
      title={title}
      share={share}
      scrolls={false}
      // The whole sheet stands above the keyboard, as far as there is room.
      keyboardBehavior="interactive"
      hasUnsavedInput={fields.hasUnsavedInput}
      onDismissed={() => {
        fields.stopEditing()
        fields.stopAdding()
      }}
      action={
        !isUnreadable && (
          <TextButton
            label={fields.isEditing ? t('common.done') : t('common.edit')}
            disabled={fields.isNewNameTyped}
            onPress={onToggleEditing}
          />
        )
      }
      contentStyle={[styles.content, { paddingBottom: Math.max(24, insets.bottom + 12) }]}
    >
      {isUnreadable ? (
        <ListUnreadable onRetry={refreshAll} />
      ) : (
        <>
          {heading && (
            <ThemedText role="heading" style={[styles.heading, { color: textSecondary }]}>
              {heading}
            </ThemedText>
          )}
          {fields.isAdding && <NewNameField fields={fields} label={nameLabel} onAdd={onAdd} />}
          <NameList {...list} />
          {!fields.isAdding && <AddButton label={addLabel} onPress={fields.startAdding} />}
        </>
      )}
    </SettingsSheet>
  )
}

interface NewNameFieldProps {
  fields: NameFields
  label: string
  onAdd: () => void
}

function NewNameField({ fields, label, onAdd }: NewNameFieldProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  return (
    <View style={styles.newName}>
      <SheetTextInput
        autoFocus
        onChangeText={fields.typeNewName}
        onSubmitEditing={onAdd}
        submitBehavior="submit"
        returnKeyType="done"
        placeholder={label}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={label}
        style={[box, styles.field, { color: colors.text }]}
      />
      <TextButton
        label={t('common.cancel')}
        tone="textSecondary"
        onPress={() => {
          Keyboard.dismiss()
          fields.stopAdding()
        }}
      />
      <TextButton label={t('common.confirm')} onPress={onAdd} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 16 },
  heading: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  newName: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, minWidth: 0, marginRight: 4, paddingHorizontal: 12, fontSize: 15 },
})
