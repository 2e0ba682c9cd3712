import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { foodName } from '../../frame/texts/foodName'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { expiryText, quantityText } from '../foodLabels'
import type { IngredientPicker } from './useIngredientPicker'

/** What was picked so far, side by side: the chips below stay in their place while more is picked. */
export function PendingIngredients({ pending, isBusy, edit }: IngredientPicker) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <View style={styles.group}>
      <ThemedText role="heading" style={[styles.title, { color: colors.textSecondary }]}>
        {t('pantryDetail.pending', pending.length)}
      </ThemedText>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.cards}
      >
        {pending.map(food => (
          <Pressable
            key={food.canonicalName}
            role="button"
            disabled={isBusy}
            onPress={() => edit(food.canonicalName)}
            style={({ pressed }) => [
              styles.card,
              { backgroundColor: colors.surface, borderColor: colors.border },
              cardStyle,
              pressed && styles.pressed,
            ]}
          >
            <View style={styles.texts}>
              <ThemedText numberOfLines={1} style={[styles.name, { color: colors.text }]}>
                {[foodName(t, food.canonicalName), food.quantity && quantityText(food.quantity, t)]
                  .filter(Boolean)
                  .join(' · ')}
              </ThemedText>
              {food.expiresOn && (
                <ThemedText numberOfLines={1} style={[styles.expiry, { color: colors.textMuted }]}>
                  {expiryText(food, t)}
                </ThemedText>
              )}
            </View>
            <Icon name="edit" size={16} color={colors.icon} />
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  title: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  strip: { marginHorizontal: -16 },
  cards: { gap: 8, paddingHorizontal: 16 },
  card: {
    maxWidth: 260,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 14,
  },
  texts: { flexShrink: 1 },
  name: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  expiry: { fontSize: 12, lineHeight: 17 },
  pressed: { opacity: 0.6 },
})
