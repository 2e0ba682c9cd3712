import {
  classifyRecipeImportText,
  type ImportImage,
  type RecipeImportInput,
  validateImportInput,
} from '../importInput'
import { withImages } from './importImages'

export type ImportMode = 'link' | 'manual'

/** What stands in the import card until it is handed over. */
export interface ImportDraft {
  mode: ImportMode
  linkUrl: string
  /** The whole text that the link was pasted with; never shown. */
  linkShareText: string
  manualText: string
  images: ImportImage[]
}

export const EMPTY_IMPORT_DRAFT: ImportDraft = {
  mode: 'link',
  linkUrl: '',
  linkShareText: '',
  manualText: '',
  images: [],
}

export const textInView = ({ mode, linkUrl, manualText }: ImportDraft): string =>
  mode === 'link' ? linkUrl : manualText

/** The field in view with one letter typed, deleted or replaced. */
export const withTypedLetter = (draft: ImportDraft, text: string): ImportDraft =>
  draft.mode === 'link' ? { ...draft, linkUrl: text, linkShareText: '' } : { ...draft, manualText: text }

/** A text with a link belongs under "link", reduced to its address; any other among the manual text. */
export function withSortedText(draft: ImportDraft, text: string): ImportDraft {
  const wasLink = draft.mode === 'link'
  const found = classifyRecipeImportText(text)
  if (found?.kind === 'link') {
    // An address left alone in its field still has the words that came with it.
    const pastedWith = wasLink && text === draft.linkUrl ? draft.linkShareText : ''
    const linkShareText = pastedWith || (found.sourceText ?? '')
    return { ...draft, mode: 'link', linkUrl: found.url, linkShareText }
  }
  if (!found) {
    return wasLink ? { ...draft, linkUrl: '', linkShareText: '' } : { ...draft, manualText: '' }
  }
  if (wasLink && isIncompleteHttpLink(text)) return { ...draft, linkUrl: text, linkShareText: '' }
  if (!wasLink) return { ...draft, manualText: text }
  return {
    ...draft,
    mode: 'manual',
    linkUrl: '',
    linkShareText: '',
    manualText: mergeManualText(draft.manualText, text),
  }
}

/** What can be imported as it stands, and the card without it. Without an input, something has to be mended first. */
export function handOverDraft(draft: ImportDraft): { draft: ImportDraft; input?: RecipeImportInput } {
  const sorted = withSortedText(draft, textInView(draft))
  if (sorted.mode === 'link') {
    const found = classifyRecipeImportText(sorted.linkUrl)
    if (found?.kind !== 'link') return { draft: sorted }
    const sourceText = sorted.linkShareText
    return {
      draft: { ...sorted, linkUrl: '', linkShareText: '' },
      input: { kind: 'link', url: found.url, ...(sourceText.trim() && { sourceText }) },
    }
  }
  const text = sorted.manualText.trim()
  const input: RecipeImportInput = { kind: 'manual', ...(text && { text }), images: sorted.images }
  return validateImportInput(input)
    ? { draft: sorted }
    : { draft: { ...sorted, manualText: '', images: [] }, input }
}

/** The card with what was handed over before, beside what stands there by now. */
export function withReturnedInput(draft: ImportDraft, input: RecipeImportInput): ImportDraft {
  if (input.kind === 'link') {
    return { ...draft, mode: 'link', linkUrl: input.url, linkShareText: input.sourceText ?? '' }
  }
  return {
    ...draft,
    mode: 'manual',
    manualText: input.text ? mergeManualText(draft.manualText, input.text) : draft.manualText,
    images: withImages(input.images.map(image => image.localUri))(draft.images),
  }
}

const isIncompleteHttpLink = (text: string): boolean => /^https?:\/\//i.test(text.trim())

function mergeManualText(before: string, text: string): string {
  if (!before || before === text) return text
  return before + (before.endsWith('\n') ? '' : '\n') + text
}

/** Whether one letter was typed, deleted or replaced. */
export function isSingleCharacterEdit(before: string, after: string): boolean {
  if (Math.abs(before.length - after.length) > 2) return false
  const [old, next] = [[...before], [...after]]
  const start = old.findIndex((letter, index) => letter !== next[index])
  const same = start < 0 ? old.length : start
  const rest = (letters: string[], from: number) => letters.slice(from).join('')
  if (next.length === old.length + 1) return rest(next, same + 1) === rest(old, same)
  if (old.length === next.length + 1) return rest(old, same + 1) === rest(next, same)
  return old.length === next.length && start >= 0 && rest(old, same + 1) === rest(next, same + 1)
}
