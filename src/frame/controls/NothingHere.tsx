import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon, type IconName } from './Icon'
import { IllustratedIcon, type IllustratedIconName } from './IllustratedIcon'
import { ThemedText } from './ThemedText'

interface NothingHereProps {
  icon: IconName
  /** In place of the icon in the illustrated style. */
  drawing?: IllustratedIconName
  title?: string
  /** How something gets here. */
  hint?: string
  /** Below the texts. */
  children?: ReactNode
}

/** In place of a list that has no rows, or of something that is gone. */
export function NothingHere({ icon, drawing, title, hint, children }: NothingHereProps) {
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.place}>
      {illustrated && drawing ? (
        <IllustratedIcon name={drawing} size={72} />
      ) : (
        <View style={[styles.disc, { backgroundColor: colors.primarySoft }]}>
          <Icon name={icon} size={56} color={colors.primary} />
        </View>
      )}
      {title && (
        <ThemedText aria-live="polite" style={[styles.title, { color: colors.text }]}>
          {title}
        </ThemedText>
      )}
      {hint && <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{hint}</ThemedText>}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // Above the middle, clear of the buttons that float over a screen.
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 24,
    paddingTop: 32,
    paddingBottom: 120,
  },
  disc: {
    width: 104,
    height: 104,
    marginBottom: 4,
    borderRadius: 52,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
  hint: { maxWidth: 280, fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
