import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { useThemeColors } from '../theme/useThemeColors'
import { ThemeHeading } from './ThemeHeading'

/** Heads a card, or a part of a screen. */
export function SectionHeading({ style, ...rest }: ComponentProps<typeof ThemeHeading>) {
  const { text } = useThemeColors()
  return <ThemeHeading section role="heading" {...rest} style={[styles.heading, { color: text }, style]} />
}

const styles = StyleSheet.create({
  heading: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '700' },
})
