import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import type { TextKey } from '../../frame/texts'
import { getThemeColors } from '../../frame/theme/colors'
import { withThemeFont } from '../../frame/theme/fontRule'
import type { ThemeStyle } from '../../frame/theme/styles'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface Looks {
  name: TextKey
  description: TextKey
  icon: IconName
}

export const LOOKS: Record<ThemeStyle, Looks> = {
  classic: {
    name: 'settings.themeStyleClassic',
    description: 'settings.themeStyleClassicDescription',
    icon: 'restaurant-menu',
  },
  handdrawn: {
    name: 'settings.themeStyleHanddrawn',
    description: 'settings.themeStyleHanddrawnDescription',
    icon: 'auto-stories',
  },
  illustrated: {
    name: 'settings.themeStyleIllustrated',
    description: 'settings.themeStyleIllustratedDescription',
    icon: 'palette',
  },
}

interface ThemeStyleOptionProps {
  style: ThemeStyle
  disabled: boolean
  onSelect: (style: ThemeStyle) => void
}

/** One look of the app, its name written in its own font. */
export function ThemeStyleOption({ style, disabled, onSelect }: ThemeStyleOptionProps) {
  const { t } = useLanguage()
  const { themeStyle } = useTheme()
  const colors = useThemeColors()
  const { illustrated, cardStyle } = useThemeStyles()
  const { name, description } = LOOKS[style]
  const isChosen = style === themeStyle
  return (
    <Pressable
      role="radio"
      accessibilityLabel={t(name)}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={() => onSelect(style)}
      style={[
        styles.row,
        { backgroundColor: colors.surface, borderColor: colors.border },
        cardStyle,
        isChosen && { borderWidth: illustrated ? 1 : 1.5, borderColor: colors.primary },
      ]}
    >
      <Swatch style={style} />
      <View style={styles.texts}>
        <Text style={withThemeFont(style, [styles.name, { color: colors.text }])}>{t(name)}</Text>
        <ThemedText style={[styles.description, { color: colors.textSecondary }]}>
          {t(description)}
        </ThemedText>
      </View>
      <Icon
        name={isChosen ? 'check-circle' : 'radio-button-unchecked'}
        size={22}
        color={isChosen ? colors.primary : colors.textMuted}
      />
    </Pressable>
  )
}

/** The colours of a style, whatever style is in force. */
function Swatch({ style }: { style: ThemeStyle }) {
  const { colorScheme } = useTheme()
  const { background, border, primary, primarySoft, text } = getThemeColors(colorScheme, style)
  return (
    <View style={[styles.tile, { backgroundColor: background, borderColor: border }]}>
      {style === 'illustrated' ? (
        <IllustratedIcon name="tomato" size={30} />
      ) : (
        <Icon name={LOOKS[style].icon} size={27} color={primary} />
      )}
      <View style={styles.colors}>
        {[primary, primarySoft, text].map(color => (
          <View key={color} style={[styles.color, { backgroundColor: color }]} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 16,
    borderWidth: 1,
  },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
  description: { fontSize: 13, lineHeight: 19 },
  tile: {
    width: 56,
    height: 61,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 12,
    borderWidth: 1,
  },
  colors: { flexDirection: 'row', gap: 3 },
  color: { width: 8, height: 5, borderRadius: 2 },
})
