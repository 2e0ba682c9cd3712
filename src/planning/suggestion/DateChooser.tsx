/*
 * Lets the user tick days in a dialog. The component keeps no choice of its own: a tap reports a
 * date to the caller, which is expected to pass the new list back in, and that list decides both
 * the ticks and the count in the footer. Closing therefore neither confirms nor discards anything.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { CardDialog } from '../../frame/controls/CardDialog'
import { MainButton } from '../../frame/controls/MainButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { describeDate, listOfferedDates } from './planPreferences'

interface DateChooserProps {
  visible: boolean
  today: string
  /**
   * Dates in the very form listOfferedDates gives, since they are matched as plain strings; in
   * another form a day would show as unchosen.
   */
  chosen: string[]
  /**
   * Called for a chosen day as well as an unchosen one, so the caller has to add or remove it as
   * fits.
   */
  onToggle: (date: string) => void
  /**
   * Runs for the done button and for the dialog's own closing alike.
   */
  onClose: () => void
}

/** Any of the coming days, one by one. */
export function DateChooser({ visible, today, chosen, onToggle, onClose }: DateChooserProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  // The illustrated theme fills a chosen day with primaryFill and takes the text colour that goes
  // on it; otherwise the fill is surfaceAlt under primary text. Fill and text have to change as a
  // pair to stay readable.
  const chosenLook = illustrated
    ? { fill: colors.primaryFill, text: colors.onPrimary }
    : { fill: colors.surfaceAlt, text: colors.primary }
  return (
    <CardDialog
      visible={visible}
      title={t('plan.aiSelectDate')}
      onClose={onClose}
      hasCloseButton
      style={styles.card}
    >
      <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
        {listOfferedDates(today).map(date => {
          const isChosen = chosen.includes(date)
          return (
            <Pressable
              key={date}
              role="checkbox"
              aria-checked={isChosen}
              testID={`ai-custom-date-option-${date}`}
              onPress={() => onToggle(date)}
              style={({ pressed }) => [
                styles.option,
                isChosen && { backgroundColor: chosenLook.fill },
                pressed && styles.pressed,
              ]}
            >
              <ThemedText
                style={[
                  styles.label,
                  { color: isChosen ? chosenLook.text : colors.text },
                  isChosen && styles.chosenLabel,
                ]}
              >
                {describeDate(date, resolvedLanguage)}
              </ThemedText>
            </Pressable>
          )
        })}
      </ScrollView>
      <View style={styles.footer}>
        <ThemedText style={[styles.count, { color: colors.textSecondary }]}>
          {t('plan.aiSelectedDates', chosen.length)}
        </ThemedText>
        <MainButton
          testID="ai-custom-date-done"
          label={t('common.done')}
          onPress={onClose}
          style={styles.done}
        />
      </View>
    </CardDialog>
  )
}

/**
 * A row takes 46 with its margin, so the list's 320 shows just under seven days before it scrolls.
 */
const styles = StyleSheet.create({
  card: { maxWidth: 360, maxHeight: '72%' },
  list: { maxHeight: 320, marginTop: 12, paddingHorizontal: 8 },
  option: {
    minHeight: 44,
    justifyContent: 'center',
    marginBottom: 2,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  pressed: { opacity: 0.6 },
  label: { fontSize: 15, lineHeight: 21 },
  chosenLabel: { fontWeight: '600' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingTop: 12,
    paddingHorizontal: 20,
  },
  count: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
  done: { paddingHorizontal: 24 },
})
