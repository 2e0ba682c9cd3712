import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { BackButton } from '../../frame/controls/BackButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipeFormSaveState } from './useRecipeForm'

interface FormHeaderProps {
  title: string
  saveState: RecipeFormSaveState
  onBack: () => void
  onSave: () => void
}

export function FormHeader({ title, saveState, onBack, onSave }: FormHeaderProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  const round = { backgroundColor: colors.surface, borderColor: colors.border, borderWidth: 1 }
  const isSaving = saveState === 'saving'
  const signColor = illustrated ? colors.onPrimary : colors.primary
  return (
    <View style={styles.header}>
      <BackButton disabled={isSaving} onPress={onBack} />
      <ThemedText role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
        {title}
      </ThemedText>
      <Pressable
        role="button"
        accessibilityLabel={t(
          isSaving ? 'recipes.saving' : saveState === 'saved' ? 'recipes.saved' : 'common.save',
        )}
        disabled={saveState !== 'idle'}
        onPress={onSave}
        style={({ pressed }) => [
          styles.save,
          round,
          illustrated && { backgroundColor: colors.primary, borderColor: colors.primary },
          pressed && styles.pressed,
        ]}
      >
        {isSaving ? (
          <ActivityIndicator size="small" color={signColor} />
        ) : (
          <MaterialIcons name="check" size={24} color={signColor} />
        )}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  title: { flex: 1, fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  save: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
