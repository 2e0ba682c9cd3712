import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { IconButton } from './IconButton'

/** At the head of a screen that opened over another. */
export function BackButton({ onPress, disabled }: { onPress: () => void; disabled?: boolean }) {
  const { t } = useLanguage()
  const { text } = useThemeColors()
  return (
    <IconButton
      icon="arrow-back"
      label={t('common.back')}
      color={text}
      disc="onScreen"
      disabled={disabled}
      onPress={onPress}
    />
  )
}
