import { Pressable, StyleSheet, View } from 'react-native'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { AiPlanningEntry } from '../suggestion/useAiPlanningEntry'

/** In place of the days of a week that has no plans. */
export function EmptyWeek({ aiPlanning }: { aiPlanning: AiPlanningEntry }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <NothingHere icon="event-note" drawing="bowl" title={t('plan.noPlans')}>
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
    </NothingHere>
  )
}

const styles = StyleSheet.create({
  tries: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  tryText: { fontSize: 15, lineHeight: 21 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 6 },
  linkText: { fontWeight: '600', textDecorationLine: 'underline' },
})
