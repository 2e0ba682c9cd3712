/*
 * Puts a row in the settings that reports a tracking event and opens a tall sheet around the PDF
 * export screen. The row opens the sheet's state, and the sheet shows only while that state is
 * open and the page has focus. The export screen gets the sheet's own scroll view, as the sheet
 * itself does not scroll.
 */
import { useIsFocused } from 'expo-router'
import { RecipePdfExportScreen } from '../export/screen/RecipePdfExportScreen'
import { SheetScrollView } from '../frame/controls/SheetParts'
import { useLanguage } from '../frame/LanguageProvider'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { trackSettingsEvent } from './settingsEvents'

/** Opens the PDF cookbook in a sheet. */
export function RecipePdfSetting() {
  const { t } = useLanguage()
  const sheet = useSettingsSheet()
  // Read here, as the sheet's content is drawn outside of the page. Losing focus masks `isOpen`
  // without a call of `sheet.close`.
  const isFocused = useIsFocused()

  function openRecipePdfSheet() {
    trackSettingsEvent('settings_open_recipe_pdf_export')
    sheet.open()
  }

  return (
    <>
      <SettingItem
        icon="picture-as-pdf"
        title={t('settings.pdfCookbook')}
        subtitle={t('settings.pdfCookbookDesc')}
        onPress={openRecipePdfSheet}
      />
      <SettingsSheet
        // The notification that the files are ready opens a screen, which the sheet would cover.
        sheet={{ ...sheet, isOpen: sheet.isOpen && isFocused }}
        title={t('recipePdf.title')}
        hasCloseButton
        share={0.9}
        scrolls={false}
        dragToClose={false}
      >
        <RecipePdfExportScreen embedded scrollComponent={SheetScrollView} />
      </SettingsSheet>
    </>
  )
}
