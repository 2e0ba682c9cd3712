import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { CardDialog } from '../../frame/controls/CardDialog'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { ShoppingFilterOption } from './shoppingSources'

interface FilterPickerProps {
  visible: boolean
  title: string
  options: ShoppingFilterOption[]
  /** Said below the options when it is given. */
  emptyText?: string
  chosen: string
  onChoose: (value: string) => void
  onClose: () => void
  /** Above the options. */
  children?: ReactNode
}

export function FilterPicker(props: FilterPickerProps) {
  const { visible, title, options, emptyText, chosen, onChoose, onClose, children } = props
  const colors = useThemeColors()
  const { height } = useWindowDimensions()
  return (
    <CardDialog
      visible={visible}
      title={title}
      onClose={onClose}
      style={[styles.card, { maxHeight: height * 0.8 }]}
    >
      {children}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        contentContainerStyle={styles.options}
      >
        {options.map(({ value, label, detail }) => {
          const isChosen = value === chosen
          return (
            <Pressable
              key={value}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChoose(value)}
              style={({ pressed }) => [
                styles.option,
                pressed && { backgroundColor: colors.surfaceAlt },
                isChosen && { backgroundColor: colors.primarySoft },
              ]}
            >
              <View style={styles.texts}>
                <ThemedText
                  numberOfLines={1}
                  style={[
                    styles.label,
                    isChosen ? [styles.strong, { color: colors.primary }] : { color: colors.text },
                  ]}
                >
                  {label}
                </ThemedText>
                {detail && (
                  <ThemedText style={[styles.detail, { color: colors.textMuted }]}>{detail}</ThemedText>
                )}
              </View>
              {isChosen && <MaterialIcons name="check" size={20} color={colors.primary} />}
            </Pressable>
          )
        })}
        {emptyText && (
          <ThemedText style={[styles.empty, { color: colors.textMuted }]}>{emptyText}</ThemedText>
        )}
      </ScrollView>
    </CardDialog>
  )
}

export function FilterSearch({ text, onType }: { text: string; onType: (text: string) => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return (
    <View style={[styles.search, { backgroundColor: colors.surfaceAlt }, fieldStyle]}>
      <MaterialIcons name="search" size={20} color={colors.icon} />
      <AppTextInput
        value={text}
        onChangeText={onType}
        placeholder={t('common.search')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('common.search')}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        style={[styles.searchText, { color: colors.text }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 320 },
  list: { flexGrow: 0, flexShrink: 1, maxHeight: 360, marginTop: 10 },
  options: { gap: 2, paddingHorizontal: 8 },
  option: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
  },
  texts: { flex: 1, minWidth: 0 },
  label: { fontSize: 15, lineHeight: 21 },
  strong: { fontWeight: '700' },
  detail: { fontSize: 12, lineHeight: 17 },
  empty: { padding: 16, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    marginHorizontal: 16,
    paddingLeft: 12,
    borderRadius: 14,
    overflow: 'hidden',
  },
  searchText: { flex: 1, minWidth: 0, paddingHorizontal: 8, fontSize: 15 },
})
