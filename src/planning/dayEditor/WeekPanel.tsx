import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { ChoiceRow } from '../../frame/controls/ChoiceRow'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { WeekOption } from '../planWeeks'

const TITLE = '选择周'

interface WeekPanelProps {
  visible: boolean
  options: WeekOption[]
  chosen: number
  onChoose: (offset: number) => void
  onClose: () => void
}

export function WeekPanel({ visible, options, chosen, onChoose, onClose }: WeekPanelProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  return (
    <BottomPanel
      visible={visible}
      onClose={onClose}
      label={TITLE}
      style={{ minHeight: height * 0.6, maxHeight: height * 0.9, paddingBottom: insets.bottom }}
    >
      <View style={styles.header}>
        <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
          {TITLE}
        </ThemedText>
        <IconButton icon="close" label={t('common.cancel')} color={colors.icon} onPress={onClose} />
      </View>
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
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 8,
    paddingTop: 12,
  },
  title: { fontSize: 18, lineHeight: 25, fontWeight: '700' },
  weeks: { paddingVertical: 8 },
})
