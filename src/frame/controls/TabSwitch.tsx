import { Pressable, StyleSheet, View } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

interface TabSwitchProps<Tab extends string> {
  tabs: readonly { tab: Tab; label: string }[]
  shown: Tab
  onChoose: (tab: Tab) => void
  testID?: string
  /** The start of each tab's own, which its name completes. */
  tabTestID?: string
}

/** Chooses what shows below: one of a few things side by side. */
export function TabSwitch<Tab extends string>({
  tabs,
  shown,
  onChoose,
  testID,
  tabTestID,
}: TabSwitchProps<Tab>) {
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return (
    <View
      role="tablist"
      testID={testID}
      style={[styles.tabs, { backgroundColor: colors.surfaceMuted }, fieldStyle]}
    >
      {tabs.map(({ tab, label }) => (
        <Pressable
          key={tab}
          role="tab"
          aria-selected={tab === shown}
          testID={tabTestID && tabTestID + tab}
          onPress={() => onChoose(tab)}
          style={({ pressed }) => [
            styles.tab,
            tab === shown ? { backgroundColor: colors.surface } : pressed && styles.pressed,
          ]}
        >
          <ThemedText
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            style={[styles.label, { color: tab === shown ? colors.primary : colors.textSecondary }]}
          >
            {label}
          </ThemedText>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 4, padding: 4, borderRadius: 16 },
  tab: { flex: 1, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
