import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { IconButton } from './IconButton'
import { TitleBar } from './TitleBar'

interface SheetHeaderProps {
  title: string | undefined
  /** Work is under way that must not be cut off. */
  isBusy?: boolean
  closeLabel?: string
  onClose: () => void
}

/** Heads a sheet that a cross closes. */
export function SheetHeader({ title, isBusy = false, closeLabel, onClose }: SheetHeaderProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  return (
    <TitleBar
      title={title}
      right={
        <IconButton
          icon="close"
          label={closeLabel ?? t('common.cancel')}
          color={icon}
          disc="onCard"
          disabled={isBusy}
          onPress={onClose}
        />
      }
    />
  )
}
