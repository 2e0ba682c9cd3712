/*
 * Frames a titled tray and draws a zone's bodies in it. The tray reports its layout through
 * zone.measure, and each body from zone.bodies is wrapped in a LooseTile, which receives the
 * shared places. What a tile looks like is left to renderTile, so photos and ingredients can use
 * the same tray.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../../frame/controls/Icon'
import type { IllustratedIconName } from '../../frame/controls/IllustratedIcon'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { LooseTile } from './LooseTile'
import type { OrbitBody } from './tilePhysics'
import type { useTileZone } from './useRollingTiles'

interface TileZoneProps {
  title: string
  /** Beside the title in the illustrated style. */
  drawing: IllustratedIconName
  /**
   * Fixed by the caller, while the width follows from the layout.
   */
  height: number
  zone: ReturnType<typeof useTileZone>
  /**
   * May return nothing for a body; its LooseTile is still rendered, just without content.
   */
  renderTile: (tile: OrbitBody) => ReactNode
  /** What stands in the zone when the month has nothing for it. */
  empty: false | { icon: IconName; text: string }
}

/** A framed tray in which tiles lie loose. */
export function TileZone({ title, drawing, height, zone, renderTile, empty }: TileZoneProps) {
  const colors = useThemeColors()
  // Tiles are keyed by id, so ids have to be unique within a zone. The index handed on is the
  // position in zone.bodies.
  return (
    <View style={styles.zone}>
      <SectionHeading icon={drawing} numberOfLines={1} allowFontScaling={false}>
        {title}
      </SectionHeading>
      <View onLayout={zone.measure} style={[styles.tray, { height }]}>
        {empty && (
          <View style={styles.empty}>
            <Icon name={empty.icon} size={32} color={colors.textMuted} />
            <ThemedText style={[styles.emptyText, { color: colors.textSecondary }]}>{empty.text}</ThemedText>
          </View>
        )}
        {zone.bodies.map((tile, index) => (
          <LooseTile key={tile.id} tile={tile} index={index} places={zone.places}>
            {renderTile(tile)}
          </LooseTile>
        ))}
        <View style={[StyleSheet.absoluteFill, styles.frame, { borderColor: colors.borderStrong }]} />
      </View>
    </View>
  )
}

/**
 * The frame's zIndex has to beat that of the tiles, which are laid out at 10 + 12 * row + place:
 * 51 for place 5 in row 3, far below 1000. Without pointerEvents 'none' it would catch the touches
 * meant for them.
 */
const styles = StyleSheet.create({
  zone: { gap: 8 },
  tray: { borderRadius: 16, overflow: 'hidden' },
  // Lies over the tiles, whose rows need the whole height.
  frame: {
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    pointerEvents: 'none',
    zIndex: 1000,
  },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
  emptyText: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
})
