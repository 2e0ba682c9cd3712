import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { CuratedRecipePack } from '../../curated/catalog/records'
import { CuratedCachedImage } from '../../curated/images/CuratedCachedImage'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { bookletText } from '../../frame/texts/bookletText'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** The cover of a booklet and what it is about, above its recipes. */
export function PackIntroduction({ pack }: { pack: CuratedRecipePack }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const [brokenCover, setBrokenCover] = useState<string>()
  const { height } = useWindowDimensions()
  const { coverImage, subtitle, description } = pack
  return (
    <View style={styles.introduction}>
      {coverImage && coverImage !== brokenCover && (
        <View
          style={[
            styles.cover,
            { backgroundColor: colors.surfaceMuted },
            cardStyle,
            // On a tablet's side the recipes show, too.
            { maxWidth: height * 0.6 },
          ]}
        >
          <CuratedCachedImage
            source={{ uri: coverImage }}
            style={StyleSheet.absoluteFill}
            resizeMode="cover"
            fadeDuration={0}
            onError={() => setBrokenCover(coverImage)}
          />
        </View>
      )}
      <View style={styles.texts}>
        {subtitle && (
          <ThemeHeading role="heading" style={[styles.subtitle, { color: colors.text }]}>
            {bookletText(t, subtitle)}
          </ThemeHeading>
        )}
        {description && (
          <ThemedText style={[styles.description, { color: colors.textMuted }]}>
            {bookletText(t, description)}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  introduction: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 16,
    rowGap: 10,
    paddingBottom: 4,
  },
  cover: { width: '100%', aspectRatio: 2, borderRadius: 16, overflow: 'hidden' },
  // Below the cover, or beside one that leaves room.
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 200, gap: 2 },
  subtitle: { fontSize: 16, lineHeight: 23, fontWeight: '700' },
  description: { fontSize: 12, lineHeight: 18 },
})
