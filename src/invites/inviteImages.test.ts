/*
 * Checks which kitchen pictures go into an invite as they are, which are redrawn first, and which
 * come to nothing. Each test begins on a new phone, so the directories looked at in the end hold
 * only what that test left.
 */
import { beforeEach, expect, test } from 'vitest'
import { cacheDirectory, documentsDirectory, listDirectory, writeBase64 } from '../platform/files'
import { takeNewPhone } from '../platform/testPhone.node'
import { prepareDishInviteAvatarDataUrl } from './inviteImages'

beforeEach(takeNewPhone)

const PNG = 'iVBORw0KGgoAAAANSUhEUg=='
/**
 * The limit for an embedded picture: 51,200 bytes are 68,267 letters of Base64, rounded up, and
 * 128 are added for the prefix.
 */
const MOST_LETTERS = 68_395
/**
 * Exactly as long as allowed, with the picture type in capitals, which must be accepted too.
 */
const small = 'data:IMAGE/PNG;base64,'.padEnd(MOST_LETTERS, 'A')

test.each([
  ['no picture', undefined, ''],
  ['a web address', ' HTTPS://pictures.test/a.png ', 'HTTPS://pictures.test/a.png'],
  ['a small embedded picture', ` ${small} `, small],
  ['an embedded picture that guests could not see', 'data:image/gif;base64,AAAA', ''],
  ['a picture that is gone', 'file:///documents/gone.jpg', ''],
])('the kitchen of an invite has %s', async (_, avatar, sent) => {
  expect(await prepareDishInviteAvatarDataUrl(avatar)).toBe(sent)
})

test('a kitchen picture is drawn smaller for an invite, and nothing is left behind', async () => {
  const file = `${documentsDirectory()}avatar.png`
  await writeBase64(file, PNG)
  // Spaces are allowed within the Base64, so it is the length alone that forces this one to be
  // redrawn.
  const long = `data:image/png;base64,${' '.repeat(MOST_LETTERS)}${PNG}`
  for (const avatar of [file, long]) {
    expect(await prepareDishInviteAvatarDataUrl(avatar)).toBe(`data:image/jpeg;base64,${PNG}`)
  }
  expect(await listDirectory(cacheDirectory() ?? '')).toEqual([])
  expect(await listDirectory(`${documentsDirectory()}recipe_images`)).toEqual([])
})
