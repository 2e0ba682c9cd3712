/*
 * Runs the onboarding decision through a table of cases. A row holds the expected mode, a
 * description for the test's name, and only those inputs that differ from the usual account and
 * phone.
 */
import { expect, test } from 'vitest'
import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import { resolveCloudBackupOnboarding } from './resolveOnboarding'

/**
 * A fixed time is passed in, so the reminders a day before and after it don't depend on the real
 * clock.
 */
const now = new Date('2026-07-10T12:00:00Z')
const [yesterday, tomorrow] = ['2026-07-09T12:00:00Z', '2026-07-11T12:00:00Z']
const user = { id: 'ann' }
/**
 * The decision looks only at how many backups there are, so an id is enough.
 */
const backups = [{ id: 'latest' } as CloudBackupItem]

test.each([
  ['login', 'somebody who is not signed in', { user: null }],
  ['none', 'the same, who said no a moment ago', { user: null, guestRemindAfter: new Date(tomorrow) }],
  ['login', 'the same a week later', { user: null, guestRemindAfter: new Date(yesterday) }],
  ['enable', 'an account that has never been asked', {}],
  ['enable', 'one with backups, on a phone with data', { backups }],
  ['restore', 'one with backups, on an empty phone', { backups, localHasData: false }],
  [
    'restore',
    'the same after it said no',
    { backups, localHasData: false, onboarding: { state: 'dismissed' } },
  ],
  ['none', 'an account that backs up on this phone', { autoEnabled: true }],
  ['none', 'one that has switched backups off', { onboarding: { state: 'dismissed' } }],
  ['none', 'one that said later', { onboarding: { state: 'later', remind_after: tomorrow } }],
  ['enable', 'the same when it is later', { onboarding: { state: 'later', remind_after: yesterday } }],
  ['enable', 'one that said later, but not when', { onboarding: { state: 'later' } }],
  ['none', 'anybody whose app does not offer it', { featureEnabled: false, user: null }],
])('offers %s to %s', (mode, _, input) => {
  // The usual case is a signed-in account never asked, on a phone with data. The row is spread
  // last so that its values win.
  const usual = { featureEnabled: true, user, onboarding: null, autoEnabled: false, backups: [] }
  const phone = { localHasData: true, guestRemindAfter: null, now }
  expect(resolveCloudBackupOnboarding({ ...usual, ...phone, ...input })).toBe(mode)
})
