import type { ComponentProps } from 'react'
import { AnchoredMenu } from '../frame/controls/AnchoredMenu'
import type { MenuAction } from '../frame/controls/MenuActions'
import { useLanguage } from '../frame/LanguageProvider'
import type { TextKey } from '../frame/texts'
import { PLAN_SHARE_MODES, type PlanShareMode, RECIPE_SHARE_MODES, type ShareMode } from './shareModes'

const CHOICES: Record<ShareMode, { label: TextKey; icon: MenuAction['icon'] }> = {
  link: { label: 'recipeShare.link', icon: 'link' },
  poster: { label: 'recipeShare.poster', icon: 'image' },
  card: { label: 'recipeShare.card', icon: 'style' },
}

interface ShareModeMenuProps<Mode extends ShareMode>
  extends Pick<ComponentProps<typeof AnchoredMenu>, 'visible' | 'anchorRect' | 'onClose'> {
  /** The menu stays until its owner hides it. */
  onSelect: (mode: Mode) => void
}

export function RecipeShareModeMenu(props: ShareModeMenuProps<ShareMode>) {
  return <ShareModeMenu modes={RECIPE_SHARE_MODES} {...props} />
}

export function PlanShareModeMenu(props: ShareModeMenuProps<PlanShareMode>) {
  return <ShareModeMenu modes={PLAN_SHARE_MODES} {...props} />
}

function ShareModeMenu<Mode extends ShareMode>({
  modes,
  onSelect,
  ...menu
}: ShareModeMenuProps<Mode> & { modes: readonly Mode[] }) {
  const { t } = useLanguage()
  return (
    <AnchoredMenu
      {...menu}
      closeLabel={t('recipeShare.close')}
      actions={modes.map(mode => ({
        key: mode,
        label: t(CHOICES[mode].label),
        icon: CHOICES[mode].icon,
        tone: 'primary',
        onPress: () => onSelect(mode),
      }))}
    />
  )
}
