import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useThemeColors } from '../theme/useThemeColors'
import type { IllustratedIconName } from './IllustratedIcon'
import { ThemeHeading } from './ThemeHeading'

/** What a tab stands on. Its header is 44 high, so that titles don't jump from tab to tab. */
export function TabScreen({ children }: { children: ReactNode }) {
  const { background } = useThemeColors()
  const insets = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { backgroundColor: background, paddingTop: insets.top + 14 }]}>
      {children}
    </View>
  )
}

/** The name of a tab at the left of its header. */
export function TabTitle({ icon, children }: { icon: IllustratedIconName; children: string }) {
  const { primary } = useThemeColors()
  return (
    <ThemeHeading
      role="heading"
      icon={icon}
      numberOfLines={1}
      adjustsFontSizeToFit
      style={[styles.title, { color: primary }]}
    >
      {children}
    </ThemeHeading>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: { flexShrink: 1, fontSize: 22, lineHeight: 30, fontWeight: '700' },
})
