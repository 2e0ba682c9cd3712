/*
 * Draws the current alert of a queue as a card over the app. On mounting, the provider makes the
 * queue the receiver of what showAlert raises, and on unmounting it gives that place back.
 * Requests reach the card through the queue's subscription, and touches on a button, beside the
 * card or on the back key return to the queue, which decides whether the alert closes and which
 * handlers run.
 */
import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { OverlayWindow } from '../platform/OverlayWindow'
import { createAlertQueue } from './alertQueue'
import { type AlertButton, type AlertRequest, takeOverAlerts } from './alerts'
import { ThemedText } from './controls/ThemedText'
import type { ThemeColors } from './theme/colors'
import { useThemeColors } from './theme/useThemeColors'

/** Shows every alert as a card in the app's own colours while it is mounted. */
export function AppAlertProvider({ children }: { children: ReactNode }) {
  // The function is passed uncalled, so React makes one queue per mount. A new queue on each
  // render would lose the alerts still waiting.
  const [queue] = useState(createAlertQueue)
  const current = useSyncExternalStore(queue.subscribe, queue.current, queue.current)
  // Follows current except when that is null. Setting it during render makes React render again at
  // once, and the inequality check below ends this after one extra pass, because the two are then
  // the same object.
  const [drawn, setDrawn] = useState(current)
  // The card keeps its texts while it fades out.
  if (current && current !== drawn) setDrawn(current)

  // The function that takeOverAlerts returns serves as the effect's cleanup and restores the
  // former receiver. Alerts raised before this effect has run still go to that former one.
  useEffect(() => takeOverAlerts(queue.raise), [queue])

  return (
    <>
      {children}
      <OverlayWindow visible={current !== null} fade onBackKey={queue.pressBackKey}>
        <View style={styles.screen}>
          <Pressable style={styles.backdrop} onPress={queue.pressBeside} accessible={false} tabIndex={-1} />
          {drawn && <AlertCard request={drawn} onPress={queue.pressButton} />}
        </View>
      </OverlayWindow>
    </>
  )
}

function AlertCard({
  request: { title, message, buttons },
  onPress,
}: {
  request: AlertRequest
  /**
   * Must get the very object from the request's buttons. The queue compares by identity and
   * ignores a copy, so the alert would stay open.
   */
  onPress: (button: AlertButton) => void
}) {
  const colors = useThemeColors()
  // One or two buttons share a row in equal parts, with an upright line between them. From three
  // on they stand below each other, and the same thin rule that parts them from the texts also
  // parts one from the next.
  const stacked = buttons.length > 2
  return (
    <View
      role="alertdialog"
      aria-label={[title, message].filter(Boolean).join('\n')}
      style={[styles.card, { backgroundColor: colors.surface, borderColor: colors.border }]}
    >
      <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent}>
        {title !== '' && (
          <ThemedText variant="heading" style={[styles.title, { color: colors.text }]}>
            {title}
          </ThemedText>
        )}
        {!!message && (
          <ThemedText
            style={[styles.message, isList(message) && styles.list, { color: colors.textSecondary }]}
          >
            {message}
          </ThemedText>
        )}
      </ScrollView>
      <View style={[!stacked && styles.sideBySide, styles.rule, { borderColor: colors.border }]}>
        {buttons.map((button, index) => (
          <Pressable
            key={index}
            role="button"
            onPress={() => onPress(button)}
            style={({ pressed }) => [
              styles.button,
              !stacked && styles.equalShare,
              index > 0 && (stacked ? styles.rule : styles.divider),
              { borderColor: colors.border },
              pressed && { backgroundColor: colors.surfaceAlt },
            ]}
          >
            <ThemedText style={[styles.label, labelLook(button, colors)]}>{button.text}</ThemedText>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

/**
 * With the m flag, a bullet at the start of any line is enough: "Missing:\n• salt" counts as a
 * list and is aligned left, while "a • b" stays centred.
 */
const isList = (message: string) => /^• /m.test(message)

/**
 * A cancel button is muted and keeps the normal weight. The others are bold, in the danger colour
 * when destructive and otherwise in the primary one, which includes a button without a style.
 */
function labelLook({ style }: AlertButton, colors: ThemeColors) {
  if (style === 'cancel') return { color: colors.textSecondary }
  return { color: style === 'destructive' ? colors.danger : colors.primary, fontWeight: '700' as const }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.56)' },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
  },
  // A long message scrolls, so that the buttons stay on the screen.
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { gap: 8, paddingHorizontal: 22, paddingVertical: 22 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  message: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  list: { textAlign: 'left' },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  sideBySide: { flexDirection: 'row' },
  equalShare: { flex: 1 },
  divider: { borderLeftWidth: StyleSheet.hairlineWidth },
  button: {
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 12,
  },
  label: { fontSize: 16, lineHeight: 22, textAlign: 'center' },
})
