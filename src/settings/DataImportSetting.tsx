/*
 * Runs an import and covers the screen while it works. The import itself is in
 * handleImportRecipes, which gets three functions from here: one to raise or lower the cover, one
 * to ask before data is replaced, and one to refresh the database's readers. Its outcome goes into
 * state, and an effect turns it into a message.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import { ThemedSurface } from '../frame/controls/ThemedSurface'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { askBeforeLoss } from '../frame/questions'
import { useThemeStyles } from '../frame/theme/themeStyles'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useOneAtATime } from '../frame/useOneAtATime'
import { OverlayWindow } from '../platform/OverlayWindow'
import { yieldToUiThread } from '../platform/pauses'
import { handleImportRecipes, type ImportOutcome } from './dataImport'
import { SettingItem } from './SettingItem'
import { trackSettingsEvent } from './settingsEvents'
import { useSettingsMessages } from './settingsMessages'

/** What it takes a window to fade. An alert that opens earlier could lie under it. */
const FADE_MS = 180

/** Brings in what an export has put into a file. */
export function DataImportSetting() {
  const { t } = useLanguage()
  const { refreshAll } = useDatabase()
  const { showMessage } = useSettingsMessages()
  const { run } = useOneAtATime()
  const [isCovered, setIsCovered] = useState(false)
  // Holds text keys, not finished texts: a title, and lines that each consist of a key and its
  // arguments. They are translated when the message is shown and joined by line breaks.
  const [outcome, setOutcome] = useState<ImportOutcome>()

  const tell = useEffectEvent(({ title, lines }: ImportOutcome) =>
    showMessage(t(title), lines.map(line => t(...line)).join('\n')),
  )
  // Depends on the outcome alone, so a change of language doesn't show an old message again. As an
  // effect event, tell still uses the translation and showMessage of the latest drawing, not those
  // from when the import began.
  useEffect(() => {
    if (outcome) tell(outcome)
  }, [outcome])

  // Resolves only after the pause, so whoever awaits it goes on when the window has had time to
  // fade in or out. An alert after cover(false) therefore has to wait for this promise.
  async function cover(covered: boolean) {
    setIsCovered(covered)
    await yieldToUiThread(FADE_MS)
  }

  // Handed over as a function, because it is the import that knows when the question is due.
  const askToReplace = () =>
    askBeforeLoss(
      t,
      t('settings.dataImportConfirmTitle'),
      t('settings.dataImportConfirmBody'),
      t('settings.dataImportConfirmAction'),
    )

  async function importData() {
    trackSettingsEvent('settings_import_data')
    // If run yields nothing, the outcome becomes undefined and the effect stays silent. Each
    // outcome object that differs from the last is told once.
    setOutcome(await run(() => handleImportRecipes({ cover, askToReplace, refreshAll })))
  }

  return (
    <>
      <SettingItem icon="file-download" title={t('settings.importData')} onPress={importData} />
      <ImportOverlay visible={isCovered} />
    </>
  )
}

/** Nothing can be touched until the import has ended. */
function ImportOverlay({ visible }: { visible: boolean }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()
  // The back key gets a handler that does nothing, so it can't take the window away. Only
  // isCovered turning false does.
  return (
    <OverlayWindow visible={visible} fade onBackKey={() => {}}>
      <View style={[styles.window, { backgroundColor: colors.overlay }]}>
        <ThemedSurface
          role="dialog"
          aria-label={t('settings.dataImporting')}
          style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}
        >
          <View style={[styles.circle, { backgroundColor: colors.primarySoft }]}>
            <ActivityIndicator size="large" color={colors.primary} />
          </View>
          <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
            {t('settings.dataImporting')}
          </ThemedText>
          <ThemedText style={[styles.body, { color: colors.textSecondary }]}>
            {t('settings.dataImportingHint')}
          </ThemedText>
        </ThemedSurface>
      </View>
    </OverlayWindow>
  )
}

/**
 * The window fills the screen and centres the card, which grows with the screen up to 340. A
 * radius of 34 on a side of 68 makes the spinner's background a circle.
 */
const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  card: { width: '100%', maxWidth: 340, alignItems: 'center', padding: 24, borderRadius: 20 },
  circle: { width: 68, height: 68, borderRadius: 34, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: 16, fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  body: { marginTop: 8, fontSize: 14, lineHeight: 21, textAlign: 'center' },
})
