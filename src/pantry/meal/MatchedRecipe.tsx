/*
 * Draws one card for a recipe that was matched with the pantry. The picture and the title open the
 * recipe, the text beneath unfolds the match, and the button passes the entry on to be added. The
 * card holds no state of its own: a press on the text reports an id through onUnfold, and the card
 * changes only when the parent sends a new isUnfolded.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import type { Recipe } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { RecipePicture } from '../../frame/controls/RecipePicture'
import { SoftButton } from '../../frame/controls/SoftButton'
import { TagLabel } from '../../frame/controls/TagLabel'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { listMatchDetails, listPairsToCheck, summarizeMatch } from './matchTexts'
import type { RecipeMatch } from './recipeMatches'

interface MatchedRecipeProps {
  /**
   * Goes back whole through onAdd, so the receiver has the match as well as the recipe;
   * onShowRecipe gets the recipe alone.
   */
  entry: RecipeMatch
  /** Shows the match line by line in place of its summary. */
  isUnfolded: boolean
  /**
   * False disables the add button only; the recipe can still be opened and the match unfolded.
   */
  canAdd: boolean
  /** Nothing when the row folds again. */
  onUnfold: (id: number | undefined) => void
  onShowRecipe: (recipe: Recipe) => void
  onAdd: (entry: RecipeMatch) => void
}

/** A recipe, what of it is at home, and the way into a meal. */
export function MatchedRecipe({
  entry,
  isUnfolded,
  canAdd,
  onUnfold,
  onShowRecipe,
  onAdd,
}: MatchedRecipeProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { recipe, match } = entry
  const { name } = recipe
  const showRecipe = () => onShowRecipe(recipe)
  // A single pair to check is enough to show the suggestion tag. The title is then cut to one line
  // instead of two, since the tag stands beside it.
  const isSuggested = listPairsToCheck(match).length > 0
  // Needed even while unfolded, because the accessibility label reads the name and this summary in
  // both states. The visible lines switch to listMatchDetails, and their text serves as the React
  // key, so lines of one match have to differ.
  const summary = summarizeMatch(t, match)
  return (
    <Card onSheet style={styles.card}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.labelled', t('pantryMeal.details'), name)}
        onPress={showRecipe}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <RecipePicture uri={recipe.image} size={72} />
      </Pressable>
      <View style={styles.texts}>
        <Pressable
          role="button"
          onPress={showRecipe}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <ThemedText numberOfLines={isSuggested ? 1 : 2} style={[styles.name, { color: colors.text }]}>
            {name}
          </ThemedText>
          {isSuggested && <TagLabel small label={t('pantryMeal.aiSuggestion')} />}
        </Pressable>
        <Pressable
          role="button"
          accessibilityLabel={name + t('common.comma') + summary}
          aria-expanded={isUnfolded}
          onPress={() => onUnfold(isUnfolded ? undefined : recipe.id)}
          style={({ pressed }) => [styles.summary, pressed && styles.pressed]}
        >
          <View style={styles.details}>
            {(isUnfolded ? listMatchDetails(t, match) : [summary]).map(line => (
              <ThemedText
                key={line}
                numberOfLines={isUnfolded ? undefined : 1}
                style={[styles.detail, { color: colors.textSecondary }]}
              >
                {line}
              </ThemedText>
            ))}
          </View>
          <Icon name={isUnfolded ? 'expand-less' : 'expand-more'} size={20} color={colors.icon} />
        </Pressable>
        <View style={styles.add}>
          <SoftButton
            icon="event-available"
            label={t('recipePlan.add')}
            accessibilityLabel={`${t('recipePlan.add')} ${name}`}
            disabled={!canAdd}
            onPress={() => onAdd(entry)}
          />
        </View>
      </View>
    </Card>
  )
}

/**
 * In the text columns, minWidth 0 lets flex items become narrower than their content on the web,
 * so a long line is cut or wrapped and doesn't widen the card. The name has flexShrink for a
 * similar reason: it gives way to the tag beside it.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, padding: 12 },
  texts: { flex: 1, minWidth: 0 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  summary: { flexDirection: 'row', gap: 4, paddingVertical: 10 },
  details: { flex: 1, minWidth: 0, gap: 3 },
  detail: { fontSize: 13, lineHeight: 19 },
  add: { alignSelf: 'flex-end' },
  pressed: { opacity: 0.6 },
})
