/*
 * Shows the month's name, a switcher with an arrow on either side, and the button for the month
 * review. It keeps no month of its own: an arrow reports -1 or 1 through onTurn, and the new month
 * comes back as a prop.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { TabTitle } from '../../frame/controls/TabScreen'
import { ThemedText } from '../../frame/controls/ThemedText'
import { monthTitle, yearMonthLabel } from '../../frame/dateLabels'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface DiaryHeaderProps {
  month: Date
  onTurn: (months: 1 | -1) => void
  onOpenReview: () => void
}

/** The month's name beside the ways to its neighbours. */
export function DiaryHeader({ month, onTurn, onOpenReview }: DiaryHeaderProps) {
  const { t, resolvedLanguage } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  // Labels for the two arrows. Date carries a month that runs over into the year: December is 11,
  // so 11 + 1 gives January of the next year. The day is left out and becomes the 1st, which no
  // month lacks.
  const [previous, next] = [-1, 1].map(months =>
    yearMonthLabel(new Date(month.getFullYear(), month.getMonth() + months), resolvedLanguage),
  )
  // Cut to three characters on a narrow phone, so "December" becomes "Dec". The switcher still
  // shows the year and month.
  const title = monthTitle(month, resolvedLanguage)
  // Beside the buttons, "December" wants a wider phone.
  const isNarrow = useWindowDimensions().width < 400
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        <TabTitle icon="diary">{isNarrow ? title.slice(0, 3) : title}</TabTitle>
      </View>
      <View style={[styles.switcher, { backgroundColor: colors.surface }, chipStyle]}>
        <IconButton
          icon="chevron-left"
          label={previous ?? ''}
          color={colors.icon}
          onPress={() => onTurn(-1)}
        />
        <ThemedText numberOfLines={1} style={[styles.month, { color: colors.text }]}>
          {yearMonthLabel(month, resolvedLanguage)}
        </ThemedText>
        <IconButton icon="chevron-right" label={next ?? ''} color={colors.icon} onPress={() => onTurn(1)} />
      </View>
      <IconButton
        icon="bar-chart"
        label={t('record.statsOpenLabel')}
        color={colors.primary}
        onPress={onOpenReview}
        style={[{ backgroundColor: colors.surface }, chipStyle]}
      />
    </View>
  )
}

/**
 * The title gives way first, as it may shrink to nothing. The month's minimum width keeps the
 * arrows in place while shorter labels change.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  title: { flex: 1, minWidth: 0 },
  switcher: { flexDirection: 'row', alignItems: 'center', borderRadius: 21 },
  month: { minWidth: 70, fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'center' },
})
