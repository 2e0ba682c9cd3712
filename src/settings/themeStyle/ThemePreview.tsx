import { Image, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

const handdrawnFood = require('../../../assets/images/themes/handdrawn-food.webp')

const TAB_ICONS = ['menu-book', 'event-note', 'rate-review', 'settings'] as const
const TAB_DRAWINGS = ['book', 'calendar', 'diary', 'settings'] as const

/** The Recipes tab in small, as it looks in the style in force. */
export function ThemePreview() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated, cardStyle, fieldStyle, buttonStyle } = useThemeStyles()
  const outline = { borderColor: colors.border }
  return (
    <View
      accessibilityLabel={t('settings.themeStylePreview')}
      style={[styles.card, outline, { backgroundColor: colors.surface }, cardStyle]}
    >
      <View style={styles.header}>
        <View style={styles.titles}>
          <ThemedText style={[styles.appName, { color: colors.textMuted }]}>Quorvel</ThemedText>
          <ThemedText style={[styles.title, { color: colors.text }]}>{t('recipes.sourceMine')}</ThemedText>
        </View>
        <View style={[styles.add, { backgroundColor: colors.primaryFill }, buttonStyle]}>
          <Icon name="add" size={20} color={colors.onPrimary} />
        </View>
      </View>
      <View style={[styles.search, outline, { backgroundColor: colors.background }, fieldStyle]}>
        <Icon name="search" size={18} color={colors.textMuted} />
        <ThemedText numberOfLines={1} style={[styles.searchText, { color: colors.textMuted }]}>
          {t('recipes.search')}
        </ThemedText>
      </View>
      {illustrated ? (
        <View
          role="img"
          accessibilityLabel={t('settings.themeStyleIllustratedIllustration')}
          style={styles.drawings}
        >
          <IllustratedIcon name="tomato" size={90} style={styles.tomato} />
          <IllustratedIcon name="egg" size={78} style={styles.egg} />
          <IllustratedIcon name="sprig" size={72} style={styles.sprig} />
        </View>
      ) : (
        <Image
          source={handdrawnFood}
          accessibilityLabel={t('settings.themeStyleIllustration')}
          resizeMode="contain"
          style={styles.picture}
        />
      )}
      <View style={[styles.tabs, outline]}>
        {illustrated
          ? TAB_DRAWINGS.map(name => <IllustratedIcon key={name} name={name} size={25} />)
          : TAB_ICONS.map((name, place) => (
              <Icon key={name} name={name} size={21} color={place === 0 ? colors.primary : colors.icon} />
            ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: 16, paddingBottom: 0, borderRadius: 18, borderWidth: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  titles: { flex: 1 },
  appName: { fontSize: 11, lineHeight: 16 },
  title: { fontSize: 24, lineHeight: 32, fontWeight: '700' },
  add: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  search: {
    height: 38,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginTop: 10,
    paddingHorizontal: 10,
    borderRadius: 12,
    borderWidth: 1,
  },
  searchText: { flex: 1, fontSize: 13, lineHeight: 19 },
  picture: { width: 190, height: 190, marginVertical: 14, alignSelf: 'center' },
  drawings: { width: 240, height: 190, marginVertical: 14, alignSelf: 'center' },
  tomato: { position: 'absolute', left: 18, top: 51, transform: [{ rotate: '-8deg' }] },
  egg: { position: 'absolute', right: 24, top: 68, transform: [{ rotate: '14deg' }] },
  sprig: { position: 'absolute', left: 107, top: 15, transform: [{ rotate: '22deg' }] },
  tabs: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    borderTopWidth: 1,
  },
})
