import { isOwnCopy } from '../../platform/clipboard'
import { classifyRecipeImportText } from '../importInput'
import type { ImportDraft } from './importDraft'

/** Addresses and texts that the clipboard doesn't offer again while the app runs: the user has seen them here. */
const known = new Set<string>()
const offered = new Set<string>()

/** The text of a field was pasted or handed over. */
export function noteEntered(text: string): void {
  const found = classifyRecipeImportText(text)
  if (found) known.add(found.kind === 'link' ? found.url : text)
}

/** Puts what was copied elsewhere into the card, once, and in place of nothing that stands there. */
export function withCopiedText(draft: ImportDraft, text: string): ImportDraft {
  const found = classifyRecipeImportText(text)
  // A shopping list or a link that was copied here is on its way to somebody else.
  if (!found || isOwnCopy(text)) return draft
  const isLink = found.kind === 'link'
  const offer = isLink ? found.url : text
  if (known.has(offer) || (isLink ? draft.linkUrl : draft.manualText).trim()) return draft
  known.add(offer)
  offered.add(offer)
  return isLink
    ? { ...draft, mode: 'link', linkUrl: offer, linkShareText: found.sourceText ?? '' }
    : { ...draft, mode: 'manual', manualText: offer }
}

/** Whether the card holds more than the clipboard does anyway. */
export const hasUnsavedDraft = ({ images, linkUrl, manualText }: ImportDraft): boolean =>
  images.length > 0 || [linkUrl, manualText].some(text => text.trim() && !offered.has(text))
