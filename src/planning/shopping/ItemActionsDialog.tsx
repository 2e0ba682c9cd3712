import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { ShoppingItem } from '../../domain/records'
import { CardDialog } from '../../frame/controls/CardDialog'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export type ItemAction = 'purchased' | 'pantry' | 'delete'

interface ItemActionsDialogProps {
  /** The row that was pressed long. */
  row: ShoppingItem | null
  onChoose: (action: ItemAction, row: ShoppingItem) => void
  onClose: () => void
}

export function ItemActionsDialog({ row, onChoose, onClose }: ItemActionsDialogProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { buttonStyle } = useThemeStyles()
  const [drawn, setDrawn] = useState(row)
  // The card keeps its text while it fades out.
  if (row && row !== drawn) setDrawn(row)

  const choose = (action: ItemAction) => () => {
    onClose()
    if (row) onChoose(action, row)
  }
  const buttons = [
    {
      key: 'purchased',
      label: t('shopping.markPurchasedAction'),
      color: colors.primary,
      onPress: choose('purchased'),
    },
    {
      key: 'pantry',
      label: t('shopping.addToPantryAction'),
      color: colors.primary,
      onPress: choose('pantry'),
    },
    { key: 'delete', label: t('common.delete'), color: colors.danger, onPress: choose('delete') },
    { key: 'cancel', label: t('common.cancel'), color: colors.textSecondary, onPress: onClose },
  ]
  return (
    <CardDialog
      visible={row !== null}
      title={t('shopping.itemActionsTitle')}
      onClose={onClose}
      style={styles.card}
      testID="shopping-item-actions-modal"
    >
      <ThemedText numberOfLines={2} style={[styles.text, { color: colors.textMuted }]}>
        {drawn?.text}
      </ThemedText>
      <View style={styles.buttons}>
        {buttons.map(({ key, label, color, onPress }) => (
          <Pressable
            key={key}
            testID={`shopping-item-action-${key}`}
            role="button"
            onPress={onPress}
            style={({ pressed }) => [
              styles.button,
              { backgroundColor: colors.surfaceAlt },
              buttonStyle,
              pressed && styles.pressed,
            ]}
          >
            <ThemedText style={[styles.label, { color }]}>{label}</ThemedText>
          </Pressable>
        ))}
      </View>
    </CardDialog>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 340 },
  text: { marginTop: 6, paddingHorizontal: 20, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  buttons: { gap: 8, marginTop: 16, paddingHorizontal: 16 },
  button: { minHeight: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  pressed: { opacity: 0.6 },
  label: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
})
