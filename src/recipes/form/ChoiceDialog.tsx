import { ScrollView, StyleSheet } from 'react-native'
import { CardDialog } from '../../frame/controls/CardDialog'
import { ChoiceRow } from '../../frame/controls/ChoiceRow'
import { ThemedText } from '../../frame/controls/ThemedText'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface ChoiceDialogProps {
  visible: boolean
  title: string
  choices: readonly string[]
  /** The text of a choice, where it isn't shown as it is stored. */
  labelOf?: (choice: string) => string
  chosen: string
  onChoose: (choice: string) => void
  /** Offers to choose nothing, which is told as an empty text. */
  canClear?: boolean
  /** Said when there is nothing to choose from. */
  emptyText?: string
  onClose: () => void
}

/** One choice out of a few, on a card in the middle of the screen. */
export function ChoiceDialog({
  visible,
  title,
  choices,
  labelOf,
  chosen,
  onChoose,
  canClear = false,
  emptyText,
  onClose,
}: ChoiceDialogProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()

  function choose(choice: string) {
    haptics.selection()
    onChoose(choice)
    onClose()
  }

  return (
    <CardDialog visible={visible} title={title} onClose={onClose} style={styles.card}>
      <ScrollView role="radiogroup" style={styles.list}>
        {choices.length === 0 && emptyText && (
          <ThemedText style={[styles.empty, { color: colors.textMuted }]}>{emptyText}</ThemedText>
        )}
        {choices.map(choice => (
          <ChoiceRow
            key={choice}
            label={labelOf ? labelOf(choice) : choice}
            isChosen={choice === chosen}
            onPress={() => choose(choice)}
          />
        ))}
        {canClear && (
          <ChoiceRow muted label={t('common.clear')} isChosen={false} onPress={() => choose('')} />
        )}
      </ScrollView>
    </CardDialog>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 340, maxHeight: '72%' },
  list: { flexGrow: 0, flexShrink: 1, marginTop: 12 },
  empty: { paddingHorizontal: 20, paddingVertical: 12, fontSize: 14, lineHeight: 20 },
})
