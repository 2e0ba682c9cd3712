/*
 * Edits the kitchen's name in a sheet that also offers its picture. The field keeps its own text:
 * it starts with the stored name and reports each change to type, which notes the text in a ref
 * for saving and derives from it the state the sheet needs. The "Save" button and the keyboard's
 * key lead to the same save, both through run. Dismissing the sheet forgets what was typed.
 */
import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import {
  type KitchenProfile,
  latestKitchenProfile,
  longestKitchenName,
  normalizeKitchenName,
  writeKitchenProfile,
} from '../data/kitchenProfile'
import { showAlert } from '../frame/alerts'
import { useFieldBox } from '../frame/controls/FormField'
import { MainButton } from '../frame/controls/MainButton'
import { SheetTextInput } from '../frame/controls/SheetParts'
import { useCloseAfterKeyboard } from '../frame/controls/useCloseAfterKeyboard'
import { useLanguage } from '../frame/LanguageProvider'
import { storingFailure } from '../frame/texts/failureText'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useOneAtATime } from '../frame/useOneAtATime'
import { AvatarButton } from './AvatarButton'
import { SettingsSheet, type SettingsSheetState } from './SettingsSheet'
import { trackSettingsEvent } from './settingsEvents'
import type { useAvatarChoice } from './useAvatarChoice'

/**
 * All three belong to the card that opens the sheet, so both show the same profile and the same
 * busy avatar.
 */
interface KitchenProfileSheetProps {
  sheet: SettingsSheetState
  profile: KitchenProfile
  avatar: ReturnType<typeof useAvatarChoice>
}

export function KitchenProfileSheet({ sheet, profile, avatar }: KitchenProfileSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  // The last letters are saved, too, when "Save" is touched before the sheet has been drawn with them.
  const typed = useRef<string>(undefined)
  // Tells the sheet whether closing would lose something.
  const [isChanged, setIsChanged] = useState(false)
  // Undefined until something is typed. Until then the limit is worked out from the stored name.
  const [maxLength, setMaxLength] = useState<number>()
  const { run } = useOneAtATime()
  const close = useCloseAfterKeyboard(sheet.close)

  // The one place where the ref and both states change together while typing. Undefined stands for
  // an untouched field and resets all three.
  function type(text: string | undefined) {
    typed.current = text
    // The limit depends on the text itself, so it is worked out anew with each change.
    setMaxLength(text === undefined ? undefined : longestKitchenName(text))
    // Compared in normalized form, as the name would be stored: a difference that normalizing
    // removes doesn't count as unsaved.
    setIsChanged(text !== undefined && normalizeKitchenName(text) !== profile.name)
  }

  async function save() {
    // An untouched field has nothing to save. An emptied one holds '' and not undefined, so it
    // goes on to the check for a missing name.
    if (typed.current === undefined) return close()
    const name = normalizeKitchenName(typed.current)
    if (!name) return showAlert(t('common.notice'), t('settings.kitchenNameRequired'))
    // Read afresh instead of taken from the props: the picture can be changed in this very sheet,
    // and writing an older profile back would undo that.
    const stored = latestKitchenProfile.read()
    // The same name as before closes the sheet without a write or an event.
    if (name === stored.name) return close()
    try {
      await writeKitchenProfile({ ...stored, name })
      // Must come before closing, or the sheet would still take the saved name for unsaved input.
      setIsChanged(false)
      trackSettingsEvent('settings_save_kitchen_name')
      close()
    } catch (error) {
      // After a failure the sheet stays open with the text in it and still counts as changed, so
      // the user can try again.
      showAlert(t('common.error'), t(storingFailure(error, 'settings.kitchenProfileSaveFailed')))
    }
  }

  return (
    <SettingsSheet
      sheet={sheet}
      title={t('settings.kitchenName')}
      hasTitleBar={false}
      hasUnsavedInput={isChanged}
      onDismissed={() => type(undefined)}
      handle={false}
      contentDrags={false}
      contentStyle={styles.content}
    >
      <AvatarButton avatarUri={profile.avatarUri} {...avatar} style={styles.avatar} />
      <SheetTextInput
        // The sheet is drawn a moment after its owner: given back what was typed, the field would lose letters, and
        // those of a Chinese keyboard would pile up.
        defaultValue={profile.name}
        onChangeText={type}
        onSubmitEditing={() => run(save)}
        submitBehavior="submit"
        returnKeyType="done"
        maxLength={maxLength ?? longestKitchenName(profile.name)}
        placeholder={t('settings.kitchenNamePlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('settings.kitchenName')}
        style={[box, styles.name, { color: colors.text }]}
      />
      <MainButton label={t('common.save')} onPress={() => run(save)} style={styles.save} />
    </SettingsSheet>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, paddingTop: 24 },
  avatar: { width: 96, height: 96, borderRadius: 48 },
  name: { alignSelf: 'stretch', paddingHorizontal: 14, fontSize: 17, textAlign: 'center' },
  save: { alignSelf: 'stretch' },
})
