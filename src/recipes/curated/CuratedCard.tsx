/*
 * Shows a curated recipe as a card with two separate touch targets: the card opens the recipe, the
 * button adds it. The opening Pressable fills the card and is drawn first, with the visible
 * content layered over it. That content lets touches through by its pointerEvents, which is what
 * makes the whole surface respond. Whether the recipe is added or being added is decided by the
 * parent.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import type { CuratedRecipe } from '../../curated/catalog/records'
import { CuratedCachedImage } from '../../curated/images/CuratedCachedImage'
import { TagLabel } from '../../frame/controls/TagLabel'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeFacts } from '../../frame/recipe/recipeFacts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { NoDishPicture } from '../NoDishPicture'
import { AddCopyButton } from './AddCopyButton'

interface CuratedCardProps {
  recipe: CuratedRecipe
  isAdded: boolean
  isAdding: boolean
  onOpen: () => void
  onAdd: () => void
}

/**
 * Long recipes are cut to keep cards short: two tags, three ingredients, one line for each text.
 * With five ingredients the last two are left out, and shorter or empty lists need no special
 * case. Tags serve as keys, so the two shown must differ.
 */
export function CuratedCard({ recipe, isAdded, isAdding, onOpen, onAdd }: CuratedCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const { name, category, tags, ingredients, duration, durationDisplay, difficulty } = recipe
  // The thumbnail is preferred, as the picture is only 82 wide and high. The large image is used
  // when there is none, and the drawn placeholder when both are missing.
  const uri = recipe.thumbnailImage || recipe.image
  // The duration written for display wins over the plain one. The facts are joined into a single
  // line below the name.
  const facts = recipeFacts(t, { category, duration: durationDisplay || duration, difficulty })
  return (
    <View style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      {/* Below the rest, since a button can't hold another one. */}
      <Pressable
        role="button"
        accessibilityLabel={t('recipes.curatedView', name)}
        onPress={onOpen}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && { backgroundColor: colors.surfaceAlt }]}
      />
      <View style={styles.content}>
        <View style={[styles.picture, { backgroundColor: colors.surfaceMuted }]}>
          {uri ? (
            <CuratedCachedImage
              source={{ uri }}
              style={StyleSheet.absoluteFill}
              resizeMode="cover"
              fadeDuration={0}
              placeholder={<NoDishPicture />}
            />
          ) : (
            <NoDishPicture />
          )}
        </View>
        <View style={styles.texts}>
          <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
            {name}
          </ThemedText>
          <ThemedText numberOfLines={1} style={[styles.detail, { color: colors.textMuted }]}>
            {facts.join(' · ')}
          </ThemedText>
          <View style={styles.tags}>
            {tags.slice(0, 2).map(tag => (
              <TagLabel key={tag} small label={recipeLabel(t, tag)} />
            ))}
          </View>
        </View>
      </View>
      <View style={styles.footer}>
        <ThemedText
          numberOfLines={1}
          style={[styles.detail, styles.ingredients, { color: colors.textMuted }]}
        >
          {ingredients.slice(0, 3).join(t('common.listComma'))}
        </ThemedText>
        <AddCopyButton {...{ name, isAdded, isAdding }} onPress={onAdd} />
      </View>
    </View>
  )
}

/**
 * The pointerEvents here are part of how the card works. With 'none', content and ingredients pass
 * touches down to the Pressable beneath. The footer has 'box-none', so it lets them through itself
 * while its button still receives them. Without these, taps on the picture or texts would not open
 * the recipe. The card's hidden overflow keeps the pressed colour inside the rounded corners.
 */
const styles = StyleSheet.create({
  card: { padding: 10, gap: 8, borderRadius: 16, overflow: 'hidden' },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12, pointerEvents: 'none' },
  picture: {
    width: 82,
    height: 82,
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  detail: { fontSize: 12, lineHeight: 17 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'box-none' },
  ingredients: { flex: 1, minWidth: 0, pointerEvents: 'none' },
})
