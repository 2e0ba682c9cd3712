/*
 * The form's title bar, with a back button on the left and a save button on the right, both driven
 * by the save state that the caller passes in.
 */
import { BackButton } from '../../frame/controls/BackButton'
import { IconButton } from '../../frame/controls/IconButton'
import { TitleBar } from '../../frame/controls/TitleBar'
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

/**
 * Text keys by save state. The header looks its label up here without a fallback, so a new save
 * state needs an entry too.
 */
const SAVE_LABELS = { idle: 'common.save', saving: 'recipes.saving', saved: 'recipes.saved' } as const

/**
 * While saving, going back is disabled and the save button shows as busy. Once saved, the save
 * button is disabled, and back works again.
 */
export function FormHeader({ title, saveState, onBack, onSave }: FormHeaderProps) {
  const { t } = useLanguage()
  const { primary, onPrimary } = useThemeColors()
  const { illustrated } = useThemeStyles()
  const isSaving = saveState === 'saving'
  return (
    <TitleBar
      title={title}
      left={<BackButton disabled={isSaving} onPress={onBack} />}
      right={
        <IconButton
          icon="check"
          label={t(SAVE_LABELS[saveState])}
          color={illustrated ? onPrimary : primary}
          disc="onScreen"
          disabled={saveState === 'saved'}
          isBusy={isSaving}
          onPress={onSave}
          style={illustrated && { backgroundColor: primary, borderColor: primary }}
        />
      }
    />
  )
}
