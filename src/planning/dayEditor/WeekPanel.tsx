import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { ChoiceRow } from '../../frame/controls/ChoiceRow'
import { SheetHeader } from '../../frame/controls/SheetHeader'
import { useLanguage } from '../../frame/LanguageProvider'
import type { WeekOption } from '../planWeeks'

interface WeekPanelProps {
  visible: boolean
  options: WeekOption[]
  chosen: number
  onChoose: (offset: number) => void
  onClose: () => void
}

export function WeekPanel({ visible, options, chosen, onChoose, onClose }: WeekPanelProps) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  return (
    <BottomPanel
      visible={visible}
      onClose={onClose}
      label={t('plan.selectWeek')}
      style={{ minHeight: height * 0.6, maxHeight: height * 0.9, paddingBottom: insets.bottom }}
    >
      <SheetHeader title={t('plan.selectWeek')} onClose={onClose} />
      <ScrollView role="radiogroup" contentContainerStyle={styles.weeks}>
        {options.map(({ offset, label }) => (
          <ChoiceRow
            key={offset}
            label={label}
            isChosen={offset === chosen}
            onPress={() => onChoose(offset)}
          />
        ))}
      </ScrollView>
    </BottomPanel>
  )
}

const styles = StyleSheet.create({
  weeks: { paddingBottom: 8 },
})
