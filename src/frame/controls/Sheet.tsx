import {
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetHandle,
  type BottomSheetHandleProps,
  BottomSheetModal,
  type BottomSheetModalProps,
  BottomSheetView,
} from '@gorhom/bottom-sheet'
import { createContext, memo, type ReactNode, type Ref, type RefObject, use, useEffect, useRef } from 'react'
import { Keyboard, Pressable, StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { subscribeBackKey } from '../../platform/backKey'
import { DOUBLE_TOUCH_MS, noteClosedWindow, useJustOpened } from '../../platform/doubleTouch'
import { Layer, raiseLayer, SHEET_HEIGHT, sinkLayer } from '../../platform/layers'
import { useLanguage } from '../LanguageProvider'
import { askToDiscard } from '../questions'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { useMadeOnce } from '../useMadeOnce'
import { fromBottomEdge } from './fromBottomEdge'
import { OpeningShield } from './OpeningShield'
import { createSheetDrags } from './sheetDrags'
import { createSheetPresence } from './sheetPresence'
import { noteSheet } from './sheetsOpen'

type SheetHeight = number | `${number}%`

export interface SheetProps {
  visible: boolean
  /** What screen readers call the sheet: its title, or what it asks for. */
  label: string | undefined
  /** The user has closed the sheet: by a drag, a touch beside it or the back key. */
  onClose: () => void
  /** The user asks to close by a touch beside the sheet or the back key; without this the sheet closes. */
  onRequestClose?: () => void
  /** Something was entered and isn't saved: whichever way the user closes the sheet, it asks first. */
  hasUnsavedInput?: boolean
  /** The sheet begins to close, whoever closes it. */
  onClosing?: () => void
  /** The sheet has gone, whoever closed it. */
  onDismissed?: () => void
  /** When `visible` turns false, the sheet goes without a movement and can be shown again right after. */
  closesAtOnce?: boolean
  /**
   * In points or as a share of the screen ("70%"); as high as its content when absent. With several it opens at the
   * first, and can be dragged to the others.
   */
  height?: SheetHeight | SheetHeight[]
  /** The limit of a sheet that is as high as its content. */
  maxHeight?: number
  /** Work is under way that must not be cut off: the user can't close the sheet. */
  busy?: boolean
  dragToClose?: boolean
  /** A drag of the content moves the sheet too, not only one of its handle. */
  contentDrags?: boolean
  handle?: boolean
  /** What becomes of a sheet that is open already: it stays below, or it closes. */
  stackBehavior?: 'push' | 'replace'
  /**
   * How the sheet makes room for the keyboard, which covers the app's window without shrinking it: a sheet that is
   * as high as its content rises above it ("interactive"), any other stays and its content gets shorter ("extend").
   */
  keyboardBehavior?: BottomSheetModalProps['keyboardBehavior']
  /** Keeps the content clear of the phone's bottom edge; turn off for a list that pads its own end. */
  bottomSafeArea?: boolean
  testID?: string
  /** Exists only while the sheet is on the screen, so each opening starts fresh. */
  children: ReactNode
}

/**
 * The package's own would keep touches from the browser's page long after the sheet has gone. This one does so until
 * the second of a double touch has fallen.
 */
const MOVEMENT = { duration: DOUBLE_TOUCH_MS, easing: Easing.out(Easing.exp) }

/** A panel that rises from the bottom edge over the whole app. Lists and fields in it come from SheetParts. */
export function Sheet({
  visible,
  label,
  onClose,
  onRequestClose,
  hasUnsavedInput = false,
  onClosing,
  onDismissed,
  closesAtOnce = false,
  height,
  maxHeight,
  busy = false,
  dragToClose = true,
  contentDrags = true,
  handle = true,
  stackBehavior = 'push',
  keyboardBehavior,
  bottomSafeArea = true,
  testID,
  children,
}: SheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const modal = useRef<BottomSheetModal>(null)
  const isLeaving = useRef(false)
  const wholeHeight = useRef(0)
  const place = useMadeOnce(() => ({ height: SHEET_HEIGHT }))
  // The host keeps the callbacks of the moment in which closing began; these are today's.
  const goesAtOnce = closesAtOnce && !visible
  const owner = useRef({ onClose, onRequestClose, hasUnsavedInput, dragToClose, busy, goesAtOnce, t })
  // When its owner goes away, the host forgets a sheet that has only begun to rise. By this reference it still closes.
  const presented = useRef<BottomSheetModal>(null)
  const presence = useMadeOnce(() =>
    createSheetPresence({
      present() {
        noteSheet(modal, true)
        presented.current = modal.current
        modal.current?.present()
      },
      dismiss() {
        // One that is still rising tells of no movement down.
        isLeaving.current = true
        const sheet = modal.current ?? presented.current
        sheet?.dismiss(owner.current.goesAtOnce ? { duration: 0 } : undefined)
      },
      closedByUser: () => owner.current.onClose(),
    }),
  )
  const requestClose = useMadeOnce(() => async () => {
    const { busy, hasUnsavedInput, t } = owner.current
    if (busy || (hasUnsavedInput && !(await askToDiscard(t)))) return
    if (owner.current.onRequestClose) owner.current.onRequestClose()
    else presence.closeForUser()
  })
  const useSheetDrags = useMadeOnce(() =>
    createSheetDrags(() => {
      const { dragToClose, hasUnsavedInput } = owner.current
      if (dragToClose && hasUnsavedInput) void requestClose()
    }),
  )
  const Backdrop = useMadeOnce(() => (props: BottomSheetBackdropProps) => (
    <SheetBackdrop {...props} onPress={requestClose} />
  ))

  useEffect(() => {
    owner.current = { onClose, onRequestClose, hasUnsavedInput, dragToClose, busy, goesAtOnce, t }
  })
  useEffect(() => {
    presence.want(visible)
  }, [presence, visible])
  useEffect(
    () => () => {
      presence.abandon()
      noteSheet(modal, false)
      sinkLayer(place)
    },
    [presence, place],
  )
  useEffect(() => {
    if (!visible) return
    return subscribeBackKey(() => {
      void requestClose()
      return true
    })
  }, [visible, requestClose])

  const content = (
    <Layer
      place={place}
      role="dialog"
      aria-modal
      aria-label={label}
      testID={testID}
      style={[height !== undefined && styles.filling, bottomSafeArea && { paddingBottom: insets.bottom }]}
    >
      <CloseSheet value={requestClose}>
        <WhileShown live={visible}>{children}</WhileShown>
        <OpeningShield />
      </CloseSheet>
    </Layer>
  )

  return (
    <Panel
      ref={modal}
      isLeaving={isLeaving}
      accessible={false}
      accessibilityLabel={null}
      accessibilityRole={null}
      snapPoints={height === undefined ? undefined : [height].flat()}
      enableDynamicSizing={height === undefined}
      maxDynamicContentSize={maxHeight}
      topInset={insets.top}
      stackBehavior={stackBehavior}
      animationConfigs={MOVEMENT}
      enablePanDownToClose={dragToClose && !busy && !hasUnsavedInput}
      gestureEventsHandlersHook={useSheetDrags}
      // Also while busy, when a drag can't close the sheet: switched off and on again, this gesture swallows the
      // next one anywhere in a browser.
      enableContentPanningGesture={contentDrags}
      enableHandlePanningGesture={!busy}
      keyboardBehavior={keyboardBehavior ?? (height === undefined ? 'interactive' : 'extend')}
      keyboardBlurBehavior="restore"
      enableBlurKeyboardOnGesture
      handleComponent={handle ? SheetHandle : null}
      handleIndicatorStyle={{ width: 40, backgroundColor: colors.borderStrong }}
      backgroundComponent={SheetBackground}
      backgroundStyle={[{ backgroundColor: colors.surface }, styles.panel, cardStyle, fromBottomEdge]}
      backdropComponent={Backdrop}
      onAnimate={(_from, to) => {
        isLeaving.current = to === -1
        presence.hasCome()
        if (to !== -1) return raiseLayer(place)
        sinkLayer(place)
        noteClosedWindow()
        onClosing?.()
      }}
      onChange={index => index !== -1 && presence.hasStopped()}
      onDismiss={() => {
        Keyboard.dismiss()
        isLeaving.current = false
        noteSheet(modal, false)
        presence.hasGone()
        onDismissed?.()
      }}
    >
      {height === undefined ? (
        <BottomSheetView onLayout={({ nativeEvent }) => (wholeHeight.current = nativeEvent.layout.height)}>
          <WholeHeight value={wholeHeight}>{content}</WholeHeight>
        </BottomSheetView>
      ) : (
        content
      )}
    </Panel>
  )
}

interface PanelProps extends BottomSheetModalProps {
  ref: Ref<BottomSheetModal>
  isLeaving: RefObject<boolean>
}

/**
 * The sheet as its host knows it. The host must hear nothing new of one that is leaving: it could bring it back
 * right after it has gone, unseen, but over all that the user wants to touch.
 */
const Panel = memo(
  function Panel({ isLeaving: _, ...rest }: PanelProps) {
    return <BottomSheetModal {...rest} />
  },
  (_, next) => next.isLeaving.current,
)

/** Of all that a sheet holds, when that decides how high the sheet is. */
export const WholeHeight = createContext<RefObject<number> | null>(null)

const CloseSheet = createContext<() => void>(() => {})

/** Closes the sheet around as the back key does, for buttons in it that say "Cancel": unsaved input is asked about. */
export const useCloseSheet = () => use(CloseSheet)

/** Owners forget what a sheet shows when they close it; the closing sheet goes on showing it. */
const WhileShown = memo(
  function WhileShown({ children }: { live: boolean; children: ReactNode }) {
    return children
  },
  (_, next) => !next.live,
)

// By themselves, the parts of the package tell screen readers in English of swipes that do nothing.

const SheetHandle = (props: BottomSheetHandleProps) => (
  <View aria-hidden>
    <BottomSheetHandle {...props} accessible={false} />
  </View>
)

/** The browser's page knows a sheet by this name. */
const SheetBackground = ({ pointerEvents, style }: BottomSheetBackgroundProps) => (
  <View testID="sheet-background" pointerEvents={pointerEvents} style={style} />
)

function SheetBackdrop({
  animatedIndex,
  style,
  onPress,
}: BottomSheetBackdropProps & { onPress: () => void }) {
  const { overlay } = useThemeColors()
  // The second touch of a double one that opened the sheet isn't there to close it.
  const isJustOpened = useJustOpened(true)
  const fade = useAnimatedStyle(() => ({ opacity: Math.min(Math.max(animatedIndex.value + 1, 0), 1) }))
  return (
    <Animated.View style={[style, { backgroundColor: overlay }, fade]} aria-hidden>
      <Pressable
        style={StyleSheet.absoluteFill}
        accessible={false}
        tabIndex={-1}
        onPress={isJustOpened ? undefined : onPress}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  filling: { flex: 1 },
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
})
