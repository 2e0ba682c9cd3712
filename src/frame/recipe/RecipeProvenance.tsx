import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { splitRecipeDescription } from '../../domain/curatedDescriptions'
import { ThemedText } from '../controls/ThemedText'
import { useLanguage } from '../LanguageProvider'

interface RecipeProvenanceProps {
  description: string
  textColor: string
  linkColor: string
}

/** The note on where a recipe came from and how it was edited, for those who ask. */
export function RecipeProvenance({ description, textColor, linkColor }: RecipeProvenanceProps) {
  const { t } = useLanguage()
  const [isOpen, setIsOpen] = useState(false)
  const { provenance } = splitRecipeDescription(description)
  if (!provenance) return null
  return (
    <View>
      <Pressable
        role="button"
        accessibilityLabel={t('recipes.provenance')}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.control}
      >
        <ThemedText style={[styles.label, { color: linkColor }]}>
          {`${t('recipes.provenance')} ${isOpen ? '⌃' : '⌄'}`}
        </ThemedText>
      </Pressable>
      {isOpen && (
        <ThemedText selectable style={[styles.note, { color: textColor }]}>
          {provenance}
        </ThemedText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  control: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  label: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  note: { fontSize: 14, lineHeight: 22 },
})
