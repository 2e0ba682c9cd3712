import { ScrollView, StyleSheet } from 'react-native'
import { CardDialog } from '../../frame/controls/CardDialog'
import { ChoiceRow } from '../../frame/controls/ChoiceRow'
import { useLanguage } from '../../frame/LanguageProvider'
import { listWeekOptions } from '../planWeeks'

interface WeekPickerProps {
  visible: boolean
  today: Date
  /** The week shown, in weeks from today's. */
  offset: number
  onChoose: (offset: number) => void
  onClose: () => void
}

export function WeekPicker({ visible, today, offset, onChoose, onClose }: WeekPickerProps) {
  const { t } = useLanguage()
  return (
    <CardDialog
      visible={visible}
      title={t('plan.selectWeek')}
      onClose={onClose}
      hasCloseButton
      style={styles.card}
    >
      <ScrollView role="radiogroup" style={styles.weeks}>
        {listWeekOptions(today, t).map(option => (
          <ChoiceRow
            key={option.offset}
            label={option.label}
            isChosen={option.offset === offset}
            onPress={() => onChoose(option.offset)}
          />
        ))}
      </ScrollView>
    </CardDialog>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 360 },
  weeks: { flexGrow: 0, maxHeight: 320, marginTop: 12 },
})
