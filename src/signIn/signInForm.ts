import { type Account, normalizeEmail } from '../backend/account'
import type { AccountUser } from '../backend/sessionStore'
import { acknowledgeCloudBackupWifiNotice, shouldShowCloudBackupWifiNotice } from '../backup/wifiNotice'
import { createLiveState } from '../domain/liveState'
import { showAlert } from '../frame/alerts'
import type { TextKey, Translate } from '../frame/texts'
import { failureText } from '../frame/texts/failureText'
import { clock } from '../platform/clock'
import { setUpAutomaticBackup } from './backupSetup'

export interface SignInState {
  step: 'email' | 'code'
  email: string
  code: string
  busy: boolean
  /** Seconds until another code can be asked for. */
  resendIn: number
  /** The question whether to go ahead with a first backup that may be large. */
  askingFirstBackup: boolean
}

export interface SignInPurpose {
  /** Signing in is for cloud backup: automatic backup is set up along with it. */
  isCloudBackupFlow?: boolean
  /** Waited for at the end. */
  onAuthenticated?: (user: AccountUser) => unknown
}

const DEFAULT_COOLDOWN_SECONDS = 60

/** No address is longer, and the pattern would work on a whole pasted page for minutes. */
const isEmailAddress = (text: string) => text.length <= 254 && /^\S+@\S+\.\S+$/.test(text)

/** Signing in by a code sent to an e-mail address, from the empty form to the signed-in user. */
export function createSignInForm(account: Pick<Account, 'sendCode' | 'verifyCode'>) {
  const { read, subscribe, change } = createLiveState<SignInState>({
    step: 'email',
    email: '',
    code: '',
    busy: false,
    resendIn: 0,
    askingFirstBackup: false,
  })
  let shown = false
  /** Its code is on the way or has come. */
  let awaitedFrom = ''
  let stopCountdown = () => {}
  let answerOpenQuestion = (_agreed: boolean) => {}

  function countDownTo(time: number): void {
    stopCountdown()
    // From the clock: while the user looks for the e-mail, the phone may hold back the timers.
    const resendIn = Math.max(0, Math.ceil((time - clock.now()) / 1000))
    change({ resendIn })
    if (resendIn > 0) stopCountdown = clock.after(1000, () => countDownTo(time))
  }

  async function whileBusy(t: Translate, failure: TextKey, work: () => Promise<void>): Promise<void> {
    if (read().busy) return
    change({ busy: true })
    try {
      await work()
    } catch (error) {
      showAlert(t(failure), failureText(t, error))
    } finally {
      change({ busy: false })
    }
  }

  async function askFirstBackup(userId: string, hasCloudBackup: boolean): Promise<boolean> {
    const due = await shouldShowCloudBackupWifiNotice(userId, hasCloudBackup).catch(() => true)
    if (!due) return true
    answerOpenQuestion(false)
    if (!shown) return false
    const agreed = await new Promise<boolean>(resolve => {
      answerOpenQuestion = resolve
      change({ askingFirstBackup: true })
    })
    if (agreed) await acknowledgeCloudBackupWifiNotice(userId).catch(() => {})
    return agreed
  }

  function answerFirstBackup(agreed: boolean): void {
    change({ askingFirstBackup: false })
    answerOpenQuestion(agreed)
  }

  return {
    read,
    subscribe,
    /** Another address needs a code of its own, so typing leads back to the first step. */
    typeEmail: (email: string) => change({ email, step: 'email' }),
    typeCode: (text: string) => change({ code: text.replace(/\D/g, '').slice(0, 6) }),
    answerFirstBackup,

    async sendCode(t: Translate): Promise<void> {
      const email = normalizeEmail(read().email)
      if (!isEmailAddress(email)) {
        showAlert(t('signIn.notAnEmail'), t('backEnd.emailInvalid'))
        return
      }
      // The same address after all: it would get no other code yet, and its first one still counts.
      if (email === awaitedFrom && read().resendIn > 0) return change({ email, step: 'code' })
      await whileBusy(t, 'signIn.sendFailed', async () => {
        const cooldown = await account.sendCode(email)
        awaitedFrom = email
        change({ email, step: 'code', code: '' })
        countDownTo(clock.now() + (cooldown || DEFAULT_COOLDOWN_SECONDS) * 1000)
      })
    },

    async verify(t: Translate, { isCloudBackupFlow, onAuthenticated }: SignInPurpose): Promise<void> {
      const { email, code } = read()
      if (code.length !== 6) {
        showAlert(t('signIn.notACode'), t('signIn.codeNeeded'))
        return
      }
      await whileBusy(t, 'signIn.failed', async () => {
        const user = await account.verifyCode(email, code)
        if (isCloudBackupFlow) await setUpAutomaticBackup(user.id, has => askFirstBackup(user.id, has))
        await onAuthenticated?.(user)
      })
    },

    /** The form is on the screen until the returned function is called; an open question then gets a no. */
    show(): () => void {
      shown = true
      return () => {
        shown = false
        stopCountdown()
        answerFirstBackup(false)
      }
    },
  }
}
