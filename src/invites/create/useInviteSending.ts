import { useEffect, useRef } from 'react'
import { Keyboard } from 'react-native'
import { useAuth } from '../../backend/AuthProvider'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { useTheme } from '../../frame/theme/ThemeProvider'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { createAndShare } from './createAndShare'
import type { InviteForm } from './useInviteForm'

type Surroundings = Pick<Parameters<typeof createAndShare>[1], 'onSent' | 'onOpenCloudBackup' | 'onCreated'>

/** Sends the invite that the form describes. */
export function useInviteSending(form: InviteForm, surroundings: Surroundings) {
  const { t, language, resolvedLanguage: shownLanguage } = useLanguage()
  const { theme } = useTheme()
  const userId = useAuth().user?.id
  const { run, isBusy } = useOneAtATime()
  const underWay = useRef<AbortController>(undefined)
  const cancel = () => underWay.current?.abort()
  // Whoever leaves the screen meanwhile wants no invite.
  useEffect(() => () => underWay.current?.abort(), [])

  function handleCreate() {
    if (!form.title.trim()) return showAlert(t('common.notice'), t('invite.createNameMissing'))
    Keyboard.dismiss()
    void run(() => {
      const thisOne = new AbortController()
      const { signal } = thisOne
      underWay.current = thisOne
      // Nobody waits for what they have cancelled: what stands by then is undone behind the scenes.
      const cancelled = new Promise<void>(end => signal.addEventListener('abort', () => end()))
      const creation = { userId, language, theme, shownLanguage, signal, ...surroundings }
      return Promise.race([createAndShare(form.describe(), creation), cancelled])
    })
  }

  return { handleCreate, cancel, isBusy }
}
