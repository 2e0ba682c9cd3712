/*
 * Draws a pot over a fire from plain views and keeps it moving with looping CSS animations. Steam,
 * flames, vessel and lid have keyframes of their own but take duration, easing and repetition from
 * one shared setting, so their rounds are equally long. Apart from the steam, which is invisible
 * at both ends, each movement ends where it began, and the loop shows no jump. The lid sits inside
 * the vessel, so it wobbles with the pot and rattles on top of that.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated'
import { useThemeColors } from '../../frame/theme/useThemeColors'

/** One round of everything that moves while a plan is cooked up. */
export const cooking = {
  animationDuration: 1800,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
} as const

const wobble: CSSAnimationProperties = {
  ...cooking,
  animationName: {
    from: { transform: [{ rotate: '-2deg' }] },
    '25%': { transform: [{ rotate: '2deg' }] },
    '50%': { transform: [{ rotate: '-1.5deg' }] },
    '75%': { transform: [{ rotate: '2deg' }] },
    to: { transform: [{ rotate: '-2deg' }] },
  },
}

/**
 * The peak of -6 comes at 35%, 630 ms in. At rest the cover reaches 6 below the pot's top edge (26
 * against 20 within the vessel), so even at the peak no gap opens.
 */
const rattle: CSSAnimationProperties = {
  ...cooking,
  animationName: {
    from: { transform: [{ translateY: 0 }] },
    '35%': { transform: [{ translateY: -6 }] },
    '55%': { transform: [{ translateY: -2 }] },
    to: { transform: [{ translateY: 0 }] },
  },
}

/**
 * Grows from the bottom edge, which the flames' transformOrigin fixes. The 27 high outer flame
 * runs between 24.3 and 31.9, so its tip stays tucked behind the pot even at its lowest.
 */
const flicker = (direction: 'scaleY' | 'scale'): CSSAnimationProperties => {
  const grown = (size: number) => ({
    transform: [direction === 'scale' ? { scale: size } : { scaleY: size }],
  })
  return {
    ...cooking,
    animationName: { from: grown(0.9), '35%': grown(1.18), '70%': grown(0.94), to: grown(0.9) },
  }
}

/**
 * The middle keyframes set opacity alone, so the drift from 10 to -18 runs on as one movement
 * through the whole round.
 */
const riseInTheMiddle: CSSAnimationProperties = {
  ...cooking,
  animationName: {
    from: { opacity: 0, transform: [{ translateY: 10 }] },
    '24%': { opacity: 0.72 },
    '72%': { opacity: 0.42 },
    to: { opacity: 0, transform: [{ translateY: -18 }] },
  },
}

/** Later than in the middle, and aslant. */
const riseAside = (tilt: string): CSSAnimationProperties => {
  // Rotation comes before the shift, so the steam moves along its own tilted axis: at -10deg a
  // shift of -16 goes about 15.8 up and 2.8 to the left.
  const at = (translateY: number) => ({ transform: [{ rotate: tilt }, { translateY }] })
  return {
    ...cooking,
    animationName: {
      from: { opacity: 0, ...at(4) },
      '28%': { opacity: 0 },
      '38%': at(10),
      '52%': { opacity: 0.62 },
      to: { opacity: 0, ...at(-16) },
    },
  }
}

/** A pot on the fire, with a rattling lid and steam. */
export function CookingPot() {
  const colors = useThemeColors()
  const accent = { backgroundColor: colors.primary }
  const soft = { backgroundColor: colors.primarySoft }
  return (
    <View aria-hidden style={styles.scene}>
      <Animated.View style={[styles.steam, styles.leftSteam, accent, riseAside('-10deg')]} />
      <Animated.View style={[styles.steam, styles.middleSteam, accent, riseInTheMiddle]} />
      <Animated.View style={[styles.steam, styles.rightSteam, accent, riseAside('10deg')]} />
      <Animated.View style={[styles.flame, accent, flicker('scaleY')]} />
      <Animated.View style={[styles.innerFlame, soft, flicker('scale')]} />
      <Animated.View style={[styles.vessel, wobble]}>
        <View style={[styles.handle, styles.leftHandle, soft]} />
        <View style={[styles.handle, styles.rightHandle, soft]} />
        <View style={[styles.pot, accent]}>
          <View style={styles.mouth} />
          <View style={styles.shine} />
        </View>
        <Animated.View style={[styles.lid, rattle]}>
          <View style={[styles.knob, accent]} />
          <View
            style={[styles.cover, { backgroundColor: colors.surfaceMuted, borderColor: colors.borderStrong }]}
          />
        </Animated.View>
      </Animated.View>
    </View>
  )
}

/**
 * The horizontal offsets centre the parts and need to change together with the widths: the flame
 * has 54 + 24 + 54 = 132, the scene's width, and the lid 21 + 78 + 21 = 120, the vessel's.
 */
const styles = StyleSheet.create({
  scene: { width: 132, height: 118 },
  steam: { position: 'absolute', top: 4, width: 8, height: 28, borderRadius: 4, opacity: 0 },
  leftSteam: { left: 40 },
  middleSteam: { top: 0, left: 62, height: 34 },
  rightSteam: { right: 40 },
  flame: {
    position: 'absolute',
    bottom: 0,
    left: 54,
    width: 24,
    height: 27,
    borderRadius: 12,
    transformOrigin: 'bottom',
  },
  innerFlame: {
    position: 'absolute',
    bottom: 2,
    left: 60,
    width: 12,
    height: 16,
    borderRadius: 6,
    transformOrigin: 'bottom',
  },
  vessel: { position: 'absolute', top: 26, left: 6, width: 120, height: 72 },
  handle: { position: 'absolute', top: 30, width: 22, height: 26, borderRadius: 11 },
  leftHandle: { left: 2 },
  rightHandle: { right: 2 },
  pot: {
    position: 'absolute',
    bottom: 0,
    left: 14,
    width: 92,
    height: 52,
    borderRadius: 10,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    overflow: 'hidden',
  },
  mouth: { height: 8, backgroundColor: 'rgba(255, 255, 255, 0.28)' },
  shine: {
    width: 6,
    height: 20,
    marginTop: 8,
    marginLeft: 12,
    borderRadius: 3,
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
  },
  lid: { position: 'absolute', top: 0, left: 21, alignItems: 'center' },
  knob: { width: 20, height: 12, marginBottom: -4, borderRadius: 6 },
  cover: {
    width: 78,
    height: 18,
    borderWidth: 1,
    borderRadius: 6,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
  },
})
