import type { ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'
import type { SortMenuPlace } from './sortMenuLayout'

export interface SortMenuPanelProps {
  visible: boolean
  place: SortMenuPlace
  onClose: () => void
  children: ReactNode
}

/** Opens where the sort button was touched. */
export function SortMenuPanel({ visible, place, onClose, children }: SortMenuPanelProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <Pressable
        role="button"
        accessibilityLabel={t('common.cancel')}
        onPress={onClose}
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
      />
      <View
        role="dialog"
        aria-label={t('recipeList.sort')}
        style={[styles.menu, { backgroundColor: colors.surface }, cardStyle, place]}
      >
        <ScrollView role="radiogroup" contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
      </View>
    </OverlayWindow>
  )
}

interface SortOptionProps {
  label: string
  /** Says more than the label to those who can't see the menu. */
  spoken?: string
  hint?: string
  isChosen: boolean
  onPress: () => void
}

export function SortOption({ label, spoken = label, hint, isChosen, onPress }: SortOptionProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      accessibilityLabel={spoken}
      onPress={() => {
        haptics.selection()
        onPress()
      }}
      style={({ pressed }) => [
        styles.option,
        pressed && { backgroundColor: colors.surfaceAlt },
        isChosen && { backgroundColor: colors.primarySoft },
      ]}
    >
      <View style={styles.labelRow}>
        <ThemedText numberOfLines={1} style={[styles.label, { color: colors.text }]}>
          {label}
        </ThemedText>
        {isChosen && <Icon name="check" size={16} color={colors.primary} />}
      </View>
      {hint && (
        <ThemedText numberOfLines={1} style={[styles.hint, { color: colors.textMuted }]}>
          {hint}
        </ThemedText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    borderRadius: 16,
    overflow: 'hidden',
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.18)',
  },
  content: { paddingVertical: 6 },
  option: {
    flex: 1,
    minHeight: 42,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 10,
  },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  hint: { fontSize: 11, lineHeight: 15 },
})
