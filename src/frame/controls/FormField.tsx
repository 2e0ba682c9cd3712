import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemedText } from './ThemedText'

interface FormFieldProps {
  title: string
  /** At the end of the title's line. */
  action?: ReactNode
  children: ReactNode
}

/** One question of a form under its title. */
export function FormField({ title, action, children }: FormFieldProps) {
  const { textSecondary } = useThemeColors()
  return (
    <View style={styles.field}>
      <View style={styles.head}>
        <ThemedText role="heading" style={[styles.title, { color: textSecondary }]}>
          {title}
        </ThemedText>
        {action}
      </View>
      {children}
    </View>
  )
}

/** The box that typed or chosen values stand in. It stands out from the screen, card or sheet that it lies on. */
export function useFieldBox({ onCard = false } = {}) {
  const { surface, surfaceAlt, border } = useThemeColors()
  const { fieldStyle } = useThemeStyles()
  return [styles.box, { backgroundColor: onCard ? surfaceAlt : surface, borderColor: border }, fieldStyle]
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '600' },
  box: { minHeight: 46, borderWidth: 1, borderRadius: 14 },
})
