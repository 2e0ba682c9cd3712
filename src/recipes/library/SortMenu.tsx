import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import type { RecipeSortKey } from '../../domain/recipeSearch'
import { ThemedText } from '../../frame/controls/ThemedText'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'
import { SORT_SECTIONS, sortLabel, spokenSortLabel } from './sortChoices'
import type { SortMenuPlace } from './sortMenuLayout'

interface SortMenuProps {
  visible: boolean
  place: SortMenuPlace
  sortKey: RecipeSortKey
  onChoose: (sortKey: RecipeSortKey) => void
  onClose: () => void
}

export function SortMenu({ visible, place, sortKey, onChoose, onClose }: SortMenuProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.cancel')}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
      />
      <View style={[styles.menu, { backgroundColor: colors.surface }, cardStyle, place]}>
        <ScrollView role="radiogroup" contentContainerStyle={styles.sections}>
          {SORT_SECTIONS.map((section, index) => (
            <View
              key={section.title}
              style={[
                styles.section,
                // The counts are another kind of order than the recipe's own details above.
                index === SORT_SECTIONS.length - 1 && [styles.divider, { borderColor: colors.border }],
              ]}
            >
              <ThemedText role="heading" style={[styles.title, { color: colors.textSecondary }]}>
                {t(section.title)}
              </ThemedText>
              {section.choices.map(choice => {
                const chosen = choice.key === sortKey
                return (
                  <Pressable
                    key={choice.key}
                    role="radio"
                    aria-checked={chosen}
                    accessibilityLabel={spokenSortLabel(t, section, choice)}
                    onPress={() => {
                      haptics.selection()
                      onChoose(choice.key)
                    }}
                    style={({ pressed }) => [
                      styles.choice,
                      pressed && { backgroundColor: colors.surfaceAlt },
                      chosen && { backgroundColor: colors.primarySoft },
                    ]}
                  >
                    <View style={styles.labelRow}>
                      <ThemedText numberOfLines={1} style={[styles.label, { color: colors.text }]}>
                        {sortLabel(t, choice)}
                      </ThemedText>
                      {chosen && <MaterialIcons name="check" size={16} color={colors.primary} />}
                    </View>
                    {choice.hint && (
                      <ThemedText numberOfLines={1} style={[styles.hint, { color: colors.textMuted }]}>
                        {t(choice.hint)}
                      </ThemedText>
                    )}
                  </Pressable>
                )
              })}
            </View>
          ))}
        </ScrollView>
      </View>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    borderRadius: 16,
    overflow: 'hidden',
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.18)',
  },
  sections: { paddingVertical: 6 },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 14,
    paddingRight: 8,
    paddingVertical: 3,
  },
  divider: { borderTopWidth: StyleSheet.hairlineWidth, marginTop: 3, paddingTop: 6 },
  title: { width: 54, fontSize: 13, lineHeight: 18 },
  choice: {
    flex: 1,
    minHeight: 42,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 10,
  },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  hint: { fontSize: 11, lineHeight: 15 },
})
