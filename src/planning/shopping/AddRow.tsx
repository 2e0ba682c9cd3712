import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { useFieldBox } from '../../frame/controls/FormField'
import { TextButton } from '../../frame/controls/TextButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** A page pasted by mistake would bury the rest of the list. */
export const LONGEST_ROW = 200

interface AddRowProps {
  /** Tells whether the row was stored. */
  onAdd: (text: string) => Promise<boolean>
}

/** Something to buy that no plan asks for. */
export function AddRow({ onAdd }: AddRowProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox()
  const [text, setText] = useState('')

  /** The field is free for the next row at once. What couldn't be stored comes back, before what was typed since. */
  async function add() {
    if (!text.trim()) return
    setText('')
    if (!(await onAdd(text))) setText(typedSince => [text, typedSince].filter(Boolean).join(' '))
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
        maxLength={LONGEST_ROW}
        placeholder={t('shopping.addPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('shopping.addPlaceholder')}
        style={[box, styles.field, { color: colors.text }]}
      />
      <TextButton label={t('shopping.addConfirm')} onPress={() => void add()} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  field: { flex: 1, minWidth: 0, height: 46, paddingHorizontal: 14, fontSize: 15 },
  button: { minWidth: 56 },
})
