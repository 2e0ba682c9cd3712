import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { IconButton } from './IconButton'

interface BackButtonProps {
  /** Where it leads, when that isn't plain. */
  label?: string
  onPress: () => void
  disabled?: boolean
  testID?: string
}

/** At the head of a screen that opened over another. */
export function BackButton({ label, onPress, disabled, testID }: BackButtonProps) {
  const { t } = useLanguage()
  const { text } = useThemeColors()
  return (
    <IconButton
      icon="arrow-back"
      label={label ?? t('common.back')}
      color={text}
      disc="onScreen"
      disabled={disabled}
      testID={testID}
      onPress={onPress}
    />
  )
}
