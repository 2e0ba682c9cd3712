import { StyleSheet, View } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { splitHeadingStyle } from './headingLayout'
import { IllustratedIcon, type IllustratedIconName } from './IllustratedIcon'
import { ThemedText, type ThemedTextProps } from './ThemedText'

interface ThemeHeadingProps extends ThemedTextProps {
  /** Heads a section of a screen: underlined in the illustrated style. */
  section?: boolean
  /** Drawn before the title in the illustrated style. */
  icon?: IllustratedIconName
}

export function ThemeHeading({ section = false, icon, style, testID, ...rest }: ThemeHeadingProps) {
  const { illustrated } = useThemeStyles()
  const { surfaceMuted } = useThemeColors()
  if (!illustrated) return <ThemedText {...rest} testID={testID} style={style} />
  if (!section && !icon) return <ThemedText {...rest} testID={testID} variant="heading" style={style} />

  const { layout, text } = splitHeadingStyle(StyleSheet.flatten(style) ?? {})
  return (
    <View style={[styles.row, layout]} testID={testID && `${testID}-layout`}>
      {icon && <IllustratedIcon name={icon} size={section ? 30 : 32} style={styles.icon} />}
      <View style={styles.title}>
        {section && (
          <View
            style={[styles.underline, { backgroundColor: surfaceMuted }]}
            testID={testID && `${testID}-underline`}
          />
        )}
        <ThemedText {...rest} testID={testID} variant="heading" style={[text, styles.aboveUnderline]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { transform: [{ rotate: '-8deg' }] },
  title: { flexShrink: 1, minWidth: 0 },
  underline: {
    position: 'absolute',
    left: -1,
    bottom: 2,
    width: 28,
    height: 8,
    borderRadius: 6,
    transform: [{ rotate: '-3deg' }],
  },
  aboveUnderline: { zIndex: 1 },
})
