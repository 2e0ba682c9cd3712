import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Easing } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { WeekOption } from '../planWeeks'
import { BottomPanel } from './BottomPanel'

const TIMING = { duration: 200, easing: Easing.bezier(0.4, 0, 0.2, 1) }
const MOTION = { from: 100, opening: TIMING, closing: TIMING }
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
      motion={MOTION}
      style={{ minHeight: height * 0.6, maxHeight: height * 0.9, paddingBottom: insets.bottom }}
    >
      <View style={styles.header}>
        <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
          {TITLE}
        </ThemedText>
        <IconButton icon="close" label={t('common.cancel')} color={colors.icon} onPress={onClose} />
      </View>
      <ScrollView role="radiogroup" contentContainerStyle={styles.weeks}>
        {options.map(({ offset, label }) => {
          const isChosen = offset === chosen
          return (
            <Pressable
              key={offset}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChoose(offset)}
              style={({ pressed }) => [
                styles.week,
                pressed && { backgroundColor: colors.surfaceAlt },
                isChosen && { backgroundColor: colors.primarySoft },
              ]}
            >
              <ThemedText
                style={[
                  styles.label,
                  isChosen ? [styles.chosenLabel, { color: colors.primary }] : { color: colors.text },
                ]}
              >
                {label}
              </ThemedText>
            </Pressable>
          )
        })}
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
  weeks: { gap: 4, paddingHorizontal: 8, paddingVertical: 8 },
  week: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 12 },
  label: { fontSize: 16, lineHeight: 22 },
  chosenLabel: { fontWeight: '600' },
})
