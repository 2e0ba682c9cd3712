/*
 * Lets the user tick tastes and, in an editing mode, delete them or add new ones. The tastes and
 * the text of a new one belong to MealPlanning, and only the editing mode is kept here. The text
 * doubles as a switch: newTaste is undefined while no field is open, and a string, even an empty
 * one, while it is. The dashed chip sets it to '', typing replaces it, and leaving the field blank
 * sets it back to undefined.
 */
import { type RefObject, useRef, useState } from 'react'
import { type BlurEvent, Pressable, StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { toggle } from './planPreferences'
import { type AiTasteOption, listTasteOptions } from './tastes'
import type { MealPlanning } from './useMealPlanning'

/** The tastes to choose from. While they are edited, some can go and others come. */
export function TasteSection({ tastes, changeTastes, askToDeleteTaste, ...planning }: MealPlanning) {
  const { newTaste, setNewTaste, submitNewTaste, closeNewTaste } = planning
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const [isEditing, setIsEditing] = useState(false)
  const addChip = useRef<View>(null)
  // Compared with undefined because '' means a field that is open but still empty. Editing has to
  // be on as well, so that a text still held in newTaste does not show the field outside it.
  const isAdding = isEditing && newTaste !== undefined

  // Used only while editing, since the chips get no deletion otherwise. The label names the taste,
  // so that the delete buttons can be told apart when read aloud.
  const deletionOf = (option: AiTasteOption) => ({
    label: `${t('common.delete')}: ${option.label}`,
    onPress: () => askToDeleteTaste(option),
  })

  // The button in the header first tries to close the field for a new taste, and switches the mode
  // only if closeNewTaste returns a truthy value. Otherwise editing goes on.
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <SectionHeading>{t('plan.aiSection.taste')}</SectionHeading>
        <TextButton
          label={t(isEditing ? 'common.done' : 'common.edit')}
          onPress={() => closeNewTaste() && setIsEditing(!isEditing)}
          style={styles.edit}
        />
      </View>
      <View style={styles.chips}>
        {listTasteOptions(tastes, t).map(option => {
          const { id, label } = option
          const isChosen = tastes.selected.includes(id)
          // The press hands changeTastes a function, so the id is toggled in the selection which
          // that function receives, not in the one this render saw.
          return (
            <ChoiceChip
              key={id}
              role="checkbox"
              label={label}
              isChosen={isChosen}
              onPress={() => changeTastes(({ selected }) => ({ selected: toggle(selected, id) }))}
              deletion={isEditing ? deletionOf(option) : undefined}
            />
          )
        })}
        {isEditing && (
          <Pressable
            ref={addChip}
            role="button"
            aria-expanded={isAdding}
            onPress={() => (isAdding ? closeNewTaste() : setNewTaste(''))}
            style={({ pressed }) => [
              styles.addChip,
              { borderColor: colors.borderStrong },
              chipStyle,
              pressed && styles.pressed,
            ]}
          >
            <Icon name="add" size={18} color={colors.primary} />
            <ThemedText style={[styles.addText, { color: colors.primary }]}>
              {t('plan.aiTaste.add')}
            </ThemedText>
          </Pressable>
        )}
      </View>
      {isAdding && (
        <NewTaste
          addChip={addChip}
          text={newTaste}
          onChangeText={setNewTaste}
          onSubmit={submitNewTaste}
          onClose={() => setNewTaste(undefined)}
        />
      )}
    </View>
  )
}

interface NewTasteProps {
  /** Opens this field, and closes it. */
  addChip: RefObject<View | null>
  text: string
  onChangeText: (text: string) => void
  /**
   * Called by the button and by the keyboard's done key. The button is disabled for a blank text
   * but the key is not, so the callee has to cope with one.
   */
  onSubmit: () => void
  /**
   * Called when the focus leaves a blank field.
   */
  onClose: () => void
}

/**
 * Takes the focus as soon as it is mounted. With submitBehavior set to 'submit', the done key
 * submits without blurring the field, so the keyboard stays open and leave does not run.
 */
function NewTaste({ addChip, text, onChangeText, onSubmit, onClose }: NewTasteProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  // Spaces alone count as blank, both for the button and on leaving.
  const isBlank = !text.trim()
  // Closes the field only if nothing was typed; a text such as "spicy" keeps it open. When the
  // focus goes to the chip, the field stays, so the press that follows still finds isAdding true
  // and closes it through closeNewTaste. Events without a relatedTarget never count as a touch of
  // the chip, so there a blank field closes at once.
  const leave = ({ nativeEvent }: BlurEvent) => {
    // In a browser the chip takes the focus before it is pressed, and would open a field that had just closed.
    const isChipTouched = 'relatedTarget' in nativeEvent && nativeEvent.relatedTarget === addChip.current
    if (isBlank && !isChipTouched) onClose()
  }
  return (
    <View style={styles.newTaste}>
      <AppTextInput
        autoFocus
        value={text}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit}
        onBlur={leave}
        submitBehavior="submit"
        returnKeyType="done"
        maxLength={60}
        placeholder={t('plan.aiTaste.addPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('plan.aiTaste.add')}
        style={[box, styles.input, { color: colors.text }]}
      />
      <MainButton label={t('common.add')} disabled={isBlank} onPress={onSubmit} />
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginVertical: -8 },
  edit: { marginRight: -8 },
  pressed: { opacity: 0.6 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  addChip: {
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 20,
  },
  addText: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  newTaste: { flexDirection: 'row', gap: 8 },
  input: { flex: 1, minWidth: 0, height: 48, paddingHorizontal: 14, fontSize: 15 },
})
