import { isOwnMachine } from '../domain/webAddresses'
import { type ShareOutcome, shareText } from '../platform/shareFile'
import { showToast } from '../platform/toast'
import { showAlert } from './alerts'
import { currentTexts } from './currentTexts'
import type { TextKey } from './texts'

interface LinkToShare {
  /** What goes out: the link, maybe with words around it. */
  text: string
  title: string
  /** Said where nothing can be shared, so that the text is copied instead. */
  copied?: TextKey
}

/** Offers a link to other apps. Of one that nobody else can open, the user hears before a friend does. */
export async function shareLink(
  link: string,
  { text, title, copied = 'recipeShare.linkCopied' }: LinkToShare,
): Promise<ShareOutcome> {
  const t = currentTexts()
  const opensHereOnly = isOwnMachine(link)
  if (opensHereOnly) {
    await new Promise<void>(read =>
      showAlert(t('common.linkOpensHereOnly'), t('common.linkOpensHereOnlyHint'), [{ onPress: read }]),
    )
  }
  const outcome = await shareText(text, title)
  if (outcome === 'copied') showToast(t(opensHereOnly ? 'recipeShare.linkCopied' : copied))
  return outcome
}
