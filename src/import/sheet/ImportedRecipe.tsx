import { Pressable, StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { IconButton } from '../../frame/controls/IconButton'
import { MainButton } from '../../frame/controls/MainButton'
import { RecipePicture } from '../../frame/controls/RecipePicture'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { ExtractedRecipe } from '../extraction/extractedRecipe'
import type { RecipeImportEntry } from '../tasks/importEntry'
import type { ImageSwap } from './useImageSwap'

interface ImportedRecipeProps {
  entry: RecipeImportEntry
  result: ExtractedRecipe
  swap: ImageSwap
  /** It may be on its way into the library. */
  isSaving: boolean
  onDismiss: () => void
  onFillIn: () => void
}

export function ImportedRecipe({ entry, result, swap, isSaving, onDismiss, onFillIn }: ImportedRecipeProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const isPicked = swap.isOn && swap.picked?.id === entry.id
  const category = result.category ? recipeLabel(t, result.category) : t('recipes.untitledCategory')
  const counts = t('importSheet.counts', result.ingredients.length, result.steps.length)
  const recipe = (
    <Card
      onSheet
      style={[
        styles.card,
        isPicked && { backgroundColor: colors.primarySoft, borderColor: colors.primary, borderWidth: 1 },
      ]}
    >
      <View testID={`recipe-import-image-${entry.id}`}>
        <RecipePicture uri={result.image} size={56} />
      </View>
      <View aria-live="polite" style={styles.texts}>
        <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
          {result.name}
        </ThemedText>
        {entry.status === 'error' ? (
          <ThemedText style={[styles.meta, { color: colors.danger }]}>
            {t(storingFailure(entry.error, 'recipes.saveFailed'))}
          </ThemedText>
        ) : (
          <ThemedText numberOfLines={2} style={[styles.meta, { color: colors.textSecondary }]}>
            {`${category} · ${counts}`}
          </ThemedText>
        )}
      </View>
      {swap.isOn ? (
        <SwapBadge isPicked={isPicked} isSecond={!!swap.picked && !isPicked} />
      ) : (
        <View style={styles.actions}>
          <IconButton
            icon="close"
            label={`${t('common.delete')}: ${result.name}`}
            color={colors.icon}
            disabled={isSaving}
            onPress={onDismiss}
            style={styles.close}
          />
          <MainButton
            isNarrow
            label={t('importSheet.fillIn')}
            disabled={isSaving}
            onPress={onFillIn}
            style={styles.fillIn}
          />
        </View>
      )}
    </Card>
  )
  if (!swap.isOn) return recipe
  const isOut = !swap.canPick(entry)
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('importSheet.swapSelectImage', result.name)}
      aria-selected={isPicked}
      disabled={isOut}
      onPress={() => swap.canPick(entry) && swap.pick(entry)}
      style={({ pressed }) => [isOut && styles.out, pressed && styles.pressed]}
    >
      {recipe}
    </Pressable>
  )
}

/** Which of the two pictures to exchange this one is, or would be. */
function SwapBadge({ isPicked, isSecond }: { isPicked: boolean; isSecond: boolean }) {
  const { t } = useLanguage()
  const { primary, primarySoft, primaryFill, onPrimary } = useThemeColors()
  const label = isSecond ? 'swapTarget' : isPicked ? 'swapSelected' : 'swapSelect'
  return (
    <View style={styles.swap}>
      <View style={[styles.badge, { backgroundColor: isPicked ? primaryFill : primarySoft }]}>
        <ThemedText style={[styles.number, { color: isPicked ? onPrimary : primary }]}>
          {isSecond ? 2 : 1}
        </ThemedText>
      </View>
      <ThemedText style={[styles.meta, { color: primary }]}>{t(`importSheet.${label}`)}</ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  out: { opacity: 0.38 },
  pressed: { opacity: 0.78 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  meta: { fontSize: 13, lineHeight: 18 },
  actions: { alignItems: 'flex-end' },
  close: { marginTop: -10, marginRight: -10 },
  fillIn: { minHeight: 38, paddingHorizontal: 14 },
  swap: { alignItems: 'center', gap: 2 },
  badge: { width: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
})
