import { Pressable, StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { DetailLayout } from './useDetailLayout'

const CHOICES = [
  { layout: 'stacked', label: 'recipes.useStackedDetail' },
  { layout: 'tabs', label: 'recipes.useTabbedDetail' },
] as const

interface LayoutSwitcherProps {
  layout: DetailLayout
  onChoose: (layout: DetailLayout) => void
}

export function LayoutSwitcher({ layout, onChoose }: LayoutSwitcherProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View role="tablist" style={[styles.switcher, { borderColor: colors.border }]}>
      {CHOICES.map(choice => (
        <Pressable
          key={choice.layout}
          role="tab"
          aria-selected={choice.layout === layout}
          accessibilityLabel={t(choice.label)}
          hitSlop={{ top: 5, bottom: 5 }}
          onPress={() => onChoose(choice.layout)}
          style={styles.choice}
        >
          <LayoutModeIcon
            layout={choice.layout}
            color={choice.layout === layout ? colors.primary : colors.textMuted}
          />
        </Pressable>
      ))}
    </View>
  )
}

function LayoutModeIcon({ layout, color }: { layout: DetailLayout; color: string }) {
  if (layout === 'tabs') {
    return (
      <View style={[styles.glyph, styles.panes]}>
        <View style={[styles.pane, { borderColor: color }]} />
        <View style={[styles.pane, { borderColor: color }]} />
      </View>
    )
  }
  const line = <View style={[styles.line, { backgroundColor: color }]} />
  return (
    <View style={[styles.glyph, styles.lines]}>
      {line}
      {line}
      {line}
    </View>
  )
}

const styles = StyleSheet.create({
  switcher: { flexDirection: 'row', borderWidth: 1, borderRadius: 10 },
  choice: { width: 40, height: 32, alignItems: 'center', justifyContent: 'center' },
  glyph: { width: 17, height: 14 },
  lines: { justifyContent: 'space-between' },
  line: { height: 2, borderRadius: 1 },
  panes: { flexDirection: 'row', gap: 3 },
  pane: { flex: 1, borderWidth: 1.5, borderRadius: 2 },
})
