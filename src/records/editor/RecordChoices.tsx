import { Pressable, StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { MealIcon } from '../../frame/controls/MealIcon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { getMealTypeLabel } from '../recordLabels'
import { listRecordMeals } from '../recordLists'
import { RECORD_MOOD_OPTIONS } from './recordForm'

interface ChoiceProps {
  chosen: string
  onChoose: (choice: string) => void
}

export function MealChoice({ chosen, onChoose }: ChoiceProps) {
  const { t } = useLanguage()
  const { mealSettings } = useDatabase()
  return (
    <View role="radiogroup" aria-label={t('record.mealType')} style={styles.meals}>
      {listRecordMeals(mealSettings).map(({ id }) => (
        <View key={id} style={styles.mealCell}>
          <ChoiceChip
            role="radio"
            label={getMealTypeLabel(id, mealSettings, t)}
            isChosen={id === chosen}
            onPress={() => choose(id, id === chosen, onChoose)}
            style={styles.meal}
          >
            <MealIcon mealId={id} size={20} />
          </ChoiceChip>
        </View>
      ))}
    </View>
  )
}

export function MoodChoice({ chosen, onChoose }: ChoiceProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View role="radiogroup" aria-label={t('record.mood')} style={styles.moods}>
      {RECORD_MOOD_OPTIONS.map(mood => {
        const isChosen = mood === chosen
        return (
          <View key={mood} style={styles.moodCell}>
            <Pressable
              role="radio"
              aria-checked={isChosen}
              onPress={() => choose(mood, isChosen, onChoose)}
              style={[
                styles.mood,
                isChosen && { backgroundColor: colors.primarySoft, borderColor: colors.primary },
              ]}
            >
              <ThemedText style={[styles.moodText, { color: colors.text }]}>{mood}</ThemedText>
            </Pressable>
          </View>
        )
      })}
    </View>
  )
}

function choose(choice: string, isChosen: boolean, onChoose: ChoiceProps['onChoose']) {
  if (isChosen) return
  haptics.selection()
  onChoose(choice)
}

const styles = StyleSheet.create({
  meals: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  mealCell: { minWidth: `${100 / 3}%`, maxWidth: '100%', padding: 4 },
  // "Breakfast" fits on the narrowest phones.
  meal: { flexGrow: 1, gap: 4, paddingHorizontal: 4 },
  moods: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  moodCell: { width: `${100 / 7}%`, alignItems: 'center' },
  mood: {
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  moodText: { fontSize: 24, lineHeight: 32 },
})
