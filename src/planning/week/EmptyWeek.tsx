import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, StyleSheet, View } from 'react-native'
import { IllustratedIcon } from '../../frame/controls/IllustratedIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { AiPlanningEntry } from '../suggestion/useAiPlanningEntry'

/** In place of the days of a week that has no plans. */
export function EmptyWeek({ aiPlanning }: { aiPlanning: AiPlanningEntry }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  return (
    <View style={styles.place}>
      {illustrated ? (
        <IllustratedIcon name="bowl" size={72} />
      ) : (
        <MaterialIcons name="event-note" size={56} color={colors.borderStrong} />
      )}
      <ThemedText style={[styles.title, { color: colors.text }]}>{t('plan.noPlans')}</ThemedText>
      {aiPlanning.isOffered && (
        <View style={styles.tries}>
          <ThemedText style={[styles.tryText, { color: colors.textSecondary }]}>
            {t('plan.noPlansDesc')}
          </ThemedText>
          <Pressable role="link" onPress={() => aiPlanning.open('empty')} style={styles.link}>
            <ThemedText style={[styles.tryText, styles.linkText, { color: colors.primary }]}>
              {t('plan.aiPlanButton')}
            </ThemedText>
          </Pressable>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24, paddingBottom: 140 },
  tries: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  tryText: { fontSize: 15, lineHeight: 21 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 6 },
  linkText: { fontWeight: '600', textDecorationLine: 'underline' },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
})
