import { LinearGradient } from 'expo-linear-gradient'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { Halo } from './Halo'
import { ImportPicture } from './ImportPicture'
import { PlanPicture } from './PlanPicture'
import type { PictureProps } from './pictureParts'
import { RecordPicture } from './RecordPicture'
import { SharePicture } from './SharePicture'

const PICTURES = { import: ImportPicture, plan: PlanPicture, record: RecordPicture, share: SharePicture }

export type PreviewVariant = keyof typeof PICTURES

/** The picture that fits a page of the story. */
export function getPreviewVariant(id: string): PreviewVariant {
  if (id.includes('import')) return 'import'
  if (id.includes('plan') || id.includes('shopping')) return 'plan'
  return id.includes('record') ? 'record' : 'share'
}

const ENTRANCE = { stiffness: 260, damping: 25, mass: 1 }

interface StoryPreviewProps extends PictureProps {
  variant: PreviewVariant
  height: number
  /** The page is the one shown: its picture comes in and moves. */
  active: boolean
}

/** A drawing of a feature. It says nothing that the page's text doesn't, so a screen reader passes over it. */
export function StoryPreview({ variant, height, active, colors, compact }: StoryPreviewProps) {
  const entered = useSharedValue(0)
  useEffect(() => {
    entered.set(0)
    if (active) entered.set(withSpring(1, ENTRANCE))
  }, [active, entered])
  const entrance = useAnimatedStyle(() => ({
    opacity: Math.min(entered.get(), 1),
    transform: [{ translateY: 20 * (1 - entered.get()) }, { scale: 0.96 + 0.04 * entered.get() }],
  }))
  const Picture = PICTURES[variant]
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.card, compact && styles.compactCard, { height, borderColor: colors.border }]}
    >
      <LinearGradient
        colors={[colors.canvas, colors.paper]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
      <Halo size={240} color={colors.glow} style={styles.upperHalo} />
      <Halo size={220} color={colors.glowSoft} style={styles.lowerHalo} />
      {DOTS.map((place, index) => (
        <View key={index} style={[styles.dot, place, { backgroundColor: colors.primary }]} />
      ))}
      {active && (
        <Animated.View style={entrance}>
          <Picture colors={colors} compact={compact} />
        </Animated.View>
      )}
    </View>
  )
}

const DOTS = [
  { top: '9%', right: '8%', width: 6, height: 6, opacity: 0.5 },
  { top: '47%', left: '5%', width: 5, height: 5, opacity: 0.35 },
  { bottom: '8%', right: '13%', width: 8, height: 8, opacity: 0.28 },
] as const

const styles = StyleSheet.create({
  card: {
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderWidth: 1,
    borderRadius: 30,
    overflow: 'hidden',
    boxShadow: '0 12px 30px rgba(94, 48, 26, 0.1)',
  },
  compactCard: { paddingHorizontal: 16, borderRadius: 25 },
  upperHalo: { top: -90, right: -80 },
  lowerHalo: { bottom: -90, left: -80 },
  dot: { position: 'absolute', borderRadius: 4 },
})
