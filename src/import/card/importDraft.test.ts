/*
 * Runs the draft functions of the import card, and the clipboard offer that fills the card, on
 * plain values. A row names only the fields that matter and lays them over `EMPTY_IMPORT_DRAFT`,
 * so a field left out is empty and the mode is "link". The functions return drafts and change
 * none, which lets the tests share one empty draft. The clipboard offer does remember: its sets of
 * known and offered texts last as long as the module, so the order of calls counts, and a text
 * used in one test is spent for those after it.
 */
import { expect, test } from 'vitest'
import { writeClipboard } from '../../platform/clipboard'
import { hasUnsavedDraft, noteEntered, withCopiedText } from './copiedOffer'
import {
  EMPTY_IMPORT_DRAFT,
  handOverDraft,
  type ImportDraft,
  isSingleCharacterEdit,
  withSortedText,
} from './importDraft'

const LINK = 'https://b23.tv/chicken'
const SHARED = `【宫保鸡丁】 ${LINK} 复制打开`
/**
 * `order` is 0 because it is the first of its list. Handing over passes the images on as they are,
 * so the same object can be expected in the input.
 */
const photo = { id: 'a', localUri: 'file:///a.jpg', order: 0 }

// Each row holds a name, the fields before, the text and the fields after. In the second row
// `LINK` alone brings no words of its own; the old ones stay only because the text equals the
// address in the field in view. In the fourth the text there lacks a line break at its end, so one
// is put between it and the new line.
test.each<[string, Partial<ImportDraft>, string, Partial<ImportDraft>]>([
  [
    'of a shared text, the link field shows the address',
    {},
    SHARED,
    { linkUrl: LINK, linkShareText: SHARED },
  ],
  [
    'an address that is left keeps the words that came with it',
    { linkUrl: LINK, linkShareText: SHARED },
    LINK,
    { linkUrl: LINK, linkShareText: SHARED },
  ],
  ['the beginning of an address waits for its rest', {}, 'https://', { linkUrl: 'https://' }],
  [
    'a recipe under "link" goes to the text that is there',
    { manualText: '番茄炒蛋' },
    '番茄 2个',
    { mode: 'manual', manualText: '番茄炒蛋\n番茄 2个' },
  ],
  [
    'a link among the text leaves the text alone',
    { mode: 'manual', manualText: '番茄炒蛋' },
    `番茄炒蛋${SHARED}`,
    { mode: 'link', linkUrl: LINK, linkShareText: `番茄炒蛋${SHARED}`, manualText: '番茄炒蛋' },
  ],
])('%s', (_, before, text, after) => {
  // The whole draft is compared, so a row also fails when a field that it doesn't mention has
  // changed.
  expect(withSortedText({ ...EMPTY_IMPORT_DRAFT, ...before }, text)).toEqual({
    ...EMPTY_IMPORT_DRAFT,
    ...after,
  })
})

// The columns are the card before, the input made of it and the card left behind. Only what went
// into the input is cleared: a link leaves the manual text standing. Without an input the card
// keeps its content, except that blank text is emptied by the sorting that comes first. 2001
// characters are too many even beside a photo, and then both stay.
test.each<[Partial<ImportDraft>, object | undefined, Partial<ImportDraft>]>([
  [
    { linkUrl: LINK, linkShareText: SHARED, manualText: '别的' },
    { kind: 'link', url: LINK, sourceText: SHARED },
    { manualText: '别的' },
  ],
  [{ linkUrl: 'https://' }, undefined, { linkUrl: 'https://' }],
  [{ mode: 'manual', manualText: ' \n' }, undefined, { mode: 'manual' }],
  [{ mode: 'manual', images: [photo] }, { kind: 'manual', images: [photo] }, { mode: 'manual' }],
  [
    { mode: 'manual', manualText: '字'.repeat(2001), images: [photo] },
    undefined,
    { mode: 'manual', manualText: '字'.repeat(2001), images: [photo] },
  ],
])('of %j the import takes %j', (before, input, left) => {
  // An undefined input adds no key to what is expected, so a row without one fails if an input is
  // handed over after all.
  expect(handOverDraft({ ...EMPTY_IMPORT_DRAFT, ...before })).toEqual({
    draft: { ...EMPTY_IMPORT_DRAFT, ...left },
    ...(input && { input }),
  })
})

// The steps build on each other. The first offer makes `LINK` known, and that alone is why the
// empty card refuses it afterwards. `toBe` asks for the very same draft object, not an equal one.
test('the clipboard offers a thing once, replaces nothing, and is no reason to ask before leaving', () => {
  const offered = withCopiedText(EMPTY_IMPORT_DRAFT, SHARED)
  expect(offered).toMatchObject({ linkUrl: LINK, linkShareText: SHARED })
  expect(hasUnsavedDraft(offered)).toBe(false)
  expect(withCopiedText(EMPTY_IMPORT_DRAFT, LINK)).toBe(EMPTY_IMPORT_DRAFT)

  // `as const` keeps the mode from widening to `string`, which `ImportDraft` wouldn't accept.
  const typed = { ...EMPTY_IMPORT_DRAFT, mode: 'manual' as const, manualText: '番茄炒蛋' }
  expect(withCopiedText(typed, '宫保鸡丁')).toBe(typed)
  expect(hasUnsavedDraft(typed)).toBe(true)
  // The refusal above left this text unknown, because a filled field ends the call before anything
  // is remembered. Without this line the empty card below would take it.
  noteEntered('宫保鸡丁')
  expect(withCopiedText(EMPTY_IMPORT_DRAFT, '宫保鸡丁')).toBe(EMPTY_IMPORT_DRAFT)
})

test('what the app has copied itself, such as a shopping list, is no recipe to import', async () => {
  // The card is empty and no earlier test has used this text, so neither a filled field nor an
  // earlier offer can be the reason for refusing it.
  await writeClipboard('待购买清单\n□ 鸡蛋 3个')
  expect(withCopiedText(EMPTY_IMPORT_DRAFT, '待购买清单\n□ 鸡蛋 3个')).toBe(EMPTY_IMPORT_DRAFT)
})

// Letters are compared by code point: the two cooks differ in their first one and share the joiner
// and the pan after it, so that is one replacement. "ab" to "abcd" passes the first check, which
// allows a difference of two because one emoji can take two units of length, and fails when the
// letters are counted.
test.each([
  ['ab', 'abc', true],
  ['abc', 'ac', true],
  ['a👨‍🍳', 'a👩‍🍳', true],
  ['ab', 'ab', false],
  ['ab', 'abcd', false],
  ['ab', 'ba', false],
])('from "%s" to "%s" is one letter: %s', (before, after, isOne) => {
  expect(isSingleCharacterEdit(before, after)).toBe(isOne)
})
