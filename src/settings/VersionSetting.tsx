/*
 * Draws the version row and the two sheets behind it: one with the version, the changelog entry
 * and the legal pages, the other with the changelog itself. Both sheets compete for the page's one
 * open slot. Opening the changelog therefore replaces the first sheet, and closing it leads back
 * to the page, not to the first sheet.
 */
import { StyleSheet } from 'react-native'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { deviceInfo } from '../platform/device'
import { useAppUpdate } from './appUpdate/AppUpdateProvider'
import { Changelog } from './Changelog'
import { type MakerPage, makerPageAddress } from './makerPages'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { SheetRows } from './SheetRows'
import { useSettingsMessages } from './settingsMessages'

/** Tells which version of the app this is, what each has brought, and on which terms it is used. */
export function VersionSetting() {
  const { t, resolvedLanguage } = useLanguage()
  const { textMuted } = useThemeColors()
  const { hasUpdateAvailable } = useAppUpdate()
  const { openExternalUrl } = useSettingsMessages()
  const sheet = useSettingsSheet()
  const changelog = useSettingsSheet()
  const { appVersion } = deviceInfo()
  // A missing or empty version stays as it is, so no lone "v" appears; "2.1.0" becomes "v2.1.0".
  const version = appVersion && `v${appVersion}`
  // Shared by the row on the page and the first row of the sheet, so both show the dot at the same
  // time. The label is passed even without an update, but `SettingItem` uses it only while it
  // draws the dot.
  const updateDot = { dot: hasUpdateAvailable, dotLabel: t('settings.updateAvailableBadge') }

  // Closes the sheet before it asks for the address, so the sheet does not stay open behind the
  // legal page. The result is not awaited, and the press handler returns at once.
  function openMakerPage(page: MakerPage) {
    sheet.close()
    void openExternalUrl(makerPageAddress(page, resolvedLanguage))
  }

  return (
    <>
      <SettingItem
        icon="info"
        title={t('settings.version')}
        subtitle={version}
        onPress={sheet.open}
        {...updateDot}
      />
      <SettingsSheet sheet={sheet} title={t('settings.version')} hasCloseButton>
        <SheetRows>
          <SettingItem
            icon="info"
            title={t('settings.version')}
            trailing={<ThemedText style={[styles.version, { color: textMuted }]}>{version}</ThemedText>}
            {...updateDot}
          />
          <SettingItem
            icon="history"
            title={t('settings.changelog')}
            subtitle={t('settings.changelogDesc')}
            onPress={changelog.open}
          />
          <SettingItem
            icon="privacy-tip"
            title={t('settings.privacyPolicy')}
            subtitle={t('settings.privacyPolicyDesc')}
            onPress={() => openMakerPage('privacy-policy')}
          />
          <SettingItem
            icon="description"
            title={t('settings.userAgreement')}
            subtitle={t('settings.userAgreementDesc')}
            onPress={() => openMakerPage('user-agreement')}
          />
        </SheetRows>
      </SettingsSheet>
      <SettingsSheet
        sheet={changelog}
        title={t('settings.changelog')}
        hasCloseButton
        contentStyle={styles.changelog}
      >
        <Changelog />
      </SettingsSheet>
    </>
  )
}

/**
 * `version` repeats the size and line height of the row's title beside it. `changelog` goes to the
 * content container of the sheet's scroll view.
 */
const styles = StyleSheet.create({
  version: { fontSize: 15, lineHeight: 21 },
  changelog: { gap: 12 },
})
