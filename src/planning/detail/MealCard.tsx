import { Pressable, StyleSheet, View } from 'react-native'
import { getMealEmoji } from '../../domain/meals'
import type { PlanRecipeRef, Recipe } from '../../domain/records'
import { Card } from '../../frame/controls/Card'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { RecipePicture } from '../../frame/controls/RecipePicture'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { durationText } from '../../frame/recipe/durationText'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export interface PlannedDish extends PlanRecipeRef {
  /** Absent once it has left the library. */
  recipe?: Recipe
}

interface MealCardProps {
  mealId: string
  mealName: string
  dishes: PlannedDish[]
  onOpenRecipe: (recipeId: number) => void
}

export function MealCard({ mealId, mealName, dishes, onOpenRecipe }: MealCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <ThemedText aria-hidden style={styles.emoji}>
          {getMealEmoji(mealId)}
        </ThemedText>
        <ThemeHeading role="heading" numberOfLines={1} style={[styles.mealName, { color: colors.text }]}>
          {mealName}
        </ThemeHeading>
        <ThemedText style={[styles.count, { color: colors.textMuted }]}>
          {t('plan.recipeCount', dishes.length)}
        </ThemedText>
      </View>
      {dishes.map((dish, index) => (
        <Pressable
          key={index}
          role="button"
          disabled={!dish.recipe}
          onPress={() => onOpenRecipe(dish.id)}
          style={({ pressed }) => [
            styles.dish,
            index > 0 && [styles.divider, { borderColor: colors.border }],
            pressed && styles.pressed,
          ]}
        >
          <DishContent {...dish} />
        </Pressable>
      ))}
    </Card>
  )
}

function DishContent({ name, category, recipe }: PlannedDish) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const shownCategory = recipe?.category ?? category
  return (
    <>
      <RecipePicture uri={recipe?.image} size={50} />
      <View style={styles.dishTexts}>
        <ThemedText numberOfLines={2} style={[styles.dishName, { color: colors.text }]}>
          {recipe?.name || name}
        </ThemedText>
        <View style={styles.facts}>
          {!!shownCategory && (
            <ThemedText numberOfLines={1} style={[styles.fact, { color: colors.textMuted }]}>
              {recipeLabel(t, shownCategory)}
            </ThemedText>
          )}
          <Fact icon="schedule">{recipe?.duration && durationText(t, recipe.duration)}</Fact>
          <Fact icon="bar-chart">{recipe?.difficulty && translateDifficulty(t, recipe.difficulty)}</Fact>
        </View>
      </View>
      {recipe && <Icon name="chevron-right" size={22} color={colors.icon} />}
    </>
  )
}

interface FactProps {
  icon: IconName
  children: string | undefined
}

function Fact({ icon, children }: FactProps) {
  const colors = useThemeColors()
  if (!children?.trim()) return null
  return (
    <View style={styles.iconAndText}>
      <Icon name={icon} size={14} color={colors.textMuted} />
      <ThemedText numberOfLines={1} style={[styles.fact, { color: colors.textMuted }]}>
        {children}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { paddingBottom: 6 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 4 },
  emoji: { fontSize: 18, lineHeight: 24 },
  mealName: { flex: 1, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  count: { fontSize: 13, lineHeight: 18 },
  dish: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  pressed: { opacity: 0.6 },
  dishTexts: { flex: 1, minWidth: 0, gap: 3 },
  dishName: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 2 },
  iconAndText: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 3 },
  fact: { flexShrink: 1, fontSize: 12, lineHeight: 17 },
})
