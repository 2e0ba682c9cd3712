import { Pressable, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export type PageTab = 'recipe' | 'records'

const TABS = [
  { tab: 'recipe', label: 'recipes.recipeTab' },
  { tab: 'records', label: 'recipes.cookingRecordsTab' },
] as const

/** The recipe itself, or how it went each time. */
export function PageTabs({ tab: shown, onChoose }: { tab: PageTab; onChoose: (tab: PageTab) => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return (
    <View role="tablist" style={[styles.tabs, { backgroundColor: colors.surfaceMuted }, fieldStyle]}>
      {TABS.map(({ tab, label }) => (
        <Pressable
          key={tab}
          role="tab"
          aria-selected={tab === shown}
          onPress={() => onChoose(tab)}
          style={[styles.tab, tab === shown && { backgroundColor: colors.surface }]}
        >
          <ThemedText
            numberOfLines={1}
            style={[styles.label, { color: tab === shown ? colors.primary : colors.textSecondary }]}
          >
            {t(label)}
          </ThemedText>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 4, padding: 4, borderRadius: 16 },
  tab: { flex: 1, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
