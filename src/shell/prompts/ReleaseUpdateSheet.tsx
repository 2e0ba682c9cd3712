import { useEffect, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MainButton } from '../../frame/controls/MainButton'
import { Sheet } from '../../frame/controls/Sheet'
import { SheetScrollView } from '../../frame/controls/SheetParts'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { clock } from '../../platform/clock'
import { RELEASE_219 } from '../../settings/releaseNotes'

const HANDLE_HEIGHT = 24
/** A touch beside the sheet that comes sooner was meant for what lay there before. */
const NOTICED_AFTER_MS = 600

interface ReleaseUpdateSheetProps {
  visible: boolean
  closesAtOnce: boolean
  /** The user begins to close the sheet. */
  onClose: () => void
  onDismissed: () => void
}

export function ReleaseUpdateSheet({ visible, closesAtOnce, onClose, onDismissed }: ReleaseUpdateSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const title = t('release218.title', RELEASE_219.version)
  const { height } = useWindowDimensions()
  const maxHeight = Math.min(height - insets.top - 24, 680)
  const isNoticed = useRef(false)
  useEffect(() => {
    isNoticed.current = false
    if (!visible) return
    return clock.after(NOTICED_AFTER_MS, () => {
      isNoticed.current = true
    })
  }, [visible])
  return (
    <Sheet
      visible={visible}
      label={title}
      closesAtOnce={closesAtOnce}
      onClose={onClose}
      onRequestClose={() => isNoticed.current && onClose()}
      onClosing={onClose}
      onDismissed={onDismissed}
      maxHeight={maxHeight}
      bottomSafeArea={false}
      testID="release-update-modal"
    >
      <View style={{ maxHeight: maxHeight - HANDLE_HEIGHT }}>
        {/* Greatly enlarged text scrolls. */}
        <SheetScrollView
          style={styles.scroller}
          contentContainerStyle={styles.news}
          testID="release-218-update-sheet"
        >
          <ThemedText role="heading" style={[styles.title, { color: colors.textMuted }]}>
            {title}
          </ThemedText>
          {RELEASE_219.featureKeys.map(key => (
            <View key={key} style={styles.line}>
              <ThemedText aria-hidden style={[styles.text, { color: colors.primary }]}>
                •
              </ThemedText>
              <ThemedText style={[styles.text, styles.words, { color: colors.textSecondary }]}>
                {t(key)}
              </ThemedText>
            </View>
          ))}
        </SheetScrollView>
        <View
          style={[styles.footer, { paddingBottom: Math.max(insets.bottom, 16) + 12 }]}
          testID="release-update-actions"
        >
          <MainButton
            label={t('release218.startUsing')}
            onPress={onClose}
            style={styles.button}
            testID="release-update-close"
          />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 1 },
  news: { gap: 14, paddingHorizontal: 24, paddingTop: 4, paddingBottom: 20 },
  title: { marginBottom: 4, fontSize: 13, lineHeight: 18, textAlign: 'center' },
  line: { flexDirection: 'row', gap: 10 },
  text: { fontSize: 14, lineHeight: 22 },
  words: { flex: 1 },
  footer: { paddingHorizontal: 20, paddingTop: 8 },
  button: { minHeight: 52 },
})
