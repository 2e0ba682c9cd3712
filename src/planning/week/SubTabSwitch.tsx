import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { SubTab } from './subTabs'

const SUB_TABS = [
  { key: 'week', label: 'plan.subTabWeek' },
  { key: 'shopping', label: 'plan.subTabShopping' },
] as const

const EDGE = 3
const GAP = 4

interface SubTabSwitchProps {
  active: SubTab
  onSwitch: (subTab: SubTab) => void
}

export function SubTabSwitch({ active, onSwitch }: SubTabSwitchProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  const [width, setWidth] = useState(0)
  const pillWidth = Math.max((width - 2 * EDGE - GAP) / 2, 0)
  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[
        styles.switch,
        illustrated
          ? [styles.rounded, { backgroundColor: colors.surfaceMuted }]
          : [styles.ruled, { borderColor: colors.border }],
      ]}
    >
      <Animated.View
        aria-hidden
        style={[
          styles.pill,
          illustrated
            ? { backgroundColor: colors.primaryFill }
            : [styles.line, { borderColor: colors.primary }],
          { width: pillWidth, transform: [{ translateX: active === 'week' ? 0 : pillWidth + GAP }] },
          sliding,
        ]}
      />
      {SUB_TABS.map(({ key, label }) => {
        const isActive = key === active
        const activeColor = illustrated ? colors.onPrimary : colors.primary
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={isActive}
            onPress={() => onSwitch(key)}
            style={styles.half}
          >
            <ThemedText
              numberOfLines={1}
              style={[
                styles.label,
                { color: isActive ? activeColor : colors.textSecondary },
                isActive && styles.activeLabel,
              ]}
            >
              {t(label)}
            </ThemedText>
          </Pressable>
        )
      })}
    </View>
  )
}

const sliding = {
  transitionProperty: 'transform',
  transitionDuration: 220,
  transitionTimingFunction: cubicBezier(0.215, 0.61, 0.355, 1),
} as const

const styles = StyleSheet.create({
  switch: {
    flexDirection: 'row',
    gap: GAP,
    marginTop: 12,
    marginHorizontal: 16,
    padding: EDGE,
  },
  // What scrolls below would show beside the round ends.
  rounded: { marginBottom: 6, borderRadius: 22 },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth },
  pill: { position: 'absolute', top: EDGE, bottom: EDGE, left: EDGE, borderRadius: 19 },
  line: { bottom: 0, borderRadius: 0, borderBottomWidth: 2 },
  half: { flex: 1, minHeight: 40, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  label: { fontSize: 15, lineHeight: 21 },
  activeLabel: { fontWeight: '700' },
})
