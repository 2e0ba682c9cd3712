import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { type CSSAnimationProperties, cubicBezier } from 'react-native-reanimated'
import { Icon, type IconName } from '../../../frame/controls/Icon'
import { ThemedText, type ThemedTextProps } from '../../../frame/controls/ThemedText'
import type { StoryColors } from './storyColors'

export interface PictureProps {
  colors: StoryColors
  /** There is little room. */
  compact: boolean
}

/** Half a sine wave in each direction. */
const float: CSSAnimationProperties = {
  animationName: { from: { transform: [{ translateY: 0 }] }, to: { transform: [{ translateY: -5 }] } },
  animationDuration: 1500,
  animationTimingFunction: cubicBezier(0.37, 0, 0.63, 1),
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
}

/** The one part of a picture that rises and sinks. */
export function Floating({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return <Animated.View style={[style, float]}>{children}</Animated.View>
}

/** Letters of a drawing: they don't grow with the phone's text size. */
export function Lettering(props: ThemedTextProps) {
  return <ThemedText numberOfLines={1} allowFontScaling={false} {...props} />
}

interface HeadlineProps {
  colors: StoryColors
  kicker: string
  title: string
  compact: boolean
}

export function Headline({ colors, kicker, title, compact }: HeadlineProps) {
  return (
    <View style={styles.headline}>
      <Lettering style={[styles.kicker, { color: colors.textSecondary }]}>{kicker}</Lettering>
      <Lettering
        numberOfLines={2}
        style={[styles.title, compact && styles.smallTitle, { color: colors.text }]}
      >
        {title}
      </Lettering>
    </View>
  )
}

/** A glyph on a rounded tile. */
export function Tile({ icon, colors, size = 38 }: { icon: IconName; colors: StoryColors; size?: number }) {
  return (
    <View
      style={[
        styles.middle,
        { width: size, height: size, borderRadius: size / 3, backgroundColor: colors.tint },
      ]}
    >
      <Icon name={icon} size={size * 0.54} color={colors.deep} />
    </View>
  )
}

/** What leads from one card to the next: a line, broken by a round badge. */
export function Connector({ icon, colors, compact }: PictureProps & { icon: IconName }) {
  const line = <View style={[styles.line, compact && styles.shortLine, { backgroundColor: colors.border }]} />
  return (
    <View style={styles.connector}>
      {line}
      <View style={[styles.middle, styles.badge, { backgroundColor: colors.primary }]}>
        <Icon name={icon} size={16} color={colors.onFilled} />
      </View>
      {line}
    </View>
  )
}

/** What has come of it, at the end of a picture. */
export function ResultPill({ icon, label, colors }: { icon: IconName; label: string; colors: StoryColors }) {
  return (
    <View style={[styles.pill, { backgroundColor: colors.deep }]}>
      <Icon name={icon} size={16} color={colors.onFilled} />
      <Lettering style={[styles.pillLabel, { color: colors.onFilled }]}>{label}</Lettering>
    </View>
  )
}

export const card: ViewStyle = { borderRadius: 20, boxShadow: '0 8px 22px rgba(94, 48, 26, 0.12)' }

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  headline: { flex: 1, gap: 2 },
  kicker: { fontSize: 10, lineHeight: 14, fontWeight: '700', letterSpacing: 0.8 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '800' },
  smallTitle: { fontSize: 14, lineHeight: 19 },
  connector: { alignItems: 'center' },
  line: { width: 2, height: 14 },
  shortLine: { height: 5 },
  badge: { width: 28, height: 28, borderRadius: 14 },
  pill: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 34,
    paddingHorizontal: 16,
    borderRadius: 17,
    boxShadow: '0 6px 16px rgba(94, 48, 26, 0.2)',
  },
  pillLabel: { fontSize: 13, lineHeight: 18, fontWeight: '800' },
})
