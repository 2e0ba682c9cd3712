/*
 * Shows the kitchen's picture, its name and the number of recipes, plans and cooking records. The
 * picture and the rest of the card are two separate touch areas: one starts the choice of a
 * picture, the other opens the sheet for the name. The card owns the profile, the avatar choice
 * and the sheet's state and passes all three down to KitchenProfileSheet.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../data/DatabaseProvider'
import { Card } from '../frame/controls/Card'
import { Icon } from '../frame/controls/Icon'
import { ThemedText } from '../frame/controls/ThemedText'
import { ThemeHeading } from '../frame/controls/ThemeHeading'
import { useLanguage } from '../frame/LanguageProvider'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { useKitchenProfile } from '../frame/useKitchenProfile'
import { AvatarButton } from './AvatarButton'
import { KitchenProfileSheet } from './KitchenProfileSheet'
import { useSettingsSheet } from './SettingsSheet'
import { trackSettingsEvent } from './settingsEvents'
import { useAvatarChoice } from './useAvatarChoice'

/** The household at a glance. Its picture and its name are changed here. */
export function KitchenProfileCard() {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { recipes, plans, cookRecords, isLoading, error } = useDatabase()
  const profile = useKitchenProfile()
  // Called once for both the card's picture and the one in the sheet. With a call for each, one
  // could be touched while the other is still busy.
  const avatar = useAvatarChoice()
  const sheet = useSettingsSheet()
  // Until reading has succeeded, the lengths below say nothing about the kitchen, and zeros would
  // look like an empty one. After a failure the summary stays blank, too.
  const isRead = !isLoading && !error
  // The touch areas lie side by side and not inside each other, so touching the picture doesn't
  // open the sheet. A kitchen with an empty name gets a translated text in its place.
  return (
    <Card style={styles.card}>
      <AvatarButton avatarUri={profile.avatarUri} {...avatar} style={styles.avatar} />
      <Pressable
        role="button"
        accessibilityLabel={t('settings.editKitchenProfile')}
        onPress={() => {
          trackSettingsEvent('settings_open_kitchen_profile')
          sheet.open()
        }}
        style={({ pressed }) => [styles.kitchen, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <ThemeHeading numberOfLines={1} style={[styles.name, { color: colors.text }]}>
            {profile.name || t('recipes.sourceMine')}
          </ThemeHeading>
          <ThemedText numberOfLines={2} style={[styles.summary, { color: colors.textMuted }]}>
            {isRead && t('settings.kitchenProfileSummary', recipes.length, plans.length, cookRecords.length)}
          </ThemedText>
        </View>
        <Icon name="chevron-right" size={26} color={colors.textMuted} style={styles.arrow} />
      </Pressable>
      <KitchenProfileSheet sheet={sheet} profile={profile} avatar={avatar} />
    </Card>
  )
}

/**
 * The area beside the picture is at least as tall as the picture, 70, so the whole strip can be
 * touched. The avatar's radius of 35 is half its side. A name that is too long for its one line is
 * cut off.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 106,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 20,
  },
  avatar: { width: 70, height: 70, borderRadius: 35 },
  kitchen: { flex: 1, minWidth: 0, minHeight: 70, flexDirection: 'row', alignItems: 'center' },
  // Its drawing leaves room of its own at both sides, which narrow phones need for the summary.
  arrow: { marginRight: -8 },
  pressed: { opacity: 0.75 },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  name: { fontSize: 20, lineHeight: 28, fontWeight: '800' },
  // Its line is kept free until the kitchen has been read.
  summary: { minHeight: 18, fontSize: 13, lineHeight: 18 },
})
