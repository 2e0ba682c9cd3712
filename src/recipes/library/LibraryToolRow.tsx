/*
 * Draws one bordered bar with a search field, a sort button and, where the caller passes a layout,
 * a button that switches it. The bar keeps no state: the text, the marks and the shown layout come
 * in as props, and each tap or typed letter goes straight back to the caller. Both buttons share
 * one component, which gives them the same size, dividing line and pressed look.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Icon, type IconName } from '../../frame/controls/Icon'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { LayoutMode } from './useLayoutMode'

interface LibraryToolRowProps {
  /**
   * The field is controlled: it shows this text, so the caller has to store what onSearch reports
   * or the typing won't stay.
   */
  searchText: string
  onSearch: (text: string) => void
  /** The user chose an order of their own. */
  isSorted: boolean
  /**
   * Receives the press event itself, which tells the caller where on the screen the tap was.
   */
  onSortPress: (event: GestureResponderEvent) => void
  /** Absent where there is only one. */
  layout?: { shown: LayoutMode; isChanging: boolean; onToggle: () => void }
}

/** The search box with the sort button and the switch between list and grid. */
export function LibraryToolRow({ searchText, onSearch, isSorted, onSortPress, layout }: LibraryToolRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  // The theme's fieldStyle comes last, so whatever it sets wins over the colours and the border
  // given before it.
  return (
    <View style={[styles.group, { backgroundColor: colors.surface, borderColor: colors.border }, fieldStyle]}>
      <Icon name="search" size={20} color={colors.icon} />
      <AppTextInput
        value={searchText}
        onChangeText={onSearch}
        placeholder={t('recipes.search')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('common.search')}
        returnKeyType="search"
        autoCorrect={false}
        style={[styles.field, { color: colors.text }]}
      />
      <ToolButton icon="swap-vert" label={t('recipeList.sort')} active={isSorted} onPress={onSortPress} />
      {layout && (
        <ToolButton
          icon={layout.shown === 'grid' ? 'grid-view' : 'view-list'}
          label={t('recipeList.changeLayout')}
          active={layout.shown === 'grid'}
          disabled={layout.isChanging}
          onPress={layout.onToggle}
        />
      )}
    </View>
  )
}

interface ToolButtonProps {
  icon: IconName
  label: string
  /**
   * Colours the icon alone. For sorting it means an order of the user's own, for the layout that
   * the grid is shown; the layout's icon likewise depicts the current layout, not the one that a
   * tap leads to.
   */
  active: boolean
  /**
   * Left out by the sort button, which can therefore be pressed at all times. While it is true,
   * presses are ignored and the button is drawn at half strength.
   */
  disabled?: boolean
  onPress: (event: GestureResponderEvent) => void
}

function ToolButton({ icon, label, active, disabled, onPress }: ToolButtonProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { borderColor: colors.border },
        pressed && { backgroundColor: colors.surfaceAlt },
        disabled && styles.dimmed,
      ]}
    >
      <Icon name={icon} size={22} color={active ? colors.primary : colors.icon} />
    </Pressable>
  )
}

/**
 * The hidden overflow cuts a pressed button's background off at the bar's rounded corners. In the
 * field, minWidth 0 lets it shrink on a narrow screen, so that the buttons keep their 44 by 44.
 */
const styles = StyleSheet.create({
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 16,
    overflow: 'hidden',
  },
  field: { flex: 1, minWidth: 0, height: 44, paddingHorizontal: 8, fontSize: 14 },
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: StyleSheet.hairlineWidth,
  },
  dimmed: { opacity: 0.5 },
})
