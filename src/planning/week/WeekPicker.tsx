import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedSurface } from '../../frame/controls/ThemedSurface'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'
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
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <View style={styles.screen}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        />
        <ThemedSurface
          role="dialog"
          aria-label={t('plan.selectWeek')}
          style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}
        >
          <View style={styles.header}>
            <ThemeHeading style={[styles.title, { color: colors.text }]}>{t('plan.selectWeek')}</ThemeHeading>
            <IconButton icon="close" label={t('common.cancel')} color={colors.icon} onPress={onClose} />
          </View>
          <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
            {listWeekOptions(today, t).map(option => {
              const isShown = option.offset === offset
              return (
                <Pressable
                  key={option.offset}
                  role="button"
                  aria-selected={isShown}
                  onPress={() => onChoose(option.offset)}
                  style={({ pressed }) => [
                    styles.option,
                    pressed && { backgroundColor: colors.surfaceAlt },
                    isShown && { backgroundColor: colors.primarySoft },
                  ]}
                >
                  <ThemedText
                    style={[
                      styles.label,
                      { color: isShown ? colors.primary : colors.text },
                      isShown && styles.shownLabel,
                    ]}
                  >
                    {option.label}
                  </ThemedText>
                </Pressable>
              )
            })}
          </ScrollView>
        </ThemedSurface>
      </View>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  card: {
    width: '100%',
    maxWidth: 360,
    borderRadius: 20,
    paddingHorizontal: 8,
    paddingTop: 8,
    paddingBottom: 12,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 12 },
  title: { fontSize: 18, lineHeight: 25, fontWeight: '700' },
  list: { maxHeight: 320, marginTop: 4 },
  option: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 12 },
  label: { fontSize: 15, lineHeight: 21 },
  shownLabel: { fontWeight: '700' },
})
