import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { ThemedText } from '../../../frame/controls/ThemedText'
import { useLanguage } from '../../../frame/LanguageProvider'
import { useThemeColors } from '../../../frame/theme/useThemeColors'
import type { FeatureShowcaseItem } from '../showcaseSessions'
import { getPreviewVariant, StoryPreview } from './StoryPreview'
import type { StoryColors } from './storyColors'

/** In a narrower window the large letters would push the last character of a Chinese title into a line of its own. */
const LARGE_TITLE_FITS = 390

interface StoryPageProps {
  item: FeatureShowcaseItem
  active: boolean
  colors: StoryColors
  compact: boolean
  previewHeight: number
}

/** What a feature is good for, in a few words and a picture. */
export function StoryPage({ item, active, colors, compact, previewHeight }: StoryPageProps) {
  const { t } = useLanguage()
  const { text, textSecondary } = useThemeColors()
  const { width } = useWindowDimensions()
  const hasSmallTitle = compact || width < LARGE_TITLE_FITS
  const variant = getPreviewVariant(item.id)
  return (
    <ScrollView
      aria-hidden={!active}
      importantForAccessibility={active ? 'auto' : 'no-hide-descendants'}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.page, compact && styles.compactPage]}
    >
      <View style={styles.copy}>
        <View style={styles.eyebrow}>
          <View style={[styles.dash, { backgroundColor: colors.primary }]} />
          <ThemedText style={[styles.eyebrowLabel, { color: colors.deep }]}>
            {t(`showcase.eyebrow.${variant}`)}
          </ThemedText>
        </View>
        <ThemedText
          role="heading"
          style={[styles.title, hasSmallTitle && styles.smallTitle, { color: text }]}
        >
          {t(item.titleKey)}
        </ThemedText>
        <ThemedText
          style={[styles.description, compact && styles.compactDescription, { color: textSecondary }]}
        >
          {t(item.descriptionKey)}
        </ThemedText>
      </View>
      <StoryPreview
        variant={variant}
        height={previewHeight}
        active={active}
        colors={colors}
        compact={compact}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'space-evenly', gap: 20, paddingHorizontal: 20, paddingVertical: 16 },
  compactPage: { gap: 14, paddingVertical: 10 },
  copy: { gap: 8, paddingHorizontal: 4 },
  eyebrow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dash: { width: 22, height: 3, borderRadius: 2 },
  eyebrowLabel: { fontSize: 11, lineHeight: 16, fontWeight: '800', letterSpacing: 1.2 },
  title: { fontSize: 34, lineHeight: 42, fontWeight: '900' },
  smallTitle: { fontSize: 29, lineHeight: 36 },
  description: { fontSize: 15, lineHeight: 23 },
  compactDescription: { fontSize: 14, lineHeight: 20 },
})
