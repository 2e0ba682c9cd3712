import { StyleSheet, View } from 'react-native'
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

const MOST_NOTE_LETTERS = 240

interface ConfirmPanelProps {
  visible: boolean
  /** What comes next: the guests' page to look at, or the invite itself. */
  leadsTo: 'preview' | 'invite'
  form: InviteForm
  isBusy: boolean
  onClose: () => void
  onConfirm: () => void
}

/** Where the cook writes what the guests read first. */
export function ConfirmPanel({ visible, leadsTo, form, isBusy, onClose, onConfirm }: ConfirmPanelProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const box = useFieldBox({ onCard: true })
  const field = { placeholderTextColor: colors.textMuted, editable: !isBusy }
  const texts =
    leadsTo === 'preview'
      ? (['invite.createPreviewTitle', 'invite.createPreviewHint', 'invite.createShowPreview'] as const)
      : (['invite.createConfirmTitle', 'invite.createConfirmHint', 'invite.createConfirm'] as const)
  const [title, hint, confirm] = texts.map(key => t(key)) as [string, string, string]
  return (
    <BottomPanel
      visible={visible}
      onClose={onClose}
      label={title}
      style={{ ...styles.panel, paddingBottom: insets.bottom + 16 }}
    >
      <View style={styles.heading}>
        <ThemeHeading role="heading" style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemeHeading>
        <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{hint}</ThemedText>
      </View>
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
      <View style={styles.buttons}>
        <TextButton label={t('common.cancel')} tone="textSecondary" onPress={onClose} style={styles.cancel} />
        <MainButton
          label={isBusy ? t('invite.createBusy') : confirm}
          disabled={!form.title.trim()}
          isBusy={isBusy}
          onPress={onConfirm}
          style={styles.confirm}
        />
      </View>
    </BottomPanel>
  )
}

const styles = StyleSheet.create({
  panel: { gap: 16, paddingHorizontal: 16, paddingTop: 20 },
  heading: { gap: 4 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
  hint: { fontSize: 13, lineHeight: 18 },
  field: { paddingHorizontal: 14, fontSize: 15 },
  note: { minHeight: 82, maxHeight: 128, lineHeight: 21 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  cancel: { flex: 1 },
  confirm: { flex: 2 },
})
