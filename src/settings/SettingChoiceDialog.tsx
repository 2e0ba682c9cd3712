/*
 * Shows the values of a setting as a radio group in a card dialog and reports the one that is
 * pressed. It holds no state: the caller passes the chosen value and decides in `onChoose` whether
 * to close as well.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { CardDialog } from '../frame/controls/CardDialog'
import { ChoiceRow } from '../frame/controls/ChoiceRow'

interface SettingChoiceDialogProps<Choice extends string> {
  visible: boolean
  title: string
  /**
   * Shown in this order. The choice is also the React key, so none may occur twice.
   */
  choices: readonly (readonly [choice: Choice, label: string])[]
  chosen: Choice
  onChoose: (choice: Choice) => void
  onClose: () => void
}

/** A setting with a few values, of which one holds. */
export function SettingChoiceDialog<Choice extends string>({
  visible,
  title,
  choices,
  chosen,
  onChoose,
  onClose,
}: SettingChoiceDialogProps<Choice>) {
  return (
    <CardDialog visible={visible} title={title} onClose={onClose} style={styles.card}>
      <ScrollView role="radiogroup" style={styles.choices}>
        {choices.map(([choice, label]) => (
          <ChoiceRow
            key={choice}
            label={label}
            isChosen={choice === chosen}
            onPress={() => onChoose(choice)}
          />
        ))}
      </ScrollView>
    </CardDialog>
  )
}

/**
 * The list is no higher than its content, and shrinks and scrolls when the card runs out of
 * height.
 */
const styles = StyleSheet.create({
  card: { minWidth: 280, maxWidth: 320 },
  choices: { flexGrow: 0, flexShrink: 1, marginTop: 12 },
})
