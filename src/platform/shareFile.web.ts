/*
 * Shares through the browser's own sheet where `offer` succeeds; otherwise a file is downloaded
 * and a text goes to the clipboard. The outcome tells the caller which of these happened.
 */
import { saveFile } from './chosenFiles.web'
import { writeClipboard } from './clipboard'
import { openFile } from './files.web'
import type { SharedFile, ShareOutcome } from './shareFile'

export type { SharedFile, ShareOutcome }

export async function shareFile({ uri, type, title, message }: SharedFile): Promise<ShareOutcome> {
  const stored = await openFile(uri)
  // Made anew to carry the caller's type, which browsers go by when they judge whether a file can
  // be shared.
  const file = new File([stored], stored.name, { type })
  if (await offer({ files: [file], title, text: message })) return 'offered'
  await saveFile(uri)
  return 'downloaded'
}

export async function shareText(message: string, title: string): Promise<ShareOutcome> {
  if (await offer({ title, text: message })) return 'offered'
  await writeClipboard(message)
  return 'copied'
}

/** False where the browser shares nothing of the kind, or refuses because the touch was too long ago. */
async function offer(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false
  try {
    await navigator.share(content)
    return true
  } catch (error) {
    // Whoever closes the sheet was still offered it, so neither download nor copy follows; any
    // other failure leads to them.
    const isDismissed = error instanceof DOMException && error.name === 'AbortError'
    return isDismissed
  }
}
