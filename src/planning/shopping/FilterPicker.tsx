import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import { CardDialog } from '../../frame/controls/CardDialog'
import { ChoiceRow } from '../../frame/controls/ChoiceRow'
import { ThemedText } from '../../frame/controls/ThemedText'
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
      <ScrollView role="radiogroup" keyboardShouldPersistTaps="handled" style={styles.list}>
        {options.map(({ value, label, detail }) => (
          <ChoiceRow
            key={value}
            label={label}
            detail={detail}
            isChosen={value === chosen}
            onPress={() => onChoose(value)}
          />
        ))}
        {emptyText && (
          <ThemedText style={[styles.empty, { color: colors.textMuted }]}>{emptyText}</ThemedText>
        )}
      </ScrollView>
    </CardDialog>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 320 },
  list: { flexGrow: 0, flexShrink: 1, maxHeight: 360, marginTop: 10 },
  empty: { padding: 16, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
