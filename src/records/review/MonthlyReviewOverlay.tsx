/*
 * Shows one month's cooking as a scrolling dialog inside an overlay window. The records and
 * recipes are first turned into one stats object, and the tile stage, the ingredient total and the
 * category chart read from that same object, while the record total and the weekly chart work on
 * the records themselves. No state is kept here: visibility, the month's data and the shuffle
 * number come in as props, and closing goes out through a callback. The selection of a tile lives
 * further down, in ReviewStage.
 */
import { BlurView } from 'expo-blur'
import { useMemo } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { CookRecord, Recipe } from '../../domain/records'
import { IconButton } from '../../frame/controls/IconButton'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { foodName } from '../../frame/texts/foodName'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { buildMonthlyFoodStats } from '../monthlyFood'
import { CategoryChart } from './CategoryChart'
import { buildCategoryTotals, buildWeeklyCounts } from './monthReview'
import { ReviewCard } from './ReviewCard'
import { ReviewStage } from './ReviewStage'
import { WeeklyChart } from './WeeklyChart'

/**
 * Records are used as they come, without a check against the month, so the caller has to pass just
 * the records of that month.
 */
interface MonthlyReviewProps {
  /** The first day of the month. */
  month: Date
  /** The month's records, the latest first. */
  records: CookRecord[]
  /**
   * Used only together with the records, to work out the food stats.
   */
  recipes: Recipe[]
  /** Another number lays the tiles out anew. */
  shuffleNonce: number
  /**
   * Called both by the close button and by the back key. Nothing hides itself here, so the caller
   * has to set visible to false in response.
   */
  onClose: () => void
}

/** The month in review: its photos and ingredients as loose tiles, then its numbers. */
export function MonthlyReviewOverlay({ visible, ...review }: MonthlyReviewProps & { visible: boolean }) {
  // Takes visible for the window and hands the other props on unchanged, so a new prop of
  // MonthlyReviewProps reaches the content without a change here.
  return (
    <OverlayWindow visible={visible} fade onBackKey={review.onClose}>
      <MonthlyReview {...review} />
    </OverlayWindow>
  )
}

function MonthlyReview({ month, records, recipes, shuffleNonce, onClose }: MonthlyReviewProps) {
  // The stats depend on t too, because ingredient names are translated while they are built. A new
  // t therefore builds them again.
  const { t } = useLanguage()
  const { colorScheme } = useTheme()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  // Other numbers deal the tiles again.
  const stats = useMemo(
    () => buildMonthlyFoodStats(records, recipes, name => foodName(t, name)),
    [records, recipes, t],
  )
  // Categories with a total of zero are dropped, so this list can be empty; the last card then
  // shows a sentence in place of the chart.
  const categoryTotals = buildCategoryTotals(stats.ingredients)
  const isDark = colorScheme === 'dark'
  // The order of the children matters: blur and tint come first so that the title bar and the
  // cards are drawn over them. Both are positioned absolutely and so ignore the top inset, which
  // reaches up behind the status bar, while the padding pushes the title bar below it. The bottom
  // inset is added inside the scrolled content instead, so cards can pass behind that area but the
  // last one can still be scrolled clear of it.
  return (
    <View
      role="dialog"
      aria-label={t('record.statsTitle')}
      style={[styles.screen, { paddingTop: insets.top }]}
    >
      <BlurView
        intensity={isDark ? 30 : 42}
        tint={isDark ? 'dark' : 'light'}
        style={StyleSheet.absoluteFill}
      />
      <View style={[StyleSheet.absoluteFill, styles.tint, { backgroundColor: colors.background }]} />
      <TitleBar
        title={t('record.statsTitle')}
        right={
          <IconButton
            icon="close"
            label={t('record.statsCloseLabel')}
            color={colors.text}
            disc="onScreen"
            onPress={onClose}
          />
        }
      />
      <SoftEdge />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 24 }]}
      >
        <ReviewStage {...{ month, records, stats, shuffleNonce }} />
        <ReviewCard>
          <View style={styles.totals}>
            <Total label={t('record.statsAllRecords')} value={records.length} />
            <Total label={t('record.statsAllIngredients')} value={stats.ingredientTotal} />
          </View>
        </ReviewCard>
        <ReviewCard title={t('record.statsWeekly')}>
          <WeeklyChart counts={buildWeeklyCounts(records)} />
        </ReviewCard>
        <ReviewCard title={t('record.statsCategories')}>
          {categoryTotals.length > 0 ? (
            <CategoryChart totals={categoryTotals} />
          ) : (
            <ThemedText style={[styles.none, { color: colors.textMuted }]}>
              {t('record.statsNoIngredients')}
            </ThemedText>
          )}
        </ReviewCard>
      </ScrollView>
    </View>
  )
}

/**
 * One number above its label. Each takes an equal share of the row through flex, so two of them
 * split the card in half.
 */
function Total({ label, value }: { label: string; value: number }) {
  const colors = useThemeColors()
  return (
    <View style={styles.total}>
      <ThemedText style={[styles.value, { color: colors.primary }]}>{value}</ThemedText>
      <ThemedText style={[styles.label, { color: colors.textMuted }]}>{label}</ThemedText>
    </View>
  )
}

/**
 * The tint's opacity of 0.9 lets a tenth of the blur shine through; at 1 the blur behind it would
 * be hidden.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  tint: { opacity: 0.9 },
  content: { gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE },
  totals: { flexDirection: 'row' },
  total: { flex: 1, alignItems: 'center' },
  value: { fontSize: 30, lineHeight: 38, fontWeight: '700' },
  label: { fontSize: 13, lineHeight: 18 },
  none: { fontSize: 14, lineHeight: 20 },
})
