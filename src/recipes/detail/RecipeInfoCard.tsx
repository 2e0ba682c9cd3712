/*
 * Renders the card that introduces a recipe: its name and category, the introduction taken from
 * its description, a wrapping row of facts, and the nutrition strip. Every part but the name is
 * conditional, so a recipe with nothing else filled in gives a card with its name, plus the strip
 * if the display preference asks for it. The card keeps no state: the recipe comes in through
 * props and a press on the source goes out through onOpenSource. The source text itself is used
 * here only to choose the badge.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { splitRecipeDescription } from '../../domain/curatedDescriptions'
import type { Recipe } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useRecipeCaloriesEnabled } from '../../frame/recipe/displayPreferences'
import { durationText } from '../../frame/recipe/durationText'
import { NutritionStrip } from '../../frame/recipe/NutritionStrip'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { getSourcePlatform } from './recipeSource'

/** What the recipe is, before what goes into it. */
export function RecipeInfoCard({ recipe, onOpenSource }: { recipe: Recipe; onOpenSource: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // This preference alone decides whether the strip is rendered. A recipe without nutrition values
  // still reaches it, so the strip has to cope with missing ones.
  const showsNutrition = useRecipeCaloriesEnabled()
  const { name, category, description, duration, difficulty, sourceUrl } = recipe
  // A description that yields no introduction leaves out the whole text block, and with it the gap
  // of 12 that the card puts between its children.
  const { introduction } = splitRecipeDescription(description)
  // The double negations matter: an empty string left of && would itself become a child of a View,
  // where React Native expects text to sit inside a Text. The row of facts is tested as a whole
  // first, since an empty row would still take up a gap.
  return (
    <Card style={styles.card}>
      <View style={styles.title}>
        <ThemeHeading role="heading" style={[styles.name, { color: colors.text }]}>
          {name}
        </ThemeHeading>
        {!!category && (
          <ThemedText style={[styles.category, { color: colors.textSecondary }]}>
            {recipeLabel(t, category)}
          </ThemedText>
        )}
      </View>
      {!!introduction && (
        <ThemedText style={[styles.introduction, { color: colors.textSecondary }]}>{introduction}</ThemedText>
      )}
      {(!!duration || !!difficulty || !!sourceUrl) && (
        <View style={styles.meta}>
          {!!duration && <Fact icon="schedule">{durationText(t, duration)}</Fact>}
          {!!difficulty && <Fact icon="bar-chart">{translateDifficulty(t, difficulty)}</Fact>}
          {!!sourceUrl && <SourceLink source={sourceUrl} onPress={onOpenSource} />}
        </View>
      )}
      {showsNutrition && <NutritionStrip nutrition={recipe} />}
    </Card>
  )
}

interface FactProps {
  icon: IconName
  /**
   * Plain text only, as it goes straight into a single text element.
   */
  children: string
}

function Fact({ icon, children }: FactProps) {
  const colors = useThemeColors()
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={16} color={colors.icon} />
      <ThemedText style={[styles.factText, { color: colors.textSecondary }]}>{children}</ThemedText>
    </View>
  )
}

function SourceLink({ source, onPress }: { source: string; onPress: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // A known platform brings a character and a colour for the badge; any other host brings only a
  // name, and the globe icon is drawn instead. The name is also part of a translation key, so a
  // platform added with a badge needs its own text under recipes.platform.
  const { name, badgeText, badgeColor } = getSourcePlatform(source)
  return (
    <Pressable
      role="link"
      accessibilityLabel={t('recipes.openSourceUrl')}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.fact, pressed && styles.pressed]}
    >
      <Icon name="link" size={16} color={colors.primary} />
      <ThemedText style={[styles.factText, { color: colors.primary }]}>{t('recipes.sourceUrl')}</ThemedText>
      {badgeText ? (
        <View
          accessibilityLabel={t(`recipes.platform.${name}`)}
          style={[styles.badge, { backgroundColor: badgeColor }]}
        >
          <ThemedText style={styles.badgeText}>{badgeText}</ThemedText>
        </View>
      ) : (
        <Icon name="public" size={16} color={colors.primary} />
      )}
    </Pressable>
  )
}

/**
 * Both the fact and its text may shrink, so a long duration wraps inside the row instead of
 * running past the card's edge.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  title: { gap: 2 },
  name: { fontSize: 21, lineHeight: 29, fontWeight: '700' },
  category: { fontSize: 14, lineHeight: 20 },
  introduction: { fontSize: 14, lineHeight: 22 },
  meta: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 10 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  factText: { flexShrink: 1, fontSize: 13, lineHeight: 19 },
  pressed: { opacity: 0.6 },
  badge: { width: 18, height: 18, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  badgeText: { color: '#ffffff', fontSize: 11, lineHeight: 15, fontWeight: '800' },
})
