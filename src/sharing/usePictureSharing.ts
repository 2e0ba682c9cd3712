import { useNavigation } from 'expo-router'
import { reportAction } from '../backend/usageEvents'
import { formatLocalPlanDate } from '../domain/planDates'
import { showAlert } from '../frame/alerts'
import { useLanguage } from '../frame/LanguageProvider'
import type { TextKey } from '../frame/texts'
import { storingFailure } from '../frame/texts/failureText'
import { useOneAtATime } from '../frame/useOneAtATime'
import { cacheDirectory, deleteFile, makeDirectory } from '../platform/files'
import { yieldToUiThread } from '../platform/pauses'
import { shareFile } from '../platform/shareFile'
import { showToast } from '../platform/toast'
import { CaptureMissingError } from '../platform/viewCapture'
import { whenPhotosShown } from './awaitedPhotos'

interface PictureSharingOptions {
  route: string
  /** What its events begin with: "plan_share_card" for "plan_share_card_share_click". */
  events: string
  /** Said when there is no picture, and when it couldn't be passed on. */
  failures: { picture: TextKey; sharing: TextKey }
}

interface SharedPicture {
  /** Draws the PNG file at this place. */
  draw: (uri: string) => Promise<void>
  title: string
  /** Goes along with the picture. */
  message?: string
  /** What its events tell. */
  params?: Record<string, string>
}

/** What was to be drawn has changed or gone meanwhile. Nothing is shared then, and nothing said. */
export class PictureOutdatedError extends Error {}

/** What is still moving on the screen has come to rest by then. */
const REST_MS = 120

/** Makes a picture of what is on the screen, and passes it on. What fails is said; the screen can try again. */
export function usePictureSharing({ route, events, failures }: PictureSharingOptions) {
  const { t } = useLanguage()
  const navigation = useNavigation()
  const { run, isBusy } = useOneAtATime()
  const track = (what: string, params?: Record<string, string>) =>
    reportAction(`${events}_share_${what}`, { route, params })

  /** Resolves to true once the picture was offered to other apps or saved. */
  async function share({ draw, title, message, params }: SharedPicture): Promise<boolean> {
    track('click', params)
    let failure = failures.picture
    try {
      await whenPhotosShown()
      await yieldToUiThread(REST_MS)
      const uri = await placeForPicture()
      await draw(uri)
      // Whoever has left meanwhile wants nothing shared any more.
      if (!navigation.isFocused()) return false
      failure = failures.sharing
      const outcome = await shareFile({ uri, type: 'image/png', title, message })
      if (outcome === 'downloaded') showToast(t('shareCard.downloaded'))
      return true
    } catch (error) {
      if (error instanceof PictureOutdatedError || !navigation.isFocused()) return false
      const isMissing = error instanceof CaptureMissingError
      if (!isMissing) {
        console.warn('Picture not shared:', error)
        track('failed', {
          ...params,
          error: error instanceof Error ? error.message.slice(0, 120) : 'unknown',
        })
      }
      showAlert(
        t('common.notice'),
        t(isMissing ? 'shareCard.captureMissing' : storingFailure(error, failure)),
      )
      return false
    }
  }

  return { share: (picture: SharedPicture) => run(() => share(picture)), isSharing: isBusy }
}

/** "Quorvel-20260710081502.png", by the phone's own time. */
function pictureName(date: Date): string {
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()]
  const digits = time.map(part => String(part).padStart(2, '0'))
  return `Quorvel-${formatLocalPlanDate(date).replaceAll('-', '')}${digits.join('')}.png`
}

/** A new file. The pictures before go: nobody else empties the browser's cache. */
async function placeForPicture(): Promise<string> {
  const folder = `${cacheDirectory()}shared-pictures/`
  await deleteFile(folder).catch(() => {})
  await makeDirectory(folder)
  return `${folder}${pictureName(new Date())}`
}
