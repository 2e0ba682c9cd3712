/*
 * Lays out one line of a file list: title and detail at the left, and whatever control the caller
 * passes as children at the right. It keeps no state and knows nothing of exports, so the lists of
 * finished files and of volumes to print share it.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface FileRowProps {
  title: string
  detail: string
  /** The first has no line above it. */
  isFirst?: boolean
  /** At the right. */
  children: ReactNode
}

export function FileRow({ title, detail, isFirst = false, children }: FileRowProps) {
  const colors = useThemeColors()
  return (
    <View style={[styles.row, { borderColor: colors.border }, isFirst && styles.first]}>
      <View style={styles.texts}>
        <ThemedText style={[styles.title, { color: colors.text }]}>{title}</ThemedText>
        <ThemedText style={[styles.detail, { color: colors.textMuted }]}>{detail}</ThemedText>
      </View>
      {children}
    </View>
  )
}

/**
 * The texts take the width that the children leave, and minWidth 0 lets long names shrink and
 * wrap.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  first: { borderTopWidth: 0 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  detail: { fontSize: 13, lineHeight: 19 },
})
