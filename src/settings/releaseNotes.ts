import type { TextKey, Translate } from '../frame/texts'

export interface ReleaseNote {
  version: string
  /** Year and month: "2026-11". */
  date: string
  /** A text for each line of the note. */
  featureKeys: TextKey[]
}

/** The current release: a start after the update to it tells what is new. */
export const RELEASE_219: ReleaseNote = {
  version: '2.1.9',
  date: '2026-11',
  featureKeys: ['release219.booklets', 'release219.pantry', 'release219.nutrition'],
}

export const RELEASE_218: ReleaseNote = {
  version: '2.1.8',
  date: '2026-11',
  featureKeys: [
    'release218.themes',
    'release218.recipeBook',
    'release218.searchAndSort',
    'release218.cookingRecords',
    'release218.experience',
  ],
}

export const getRelease218ChangelogItems = (t: Translate): string[] =>
  RELEASE_218.featureKeys.map(key => t(key))

/** The releases before them, each with its lines in the order in which they are told. */
const OLDER_RELEASES: [version: string, lines: number[]][] = [
  ['2.1.7', [1, 2, 3, 4]],
  ['2.1.6', [1]],
  ['2.1.5', [1, 2, 3]],
  ['2.1.4', [1, 2, 5, 6, 3]],
  ['2.1.3', [1]],
  ['2.1.2', [1, 2, 3]],
  ['2.1.1', [1, 2]],
  ['2.1.0', [1, 2, 3]],
  ['2.0.4', [1]],
  ['2.0.3', [1, 2, 3, 4]],
  ['2.0.2', [1]],
  ['2.0.1', [1]],
  ['2.0.0', [1, 2, 3, 4]],
  ['1.3.0', [1, 3, 4, 5]],
  ['1.2.3', [1]],
  ['1.2.2', [1, 2, 3, 4]],
  ['1.2.1', [1]],
  ['1.2.0', [1, 2, 3, 4, 5]],
  ['1.1.0', [1, 2]],
]

export interface ChangelogEntry {
  /** "v2.1.9" */
  version: string
  date: string
  items: string[]
}

/** What every release has brought, the newest first. */
export function getChangelog(t: Translate): ChangelogEntry[] {
  const older = OLDER_RELEASES.map(([version, lines]) => {
    const digits = version.replaceAll('.', '')
    return {
      version,
      date: t(`settings.changelogDate${digits}` as TextKey),
      items: lines.map(line => t(`settings.changelog${digits}Item${line}` as TextKey)),
    }
  })
  return [
    { ...RELEASE_219, items: RELEASE_219.featureKeys.map(key => t(key)) },
    { ...RELEASE_218, items: getRelease218ChangelogItems(t) },
    ...older,
  ].map(({ version, date, items }) => ({ version: `v${version}`, date, items }))
}
