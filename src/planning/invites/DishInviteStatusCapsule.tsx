import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface DishInviteStatusCapsuleProps {
  /** How many invites guests can still answer. */
  count: number
  onPress: () => void
}

/** Says that guests are choosing dishes, and leads to what they have chosen. */
export function DishInviteStatusCapsule({ count, onPress }: DishInviteStatusCapsuleProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  if (count === 0) return null
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('plan.openDishInviteHistory')}
      accessibilityHint={t('plan.dishInviteHistoryHint')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.capsule,
        { backgroundColor: colors.primarySoft },
        chipStyle,
        pressed && styles.pressed,
      ]}
    >
      <Icon name="how-to-vote" size={18} color={colors.primary} />
      <ThemedText style={[styles.text, { color: colors.text }]}>
        {t('plan.dishInviteInProgress', count)}
      </ThemedText>
      <View style={styles.view}>
        <ThemedText style={[styles.viewText, { color: colors.primary }]}>
          {t('plan.viewDishInviteHistory')}
        </ThemedText>
        <Icon name="chevron-right" size={18} color={colors.primary} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  capsule: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 10,
    marginHorizontal: 16,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 20,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  view: { flexDirection: 'row', alignItems: 'center' },
  viewText: { fontSize: 13, lineHeight: 19, fontWeight: '600' },
})
