import { type ReactNode, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SwipePager } from '../../frame/controls/SwipePager'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { captureView } from '../../platform/viewCapture'
import { ShareDock } from '../ShareDock'
import { usePictureSharing } from '../usePictureSharing'
import { CAPTURE_WIDTH, RECIPE_SHARE_CARD_WIDTH } from './cardConstants'

export interface CardDesign {
  /** Told by its events. */
  id: string
  name: string
  card: ReactNode
  /** How round the card's corners are on the screen. The picture has none: many apps would fill them with black. */
  corners: number
}

interface CardShareScreenProps {
  designs: CardDesign[]
  /** Of all cards, in points; they are as wide as `RECIPE_SHARE_CARD_WIDTH`. */
  height: number
  /** Of their pictures, in pixels. */
  pictureHeight: number
  route: string
  /** What its events begin with: "plan_share_card" for "plan_share_card_share_click". */
  events: string
  /** What they tell beside the design. */
  params?: Record<string, string>
  title: string
  /** Goes along with the picture. */
  message: string
}

/** Between a card and the edges of a narrow screen. */
const MARGIN = 12

/** The designs of a card side by side; the one shown becomes a picture that other apps can take. */
export function CardShareScreen({
  designs,
  height,
  pictureHeight,
  route,
  events,
  params,
  title,
  message,
}: CardShareScreenProps) {
  const insets = useSafeAreaInsets()
  const [page, setPage] = useState(0)
  const [room, setRoom] = useState({ width: 0, height: 0 })
  const cards = useRef<Record<string, View | null>>({})
  const failure = 'shareCard.failed'
  const { share, isSharing } = usePictureSharing({
    route,
    events,
    failures: { picture: failure, sharing: failure },
  })
  // Small screens show a card smaller, and still share it whole. Broken points would leave a line at its edge.
  const width = Math.floor(
    Math.min(
      RECIPE_SHARE_CARD_WIDTH,
      room.width - 2 * MARGIN,
      (room.height / height) * RECIPE_SHARE_CARD_WIDTH,
    ),
  )
  const scale = width / RECIPE_SHARE_CARD_WIDTH
  const shownSize = { width, height: Math.floor(height * scale) }

  function shareShown() {
    const { id } = designs[page] ?? {}
    const card = id && cards.current[id]
    if (!card) return
    void share({
      draw: uri => captureView(card, uri, { width: CAPTURE_WIDTH, height: pictureHeight }),
      title,
      message,
      params: { cardStyle: id, ...params },
    })
  }

  return (
    <View style={[styles.screen, { paddingTop: Math.max(insets.top + 8, 14) }]}>
      <DesignNames designs={designs} shown={page} />
      <View style={styles.cards} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
        <SwipePager
          fills
          page={page}
          onTurn={setPage}
          pages={designs.map(({ id, card, corners }) => (
            <View key={id} style={styles.page}>
              <View style={[styles.shown, { ...shownSize, borderRadius: corners * scale }]}>
                <View style={[styles.scaled, { transform: [{ scale }] }]}>
                  <View
                    ref={view => {
                      cards.current[id] = view
                    }}
                    collapsable={false}
                    style={[styles.card, { height }]}
                  >
                    {card}
                  </View>
                </View>
              </View>
            </View>
          ))}
        />
      </View>
      <ShareDock isSharing={isSharing} onShare={shareShown} />
    </View>
  )
}

/** Tells which design is shown. */
function DesignNames({ designs, shown }: { designs: CardDesign[]; shown: number }) {
  const colors = useThemeColors()
  return (
    <View style={styles.names}>
      {designs.map(({ id, name }, index) => {
        const isShown = index === shown
        return (
          <View key={id} style={styles.name}>
            <ThemedText
              aria-current={isShown}
              numberOfLines={1}
              style={[
                styles.nameText,
                isShown ? [styles.shownName, { color: colors.text }] : { color: colors.textMuted },
              ]}
            >
              {name}
            </ThemedText>
            <View style={[styles.bar, isShown && { backgroundColor: colors.primary }]} />
          </View>
        )
      })}
    </View>
  )
}

/** While the cards' letters are on their way. */
export function CardsLoading() {
  const { primary } = useThemeColors()
  return (
    <View style={[styles.screen, styles.loading]}>
      <ActivityIndicator size="large" color={primary} />
    </View>
  )
}

/** In place of cards that have nothing to show. */
export function NothingToShare({ text }: { text: string }) {
  const insets = useSafeAreaInsets()
  const { textSecondary } = useThemeColors()
  return (
    <ThemedText style={[styles.missing, { marginTop: insets.top + 30, color: textSecondary }]}>
      {text}
    </ThemedText>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  loading: { justifyContent: 'center' },
  missing: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  names: {
    width: '100%',
    maxWidth: RECIPE_SHARE_CARD_WIDTH,
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 14,
    paddingBottom: 8,
  },
  name: { flexShrink: 1, alignItems: 'center', gap: 3 },
  nameText: { fontSize: 12, lineHeight: 17, fontWeight: '600' },
  shownName: { fontWeight: '800' },
  bar: { width: 18, height: 2, borderRadius: 1 },
  cards: { flex: 1 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  shown: { overflow: 'hidden', boxShadow: '0 4px 18px rgba(60, 40, 20, 0.18)' },
  scaled: { width: RECIPE_SHARE_CARD_WIDTH, transformOrigin: 'top left' },
  card: { overflow: 'hidden' },
})
