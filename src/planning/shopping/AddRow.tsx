import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface AddRowProps {
  /** Tells whether the row was stored. */
  onAdd: (text: string) => Promise<boolean>
}

/** Something to buy that no plan asks for. */
export function AddRow({ onAdd }: AddRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  const [text, setText] = useState('')
  const isAdding = useRef(false)

  async function add() {
    // A second tap before the field is empty would store the row twice.
    if (!text.trim() || isAdding.current) return
    isAdding.current = true
    // Whoever types fast has begun with the next row already.
    if (await onAdd(text)) setText(current => (current === text ? '' : current))
    isAdding.current = false
  }

  return (
    <View style={styles.line}>
      <AppTextInput
        value={text}
        onChangeText={setText}
        onSubmitEditing={() => void add()}
        // The next thing to buy can be typed at once.
        submitBehavior="submit"
        returnKeyType="done"
        placeholder={t('shopping.addPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('shopping.addPlaceholder')}
        style={[styles.field, { color: colors.text, backgroundColor: colors.surface }, fieldStyle]}
      />
      <Pressable
        role="button"
        onPress={() => void add()}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <ThemedText style={[styles.label, { color: colors.primary }]}>{t('shopping.addConfirm')}</ThemedText>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  field: { flex: 1, minWidth: 0, height: 44, paddingHorizontal: 14, borderRadius: 14, fontSize: 16 },
  button: {
    minWidth: 56,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  pressed: { opacity: 0.6 },
  label: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
