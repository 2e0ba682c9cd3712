/*
 * Asks for the invite's title and an optional note in a bottom panel, the last step before the
 * preview or the sending. Both texts live in the form that the caller passes in, so typing writes
 * straight into it. leadsTo picks the wording alone; what confirming does is decided by the
 * caller's onConfirm, and the two have to match. While isBusy is true the inputs are locked and
 * the cancel button is the way out.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { FormField, useFieldBox } from '../../frame/controls/FormField'
import { MainButton } from '../../frame/controls/MainButton'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { type InviteForm, MOST_TITLE_LETTERS } from './useInviteForm'

/**
 * Counted as maxLength counts, in UTF-16 units: an emoji can use up two or more of the 240.
 */
const MOST_NOTE_LETTERS = 240

interface ConfirmPanelProps {
  visible: boolean
  /** What comes next: the guests' page to look at, or the invite itself. */
  leadsTo: 'preview' | 'invite'
  /**
   * Closing the panel doesn't reset it, so a title typed on the way to the preview is still there
   * when the invite is sent.
   */
  form: InviteForm
  /**
   * Locks the inputs and silences the panel's own closing, but leaves the cancel button working.
   */
  isBusy: boolean
  /** Also ends what is under way. */
  onClose: () => void
  /**
   * Out of reach while the title is blank, so the caller may count on one with more than spaces in
   * it.
   */
  onConfirm: () => void
}

/**
 * Indexed by leadsTo without a fallback: a new value there needs an entry with all three keys
 * here. "as const" keeps the keys as literal types instead of plain strings.
 */
const TEXTS = {
  preview: {
    title: 'invite.createPreviewTitle',
    hint: 'invite.createPreviewHint',
    confirm: 'invite.createShowPreview',
  },
  invite: {
    title: 'invite.createConfirmTitle',
    hint: 'invite.createConfirmHint',
    confirm: 'invite.createConfirm',
  },
} as const

/** Where the cook writes what the guests read first. */
export function ConfirmPanel({ visible, onClose, ...rest }: ConfirmPanelProps) {
  // onClose is taken out of the rest because it is passed on in two ways: muted while busy for the
  // panel, and as it is for the cancel button in ConfirmForm.
  const { t } = useLanguage()
  // Added to the panel's bottom padding to keep the buttons clear of the system's own area: an
  // inset of 34 gives 50, and none gives 16.
  const insets = useSafeAreaInsets()
  return (
    <BottomPanel
      visible={visible}
      // A touch that went wrong must not undo what is being made: only its own button does.
      onClose={rest.isBusy ? () => {} : onClose}
      label={t(TEXTS[rest.leadsTo].title)}
      style={{ ...styles.panel, paddingBottom: insets.bottom + 16 }}
    >
      <ConfirmForm {...rest} onClose={onClose} />
    </BottomPanel>
  )
}

/**
 * Going on takes a title that isn't blank: "  " trims to an empty string and disables the button,
 * while the note may stay empty. Trimming is just the test; form.title keeps its spaces.
 */
function ConfirmForm({ leadsTo, form, isBusy, onClose, onConfirm }: Omit<ConfirmPanelProps, 'visible'>) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  // Spread into both inputs. Locking them while busy keeps the words on the screen the same as
  // those that were confirmed.
  const field = { placeholderTextColor: colors.textMuted, editable: !isBusy }
  // The hint gives way to the busy text in the same live region, so a screen reader can announce
  // that work has begun.
  const { title, hint, confirm } = TEXTS[leadsTo]
  return (
    <>
      <View style={styles.heading}>
        <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
          {t(title)}
        </ThemeHeading>
        <ThemedText aria-live="polite" style={[styles.hint, { color: colors.textSecondary }]}>
          {t(isBusy ? 'invite.createBusy' : hint)}
        </ThemedText>
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.fields}
        contentContainerStyle={styles.fieldList}
      >
        <FormField title={t('invite.createName')}>
          <AppTextInput
            {...field}
            value={form.title}
            onChangeText={form.setTitle}
            maxLength={MOST_TITLE_LETTERS}
            returnKeyType="next"
            placeholder={t('invite.createNamePlaceholder')}
            accessibilityLabel={t('invite.createName')}
            style={[box, styles.field, { color: colors.text }]}
          />
        </FormField>
        <FormField
          title={t('invite.createNote')}
          action={
            <ThemedText style={[styles.hint, { color: colors.textMuted }]}>
              {t('invite.createOptional')}
            </ThemedText>
          }
        >
          <AppTextInput
            {...field}
            multiline
            value={form.note}
            onChangeText={form.setNote}
            maxLength={MOST_NOTE_LETTERS}
            placeholder={t('invite.createNotePlaceholder')}
            accessibilityLabel={t('invite.createNote')}
            style={[box, styles.field, styles.note, { color: colors.text }]}
          />
        </FormField>
      </ScrollView>
      <View style={styles.buttons}>
        <TextButton label={t('common.cancel')} tone="textSecondary" onPress={onClose} style={styles.cancel} />
        <MainButton
          label={t(confirm)}
          disabled={!form.title.trim()}
          isBusy={isBusy}
          onPress={onConfirm}
          style={styles.confirm}
        />
      </View>
    </>
  )
}

/**
 * Confirm takes twice the width of cancel once the gap is off: in a row of 300, 288 are left,
 * which makes 96 and 192.
 */
const styles = StyleSheet.create({
  panel: { maxHeight: '96%', gap: 16, paddingHorizontal: 16, paddingTop: 20 },
  heading: { gap: 4 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
  hint: { fontSize: 13, lineHeight: 18 },
  // They give way to the keyboard, the buttons don't.
  fields: { flexGrow: 0, flexShrink: 1 },
  fieldList: { gap: 16 },
  field: { paddingHorizontal: 14, fontSize: 15 },
  note: { minHeight: 82, maxHeight: 128, lineHeight: 21 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  cancel: { flex: 1 },
  confirm: { flex: 2 },
})
