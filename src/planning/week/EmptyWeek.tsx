import { Pressable, StyleSheet, View } from 'react-native'
import { NothingHere } from '../../frame/controls/NothingHere'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { AiPlanningEntry } from '../suggestion/useAiPlanningEntry'

interface EmptyWeekProps {
  aiPlanning: AiPlanningEntry
  onInvite: () => void
}

/** In place of the days of a week that has no plans. */
export function EmptyWeek({ aiPlanning, onInvite }: EmptyWeekProps) {
  const { t } = useLanguage()
  const { textSecondary } = useThemeColors()
  const word = [styles.tryText, { color: textSecondary }]
  return (
    <NothingHere icon="event-note" drawing="bowl" title={t('plan.noPlans')}>
      <View style={styles.tries}>
        <ThemedText style={word}>{t('plan.noPlansDesc')}</ThemedText>
        {aiPlanning.isOffered && (
          <>
            <TryLink label={t('plan.aiPlanButton')} onPress={() => aiPlanning.open('empty')} />
            <ThemedText style={word}>{t('plan.or')}</ThemedText>
          </>
        )}
        <TryLink label={t('plan.inviteDishPick')} onPress={onInvite} />
      </View>
    </NothingHere>
  )
}

function TryLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { primary } = useThemeColors()
  return (
    <Pressable
      role="link"
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <ThemedText style={[styles.tryText, styles.linkText, { color: primary }]}>{label}</ThemedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tries: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  tryText: { fontSize: 15, lineHeight: 21 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 6 },
  pressed: { opacity: 0.6 },
  linkText: { fontWeight: '600', textDecorationLine: 'underline' },
})
