import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'

const SHOWN = 10

interface TagsFieldProps {
  selectedTags: string[]
  onOpen: () => void
  onRemove: (tag: string) => void
}

/** The chosen tags beside the button that opens the choice. */
export function TagsField({ selectedTags, onOpen, onRemove }: TagsFieldProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        accessibilityLabel={t('recipes.tags')}
        onPress={onOpen}
        style={({ pressed }) => [
          styles.chip,
          { backgroundColor: colors.surface, borderColor: colors.border },
          chipStyle,
          pressed && { backgroundColor: colors.surfaceAlt },
        ]}
      >
        <Icon name="add" size={18} color={colors.primary} />
        <ThemedText style={[styles.text, styles.strong, { color: colors.primary }]}>
          {t('recipes.tags')}
        </ThemedText>
      </Pressable>
      {selectedTags.slice(0, SHOWN).map(tag => (
        <View
          key={tag}
          style={[
            styles.chip,
            styles.chosen,
            { backgroundColor: colors.primarySoft, borderColor: colors.primarySoft },
            chipStyle,
          ]}
        >
          <ThemedText numberOfLines={1} style={[styles.text, { color: colors.text }]}>
            {recipeLabel(t, tag)}
          </ThemedText>
          <Pressable
            role="button"
            accessibilityLabel={`${t('common.delete')}: ${recipeLabel(t, tag)}`}
            onPress={() => onRemove(tag)}
            style={styles.remove}
          >
            <Icon name="close" size={16} color={colors.icon} />
          </Pressable>
        </View>
      ))}
      {selectedTags.length > SHOWN && (
        <ThemedText style={[styles.text, { color: colors.textSecondary }]}>
          {`+${selectedTags.length - SHOWN}`}
        </ThemedText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 20,
  },
  chosen: { paddingRight: 0 },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '600' },
  remove: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
