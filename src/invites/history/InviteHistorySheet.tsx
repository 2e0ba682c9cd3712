/*
 * Shows the history and the results of one invite in a single sheet, switching between them by an
 * id held in local state. Choosing an invite sets the id, closing its results clears it and leads
 * back to the list, and only closing the list closes the sheet.
 */
import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Sheet } from '../../frame/controls/Sheet'
import { useLanguage } from '../../frame/LanguageProvider'
import { DishInviteResultsContent } from '../results/DishInviteResultsContent'
import { DishInviteHistoryContent } from './DishInviteHistoryContent'

interface InviteHistorySheetProps {
  visible: boolean
  onClose: () => void
  onInviteChanged: () => void
  /** A menu is in the plan of this day. */
  onViewPlan: (date: string) => void
}

/** The cook's invites over the lower part of the screen, and the results of one in their place. */
export function InviteHistorySheet({ visible, onClose, ...rest }: InviteHistorySheetProps) {
  const { t } = useLanguage()
  // The sheet takes 78 % of the window's height, up to 720: a window 800 high gives 624, one 1000
  // high would give 780 and gets 720.
  const { height } = useWindowDimensions()
  return (
    <Sheet
      visible={visible}
      label={t('invite.historyTitle')}
      onClose={onClose}
      height={Math.min(Math.round(height * 0.78), 720)}
      bottomSafeArea={false}
    >
      <HistoryOrResults onClose={onClose} {...rest} />
    </Sheet>
  )
}

function HistoryOrResults({
  onClose,
  onInviteChanged,
  onViewPlan,
}: Omit<InviteHistorySheetProps, 'visible'>) {
  // An empty id stands for the list.
  const [inviteId, openResults] = useState('')
  return inviteId ? (
    <DishInviteResultsContent
      presentation="sheet"
      inviteId={inviteId}
      onClose={() => openResults('')}
      onInviteChanged={onInviteChanged}
      onViewPlan={onViewPlan}
    />
  ) : (
    <DishInviteHistoryContent
      presentation="sheet"
      onClose={onClose}
      onOpenResults={openResults}
      onInviteChanged={onInviteChanged}
    />
  )
}
