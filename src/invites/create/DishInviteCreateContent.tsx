/*
 * Lets the cook set up an invite, look at the guests' page and send it, all from one screen. The
 * setup card, the dish picker and the confirm panel share the state of one useInviteForm. The
 * preview goes through the panel to openPreview, which takes a snapshot of the form; sending goes
 * through validateInvite, then the panel, then sending.handleCreate. Closing and a finished invite
 * both leave through useExit, which lifts the leave guard before the caller's callback runs.
 */
import { useEffect, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAuth } from '../../backend/AuthProvider'
import { showAlert } from '../../frame/alerts'
import { IconButton } from '../../frame/controls/IconButton'
import { MainButton } from '../../frame/controls/MainButton'
import { SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { askToDiscard } from '../../frame/questions'
import type { TextKey } from '../../frame/texts'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useKeyboardShown } from '../../frame/useKeyboardShown'
import { useLeaveGuard } from '../../frame/useLeaveGuard'
import { Reachable } from '../../platform/Reachable'
import { ConfirmPanel } from './ConfirmPanel'
import { DishInvitePreview } from './DishInvitePreview'
import { DishPicker } from './DishPicker'
import { findShortage } from './inviteForm'
import { SetupCard } from './SetupCard'
import type { InviteDetails } from './sendInvite'
import { type InviteFormInputs, useInviteForm } from './useInviteForm'
import { useInviteSending } from './useInviteSending'

/**
 * What isn't a callback here is gathered as inputs and handed to useInviteForm unchanged.
 */
interface DishInviteCreateProps extends InviteFormInputs {
  onClose: () => void
  onOpenHistory: () => void
  onRequestLogin: () => void
  onOpenCloudBackup: () => void
  /** The invite exists, and its link has been passed on or can be from its results. */
  onCreated: (inviteId: string, shareUrl: string) => void
}

/**
 * Offers dishes for a meal to guests. It wants a screen of its own, "/(modals)/DishInviteCreate": sign-in and cloud
 * backup then open over it, and on the way back everything is there. However it is left, a half-filled one asks first.
 */
export function DishInviteCreateContent({
  onClose,
  onOpenHistory,
  onRequestLogin,
  onOpenCloudBackup,
  onCreated,
  ...inputs
}: DishInviteCreateProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const { isAuthenticated } = useAuth()
  const form = useInviteForm(inputs)
  // leadsTo outlives the closing, so the panel's wording doesn't switch while it goes away.
  const [panel, setPanel] = useState<{ isOpen: boolean; leadsTo: 'preview' | 'invite' }>({
    isOpen: false,
    leadsTo: 'invite',
  })
  // The panel's fields raise the keyboard too, and that is no search: hence the condition. While
  // this is true the setup card is unmounted.
  const isSearching = useKeyboardShown(!panel.isOpen)
  // Undefined means that no preview is open. Otherwise it holds the form as it was when the
  // preview was opened.
  const [previewed, setPreviewed] = useState<InviteDetails>()
  const closePanel = () => setPanel({ ...panel, isOpen: false })
  const leaveBy = useExit(form.isFilled)
  const sending = useInviteSending(form, {
    onSent: closePanel,
    // The panel closes first, so coming back from cloud backup shows the form and not the panel
    // over it.
    onOpenCloudBackup() {
      closePanel()
      onOpenCloudBackup()
    },
    // The form is still filled at this point. Without leaveBy the guard would ask whether to
    // discard an invite that has just been made.
    onCreated: (inviteId, shareUrl) => leaveBy(() => onCreated(inviteId, shareUrl)),
  })

  // An empty form closes without a question. After a yes, leaveBy lifts the guard, so the same
  // question doesn't come a second time.
  async function close() {
    Keyboard.dismiss()
    if (!form.isFilled || (await askToDiscard(t))) leaveBy(onClose)
  }

  const askToSignIn = (reason: TextKey) =>
    showAlert(t('invite.createSignInFirst'), t(reason), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('invite.createSignIn'), onPress: onRequestLogin },
    ])

  // True means that the panel may open; in the other cases the cook has already been told why not.
  // Sign-in is checked first, so nobody signed out is sent to fix the dishes before hearing of it.
  // The preview skips this check altogether.
  function validateInvite(): boolean {
    if (!isAuthenticated) {
      askToSignIn('invite.createSignInForResults')
      return false
    }
    const { maxPicks } = form.limits
    // Counts the dishes that form.describe() gives, the same description that the preview is made
    // from. A falsy result means that there are enough.
    const shortage = findShortage(form.describe().recipes.length, maxPicks)
    if (shortage === 'choice') showAlert(t('invite.createFewDishes'), t('invite.createFewDishesHint'))
    if (shortage === 'picks') {
      showAlert(t('invite.createFewerThanPicks'), t('invite.createFewerThanPicksHint', maxPicks))
    }
    return !shortage
  }

  // The search field may still have the keyboard up, which would take room from the panel.
  function openPanel(leadsTo: 'preview' | 'invite') {
    Keyboard.dismiss()
    setPanel({ isOpen: true, leadsTo })
  }

  // Describes the form after the panel has been filled in, so the preview has the title and note
  // just typed. The panel is closed because the preview lies over the form itself.
  function openPreview() {
    Keyboard.dismiss()
    closePanel()
    setPreviewed(form.describe())
  }

  return (
    <View style={[styles.screen, { backgroundColor: colors.background, paddingTop: insets.top }]}>
      <Reachable isReachable={!panel.isOpen} style={styles.screen}>
        <TitleBar
          title={t('invite.createTitle')}
          left={
            <IconButton
              icon="close"
              label={t('common.cancel')}
              color={colors.text}
              disc="onScreen"
              onPress={close}
            />
          }
          right={
            <TextButton
              label={t('invite.createHistory')}
              onPress={() =>
                isAuthenticated ? onOpenHistory() : askToSignIn('invite.createSignInForHistory')
              }
            />
          }
        />
        {/* A small phone has no room for it beside the keyboard and what is found. */}
        {!isSearching && <SetupCard form={form} />}
        <DishPicker form={form} />
        <SoftEdge atEnd />
        <View style={[styles.footer, { paddingBottom: insets.bottom + 12 }]}>
          <TextButton
            label={t('invite.createPreview')}
            onPress={() => openPanel('preview')}
            style={styles.preview}
          />
          <MainButton
            icon="send"
            label={t('invite.createSend')}
            onPress={() => validateInvite() && openPanel('invite')}
            style={styles.send}
          />
        </View>
      </Reachable>
      <ConfirmPanel
        visible={panel.isOpen}
        leadsTo={panel.leadsTo}
        form={form}
        isBusy={sending.isBusy}
        onClose={() => {
          // Runs whenever the cook closes the panel, also on the way to a preview, so cancel gets
          // called with nothing under way too.
          sending.cancel()
          closePanel()
        }}
        onConfirm={panel.leadsTo === 'invite' ? sending.handleCreate : openPreview}
      />
      {previewed && <DishInvitePreview details={previewed} onClose={() => setPreviewed(undefined)} />}
    </View>
  )
}

/**
 * Holds the screen while something would be lost, and gives a way past that: what leaves the screen runs once it is
 * held no more.
 */
function useExit(isFilled: boolean): (leave: () => void) => void {
  const { t } = useLanguage()
  // The function is wrapped in an object because React would call a bare one as a state updater. A
  // new object each time also makes the effect below run again.
  const [exit, setExit] = useState<{ leave: () => void }>()
  // Off as soon as an exit is set. Keep this above the effect: effects run in the order they are
  // declared, so any that the guard sets up is renewed before leave runs.
  useLeaveGuard(isFilled && !exit, async leave => {
    if (await askToDiscard(t)) leave()
  })
  // Leaving waits for the render in which the guard is off; called straight from the event, it
  // would still meet the guard of the render before. On mount there is no exit and nothing
  // happens.
  useEffect(() => exit?.leave(), [exit])
  return leave => setExit({ leave })
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  preview: { flex: 1 },
  send: { flex: 2 },
})
