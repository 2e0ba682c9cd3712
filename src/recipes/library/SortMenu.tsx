import { StyleSheet, View } from 'react-native'
import type { RecipeSortKey } from '../../domain/recipeSearch'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { SortMenuPanel, type SortMenuPanelProps, SortOption } from './SortMenuPanel'
import { SORT_SECTIONS, sortLabel, spokenSortLabel } from './sortChoices'

interface SortMenuProps extends Omit<SortMenuPanelProps, 'children'> {
  sortKey: RecipeSortKey
  onChoose: (sortKey: RecipeSortKey) => void
}

export function SortMenu({ sortKey, onChoose, ...panel }: SortMenuProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <SortMenuPanel {...panel}>
      {SORT_SECTIONS.map((section, index) => (
        <View
          key={section.title}
          style={[
            styles.section,
            // The counts are another kind of order than the recipe's own details above.
            index === SORT_SECTIONS.length - 1 && [styles.divider, { borderColor: colors.border }],
          ]}
        >
          <ThemedText role="heading" style={[styles.title, { color: colors.textSecondary }]}>
            {t(section.title)}
          </ThemedText>
          {section.choices.map(choice => (
            <SortOption
              key={choice.key}
              label={sortLabel(t, choice)}
              spoken={spokenSortLabel(t, section, choice)}
              hint={choice.hint && t(choice.hint)}
              isChosen={choice.key === sortKey}
              onPress={() => onChoose(choice.key)}
            />
          ))}
        </View>
      ))}
    </SortMenuPanel>
  )
}

const styles = StyleSheet.create({
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 14,
    paddingRight: 8,
    paddingVertical: 3,
  },
  divider: { borderTopWidth: StyleSheet.hairlineWidth, marginTop: 3, paddingTop: 6 },
  title: { width: 54, fontSize: 13, lineHeight: 18 },
})
