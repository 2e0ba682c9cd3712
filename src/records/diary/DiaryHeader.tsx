import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { monthTitle, yearMonthLabel } from '../recordLabels'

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
  const [previous, next] = [-1, 1].map(months =>
    yearMonthLabel(new Date(month.getFullYear(), month.getMonth() + months), resolvedLanguage),
  )
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        <ThemeHeading
          role="heading"
          icon="diary"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.titleText, { color: colors.primary }]}
        >
          {monthTitle(month, resolvedLanguage)}
        </ThemeHeading>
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

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  title: { flex: 1, minWidth: 0 },
  titleText: { fontSize: 22, lineHeight: 30, fontWeight: '700' },
  switcher: { flexDirection: 'row', alignItems: 'center', borderRadius: 21 },
  month: { minWidth: 70, fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'center' },
})
