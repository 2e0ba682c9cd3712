/*
 * Draws a row of tabs, one per entry in sources, and marks the one equal to shown. It keeps no
 * choice of its own: a press hands the tab's source to onChoose, and the mark moves once the
 * parent passes a new shown. Theme colours and the illustrated flag decide how the mark looks and
 * where it sits.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import type { RecipeSource } from './useRecipeSource'

interface SourceSwitchProps {
  sources: { source: RecipeSource; label: string }[]
  /**
   * Must equal the source of one entry, or no tab is marked.
   */
  shown: RecipeSource
  onChoose: (source: RecipeSource) => void
}

/** Heads the tab with what it can show, side by side. */
export function SourceSwitch({ sources, shown, onChoose }: SourceSwitchProps) {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View role="tablist" style={styles.sources}>
      {sources.map(({ source, label }) => {
        const isShown = source === shown
        // This tab alone gets the icon and may give up width: its text can shrink to 0.6 of 22,
        // about 13, before it is cut off.
        const hasDrawing = source === 'mine'
        return (
          <Pressable
            key={source}
            role="tab"
            accessibilityLabel={label}
            aria-selected={isShown}
            onPress={() => onChoose(source)}
            hitSlop={8}
            style={({ pressed }) => [hasDrawing && styles.own, pressed && styles.pressed]}
          >
            <ThemeHeading
              icon={hasDrawing ? 'book' : undefined}
              numberOfLines={1}
              adjustsFontSizeToFit={hasDrawing}
              minimumFontScale={0.6}
              style={[styles.label, { color: isShown ? colors.primary : colors.textSecondary }]}
            >
              {label}
            </ThemeHeading>
            {isShown && (
              <View
                style={[
                  styles.bar,
                  illustrated && hasDrawing && styles.besideDrawing,
                  { backgroundColor: colors.primary },
                ]}
              />
            )}
          </Pressable>
        )
      })}
    </View>
  )
}

/**
 * The bar is positioned absolutely, so marking a tab doesn't shift the row. In an illustrated
 * theme it starts at 40 instead of 0 under the tab with the icon.
 */
const styles = StyleSheet.create({
  sources: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 14 },
  // The kitchen may have a long name.
  own: { flexShrink: 1 },
  pressed: { opacity: 0.75 },
  label: { fontSize: 22, lineHeight: 30, fontWeight: '700' },
  bar: { position: 'absolute', left: 0, bottom: -5, width: 24, height: 3, borderRadius: 2 },
  besideDrawing: { left: 40 },
})
