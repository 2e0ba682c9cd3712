/*
 * Lays out the settings page: a bar with the back button that stays in place, and below it a
 * scrolling list with a profile card and titled sections. The settings get no props, so the page
 * passes no data between them. What they can share is `SettingsSheets` around the list, which
 * keeps the id of the one open sheet. A setting reads that id through `useSettingsSheet` and
 * replaces it with its own to open its sheet.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../frame/controls/BackButton'
import { SOFT_EDGE, SoftEdge } from '../frame/controls/SoftEdge'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useGoBack } from '../frame/useGoBack'
import { AccountSetting } from './AccountSetting'
import { AppearanceSetting } from './AppearanceSetting'
import { AndroidUpdateSetting } from './appUpdate/AndroidUpdateSetting'
import { CloudBackupSetting } from './CloudBackupSetting'
import { CuratedVisibilitySetting } from './CuratedVisibilitySetting'
import { CategorySetting } from './categories/CategorySetting'
import { DataExportSetting } from './DataExportSetting'
import { DataImportSetting } from './DataImportSetting'
import { ExperienceSetting } from './ExperienceSetting'
import { ImageCleanupSetting } from './ImageCleanupSetting'
import { KitchenProfileCard } from './KitchenProfileCard'
import { LanguageSetting } from './LanguageSetting'
import { MealTimeSetting } from './mealTimes/MealTimeSetting'
import { NotificationSetting } from './NotificationSetting'
import { RecipePdfSetting } from './RecipePdfSetting'
import { SettingsSection } from './SettingsSection'
import { SettingsSheets } from './SettingsSheet'
import { HelpSetting } from './support/HelpSetting'
import { ThemeStyleSetting } from './ThemeStyleSetting'
import { VersionSetting } from './VersionSetting'

/**
 * All settings in one list. Each lives in a file of its own, which holds its row (`SettingItem`), the sheet or
 * dialog that the row opens (`useSettingsSheet`, `SettingsSheet`) and what both need to know. Here it only gets its
 * place.
 */
export function SettingsPage() {
  const { t } = useLanguage()
  const { background } = useThemeColors()
  // Added by hand at both ends. With a top inset of 47 the bar is at least 99 high, which leaves
  // 52 below the inset for the button. With a bottom inset of 34 the list ends in 154 of free
  // space, so the last row can be scrolled well clear of the lower edge.
  const insets = useSafeAreaInsets()

  const goBack = useGoBack('/(tabs)')

  // A setting that calls `useSettingsSheet` has to stand inside `SettingsSheets`, as the hook
  // throws without it. One provider spans all sections, so opening a sheet in one section also
  // closes a sheet that belongs to another. A provider for each section would let two sheets be
  // open at once.
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <View style={[styles.topBar, { paddingTop: insets.top, minHeight: insets.top + 52 }]}>
        <BackButton onPress={goBack} />
      </View>
      <SoftEdge />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.list, { paddingBottom: insets.bottom + 120 }]}
      >
        <SettingsSheets>
          <KitchenProfileCard />
          <SettingsSection title={t('settings.sectionGeneral')} icon="egg">
            <LanguageSetting />
            <ThemeStyleSetting />
            <AppearanceSetting />
            <ExperienceSetting />
          </SettingsSection>
          <SettingsSection title={t('settings.account')} icon="sprig">
            <AccountSetting />
          </SettingsSection>
          <SettingsSection title={t('settings.sectionManagement')} icon="tomato">
            <MealTimeSetting />
            <NotificationSetting />
            <CategorySetting />
            <CuratedVisibilitySetting />
          </SettingsSection>
          <SettingsSection title={t('settings.sectionData')} icon="book">
            <CloudBackupSetting />
            <RecipePdfSetting />
            <DataExportSetting />
            <DataImportSetting />
            <ImageCleanupSetting />
          </SettingsSection>
          <SettingsSection title={t('settings.sectionOther')} icon="mushroom">
            <VersionSetting />
            <HelpSetting />
            <AndroidUpdateSetting />
          </SettingsSection>
        </SettingsSheets>
      </ScrollView>
    </View>
  )
}

/**
 * The list's top padding takes the constant exported beside `SoftEdge`, so a change there moves
 * the first card too.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  topBar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  list: { paddingTop: SOFT_EDGE },
})
