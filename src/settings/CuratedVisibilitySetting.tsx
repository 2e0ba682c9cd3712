/*
 * Lets the user choose whether curated recipes are shown, whether those already added are hidden,
 * and which booklets appear. Everything drawn comes from one stored choice, read through
 * useStoredChoice, and each touch goes back to it through saveCuratedVisibility. What is stored
 * are the hidden booklets, not the visible ones, so a booklet new to the catalogue is visible
 * until someone hides it. At least one booklet must stay visible.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useCuratedCatalog } from '../curated/catalog/useCuratedCatalog'
import {
  type CuratedRecipeVisibilityPreferences,
  curatedVisibility,
  writeCuratedRecipeVisibilityPreferences,
} from '../data/curatedPreferences'
import { useStoredChoice } from '../data/storedChoice'
import { showAlert } from '../frame/alerts'
import { Icon } from '../frame/controls/Icon'
import { ThemedText } from '../frame/controls/ThemedText'
import { useLanguage } from '../frame/LanguageProvider'
import { bookletText } from '../frame/texts/bookletText'
import { storingFailure } from '../frame/texts/failureText'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { SettingItem } from './SettingItem'
import { SettingsSheet, useSettingsSheet } from './SettingsSheet'
import { SheetRows } from './SheetRows'
import { SwitchRow } from './SwitchRow'

/** What the recipes tab shows of the curated recipes. */
export function CuratedVisibilitySetting() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const sheet = useSettingsSheet()
  const { packs: known } = useCuratedCatalog()
  // An empty list stands in until the catalogue is there, so the counting and drawing below need
  // no check of their own.
  const packs = known ?? []
  const { showEntry, hideAddedRecipes, hiddenPackIds } = useStoredChoice(curatedVisibility)
  // Counted over the catalogue, not by subtracting the number of hidden ids: an id that is stored
  // but no longer in the catalogue would make the result too low. With five booklets, two of them
  // hidden, this gives 3.
  const visibleCount = packs.filter(({ id }) => !hiddenPackIds.includes(id)).length
  // Until the booklets are known, a blank keeps the line's place.
  const shownPacks = known ? t('settings.curatedVisibilityVisibleCount', visibleCount, packs.length) : ' '

  // Takes only the fields that change and lays them over the choice as it stands now, so that one
  // switch doesn't undo what another has just set.
  function saveCuratedVisibility(change: Partial<CuratedRecipeVisibilityPreferences>) {
    writeCuratedRecipeVisibilityPreferences({ ...curatedVisibility.current(), ...change }).catch(error =>
      showAlert(t('common.error'), t(storingFailure(error, 'settings.curatedVisibilitySaveFailed'))),
    )
  }
  // Receives the wanted state instead of flipping the stored one, so two quick touches on the same
  // drawing ask for the same thing twice and don't cancel each other out.
  function toggleCuratedPack(packId: string, makeVisible: boolean) {
    // Not those drawn: another touch may have come since.
    const hidden = curatedVisibility.current().hiddenPackIds.filter(id => id !== packId)
    // The id has already been filtered out above, which is all that showing a booklet takes.
    if (!makeVisible) {
      // Refuses to hide the last visible booklet. With booklets a, b and c, of which b and c are
      // hidden, hiding a finds every one either hidden or about to be, so a notice appears and
      // nothing is stored. With only c hidden, b fails the test and the hiding goes on.
      if (packs.every(({ id }) => id === packId || hidden.includes(id))) {
        showAlert(t('common.notice'), t('settings.curatedKeepOneCategory'))
        return
      }
      // The id can't end up in the list twice, because the filter has removed it before. The push
      // is harmless to the stored choice, since filter made a new array.
      hidden.push(packId)
    }
    saveCuratedVisibility({ hiddenPackIds: hidden })
  }

  return (
    <>
      <SettingItem
        icon="menu-book"
        title={t('settings.curatedVisibility')}
        subtitle={showEntry ? shownPacks : t('settings.curatedVisibilityHidden')}
        onPress={sheet.open}
      />
      <SettingsSheet sheet={sheet} title={t('settings.curatedVisibilityTitle')}>
        <SheetRows>
          <SwitchRow
            title={t('settings.curatedVisibilityShowEntry')}
            value={showEntry}
            onValueChange={showEntry => saveCuratedVisibility({ showEntry })}
          />
          <SwitchRow
            title={t('settings.curatedVisibilityHideAdded')}
            value={hideAddedRecipes}
            onValueChange={hideAddedRecipes => saveCuratedVisibility({ hideAddedRecipes })}
          />
        </SheetRows>
        <View style={styles.line}>
          <ThemedText role="heading" style={[styles.lineText, styles.title, { color: colors.textMuted }]}>
            {t('settings.curatedVisibilityCategories')}
          </ThemedText>
          <ThemedText style={[styles.lineText, { color: colors.textMuted }]}>
            {known && `${visibleCount}/${packs.length}`}
          </ThemedText>
        </View>
        <SheetRows>
          {packs.map(({ id, title }) => {
            // Also decides what a touch asks for: the opposite of what this row shows.
            const isVisible = !hiddenPackIds.includes(id)
            return (
              <PackRow
                key={id}
                title={bookletText(t, title)}
                isVisible={isVisible}
                disabled={!showEntry}
                onPress={() => toggleCuratedPack(id, !isVisible)}
              />
            )
          })}
        </SheetRows>
      </SettingsSheet>
    </>
  )
}

/**
 * The row keeps no state of its own. Its mark changes when the stored choice does.
 */
interface PackRowProps {
  title: string
  isVisible: boolean
  disabled: boolean
  onPress: () => void
}

/**
 * With the entry switched off the rows are dimmed and can't be touched, yet they keep their marks:
 * the hidden ids stay stored and apply again once the entry is back.
 */
function PackRow({ title, isVisible, disabled, onPress }: PackRowProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={isVisible}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pack,
        { borderColor: colors.border },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <ThemedText style={[styles.packTitle, { color: colors.text }]}>{title}</ThemedText>
      <Icon
        name={isVisible ? 'check-circle' : 'radio-button-unchecked'}
        size={24}
        color={isVisible ? colors.primary : colors.textMuted}
      />
    </Pressable>
  )
}

/**
 * Title and count share lineText, so both ends of the line above the booklets have the same
 * height.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    paddingTop: 12,
    paddingBottom: 8,
  },
  lineText: { fontSize: 12, lineHeight: 17, fontWeight: '600' },
  title: { letterSpacing: 0.4 },
  pack: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 13,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  packTitle: { flex: 1, minWidth: 0, fontSize: 16, lineHeight: 22 },
  pressed: { opacity: 0.75 },
  disabled: { opacity: 0.45 },
})
