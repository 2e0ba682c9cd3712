/*
 * Turns the release notes, fetched in the user's language, into a list of cards. Each card has the
 * version and date on one line and a bulleted row for every note. There is no wrapper around the
 * cards, so spacing between them is up to the parent and the card itself.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '../frame/controls/Card'
import { SectionHeading } from '../frame/controls/SectionHeading'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { getChangelog } from './releaseNotes'

/** A card for every release of the app. */
export function Changelog() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // The version is the card's key, and version plus text is the row's, so versions must differ
  // from each other, as must the notes within one release.
  return getChangelog(t).map(({ version, date, items }) => (
    <Card key={version} onSheet>
      <View style={styles.release}>
        <SectionHeading>{version}</SectionHeading>
        <ThemedText style={[styles.date, { color: colors.textMuted }]}>{date}</ThemedText>
      </View>
      {items.map(item => (
        <View key={`${version} ${item}`} style={styles.item}>
          <ThemedText aria-hidden style={[styles.text, { color: colors.primary }]}>
            •
          </ThemedText>
          <ThemedText style={[styles.text, styles.words, { color: colors.textSecondary }]}>{item}</ThemedText>
        </View>
      ))}
    </Card>
  ))
}

/**
 * The words take the width left by the bullet, so a long note wraps beside it.
 */
const styles = StyleSheet.create({
  release: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 12 },
  date: { fontSize: 13, lineHeight: 18 },
  item: { flexDirection: 'row', gap: 8, marginTop: 8 },
  text: { fontSize: 14, lineHeight: 21 },
  words: { flex: 1 },
})
