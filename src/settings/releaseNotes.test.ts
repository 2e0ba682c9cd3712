import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { getChangelog } from './releaseNotes'

test.each(Object.entries(translators))('in %s every release tells what it brought', (_language, t) => {
  const changelog = getChangelog(t)
  expect(changelog).toHaveLength(21)
  expect([changelog[0]?.version, changelog.at(-1)]).toMatchObject([
    'v2.1.9',
    { version: 'v1.1.0', date: '2026-04' },
  ])
  const untold = changelog
    .flatMap(({ date, items }) => [date, ...items])
    .filter(text => /^settings|^release/.test(text))
  expect(untold).toEqual([])
})
