import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { IconButton } from './IconButton'
import { useCloseSheet } from './Sheet'
import { TitleBar } from './TitleBar'

interface SheetHeaderProps {
  title: string | undefined
  /** Work is under way that must not be cut off. */
  isBusy?: boolean
  closeLabel?: string
  /** Left out, the cross closes the sheet around as the back key does, which asks about unsaved input. */
  onClose?: () => void
}

/** Heads a sheet that a cross closes. */
export function SheetHeader({ title, isBusy = false, closeLabel, onClose }: SheetHeaderProps) {
  const { t } = useLanguage()
  const { icon } = useThemeColors()
  const closeSheet = useCloseSheet()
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
          onPress={onClose ?? closeSheet}
        />
      }
    />
  )
}
