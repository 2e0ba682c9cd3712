/*
 * Draws the servings line of a recipe in one of three forms: a stepper when the servings are
 * known, a text field while the user is entering them, or a button that starts the entry. The row
 * holds no state of its own; the servings and the draft come from the parent, and each press or
 * keystroke goes back to it through a callback. The usual path is from the button, which sets an
 * empty draft, to the field, to onSave, after which the parent passes the servings and the stepper
 * takes over.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { OpeningShield } from '../../frame/controls/OpeningShield'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { canDecreaseServings, canIncreaseServings, formatServings } from '../servings'

interface ServingsRowProps {
  /** What the amounts are shown for; absent when the recipe doesn't say what they are for. */
  servings: number | undefined
  /**
   * Gets the direction only; working out the next amount is left to the parent.
   */
  onStep: (step: 1 | -1) => void
  /** What the user is typing in the field; null while there is no field. */
  draft: string | null
  /**
   * An empty string opens the field, further text replaces the draft, and null closes the field
   * without saving.
   */
  onDraft: (text: string | null) => void
  /**
   * Takes no argument: the parent already has the draft and reads the number from it.
   */
  onSave: () => void
}

/** Steps through the servings, or asks what a recipe is for that doesn't say. */
export function ServingsRow({ servings, onStep, draft, onDraft, onSave }: ServingsRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The order of the cases counts: known servings win over a draft, so a draft that is still set
  // once they are stored doesn't keep the field open. The draft is compared with null rather than
  // tested for truth, because the empty string that opens the field is falsy.
  return (
    <View style={styles.row}>
      <Icon name="people-outline" size={20} color={colors.icon} />
      <ThemedText numberOfLines={1} style={[styles.label, { color: colors.text }]}>
        {t('recipes.servingsLabel')}
      </ThemedText>
      {servings !== undefined ? (
        <Stepper servings={servings} onStep={onStep} />
      ) : draft !== null ? (
        <ServingsEditor draft={draft} onDraft={onDraft} onSave={onSave} />
      ) : (
        <Pressable
          role="button"
          accessibilityLabel={t('recipes.setOriginalServings')}
          onPress={() => onDraft('')}
          style={styles.unset}
        >
          <ThemedText style={[styles.value, { color: colors.primary }]}>
            {t('recipes.servingsUnset')}
          </ThemedText>
        </Pressable>
      )}
    </View>
  )
}

function Stepper({ servings, onStep }: { servings: number; onStep: (step: 1 | -1) => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Each limit drives both the colour and the disabled state of its button, so a button at the end
  // of the range looks as inactive as it is.
  const canDecrease = canDecreaseServings(servings)
  const canIncrease = canIncreaseServings(servings)
  // The amount is a polite live region, so a screen reader announces the new value after a step
  // without interrupting what it is saying.
  return (
    <View style={styles.controls}>
      <IconButton
        icon="remove"
        disc="onCard"
        color={canDecrease ? colors.primary : colors.icon}
        label={t('recipes.decreaseServings')}
        disabled={!canDecrease}
        onPress={() => onStep(-1)}
      />
      <ThemedText aria-live="polite" style={[styles.value, styles.count, { color: colors.text }]}>
        {`${formatServings(servings)} ${t('recipes.servingsUnit', servings)}`}
      </ThemedText>
      <IconButton
        icon="add"
        disc="onCard"
        color={canIncrease ? colors.primary : colors.icon}
        label={t('recipes.increaseServings')}
        disabled={!canIncrease}
        onPress={() => onStep(1)}
      />
    </View>
  )
}

/**
 * Narrows the draft to a string: the row renders the editor only after ruling out null.
 */
interface ServingsEditorProps extends Pick<ServingsRowProps, 'onDraft' | 'onSave'> {
  draft: string
}

function ServingsEditor({ draft, onDraft, onSave }: ServingsEditorProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  // The field is mounted when entry starts, which is why autoFocus is enough to bring up the
  // keyboard. The keyboard's submit key and the check button lead to the same onSave. Nothing is
  // checked here, so onSave can be called with an empty or unfinished draft; the decimal pad is
  // there because servings may be fractions such as 2.5.
  return (
    <View style={styles.controls}>
      <AppTextInput
        autoFocus
        value={draft}
        onChangeText={onDraft}
        onSubmitEditing={onSave}
        keyboardType="decimal-pad"
        returnKeyType="done"
        placeholder={t('recipes.servingsPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('recipes.servingsLabel')}
        style={[box, styles.field, { color: colors.text }]}
      />
      <ThemedText style={[styles.unit, { color: colors.textSecondary }]}>
        {t('recipes.servingsUnit', draft)}
      </ThemedText>
      <IconButton
        icon="check"
        disc="onCard"
        color={colors.primary}
        label={t('common.save')}
        onPress={onSave}
      />
      <IconButton
        icon="close"
        disc="onCard"
        color={colors.primary}
        label={t('common.cancel')}
        onPress={() => onDraft(null)}
      />
      <OpeningShield />
    </View>
  )
}

/**
 * The automatic left margin pushes the controls to the right edge, also after they have wrapped
 * below the label. The minimum width of the count keeps the minus button from shifting when the
 * text gets a little longer or shorter.
 */
const styles = StyleSheet.create({
  // On a narrow phone the field for the servings goes below the label.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: 46 },
  label: { flexGrow: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  controls: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: 8 },
  value: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  count: { minWidth: 64, textAlign: 'center' },
  unset: { minHeight: 40, paddingHorizontal: 4, justifyContent: 'center' },
  field: { width: 84, height: 46, paddingHorizontal: 14, fontSize: 15 },
  unit: { fontSize: 14, lineHeight: 20 },
})
