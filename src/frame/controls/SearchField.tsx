import type { ComponentType } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { IconButton } from './IconButton'
import { ThemedTextInput, type ThemedTextInputProps } from './ThemedTextInput'

interface SearchFieldProps extends Pick<ThemedTextInputProps, 'editable' | 'maxLength'> {
  text: string
  onType: (text: string) => void
  /** What it looks for, in place of the plain "Search". */
  hint?: string
  /** A cross empties it. */
  canClear?: boolean
  /** The text field itself: a sheet has its own. */
  Input?: ComponentType<ThemedTextInputProps>
  style?: StyleProp<ViewStyle>
}

/** Narrows the list below it. */
export function SearchField({
  text,
  onType,
  hint,
  canClear = false,
  Input = ThemedTextInput,
  style,
  ...input
}: SearchFieldProps) {
  const { t } = useLanguage()
  const label = hint ?? t('common.search')
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return (
    <View style={[styles.box, { backgroundColor: colors.surfaceAlt }, fieldStyle, style]}>
      <Icon name="search" size={20} color={colors.icon} />
      <Input
        {...input}
        value={text}
        onChangeText={onType}
        placeholder={label}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={label}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        style={[styles.text, { color: colors.text }]}
      />
      {canClear && text !== '' && (
        <IconButton icon="close" label={t('common.clear')} color={colors.icon} onPress={() => onType('')} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    paddingLeft: 12,
    borderRadius: 14,
    overflow: 'hidden',
  },
  text: { flex: 1, minWidth: 0, height: 42, paddingHorizontal: 8, fontSize: 15 },
})
