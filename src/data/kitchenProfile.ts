import { isRecord, parseJson } from '../domain/json'
import { randomToken } from '../domain/textToken'
import { copyFile, documentsDirectory, fileInfo, makeDirectory } from '../platform/files'
import { randomBytes } from '../platform/random'
import { createStoredChoice } from './storedChoice'

/** How the household shows itself: in the app, to the guests that it invites, and in its backups. */
export interface KitchenProfile {
  /** Empty when the kitchen has none of its own. */
  name: string
  /** Null when the kitchen has no picture of its own. */
  avatarUri: string | null
}

export const KITCHEN_PROFILE_STORAGE_KEY = 'kitchen_profile_v1'
export const KITCHEN_NAME_MAX_LENGTH = 6
export const DEFAULT_KITCHEN_PROFILE: KitchenProfile = Object.freeze({ name: '', avatarUri: null })

const FOLDER = 'kitchen_profile'
// Stored avatars name only their file: the documents folder is another one on the next phone.
const AVATAR_REFERENCE = 'kitchen-avatar://'

const profileChoice = createStoredChoice(
  KITCHEN_PROFILE_STORAGE_KEY,
  DEFAULT_KITCHEN_PROFILE,
  {
    read: text => forReading(parseJson(text, null)),
    write: profile => JSON.stringify(forStoring(profile)),
  },
  { travelsInBackup: true, undoFailedWrite: true },
)

/** The profile as last read or written, for the screens that show it. */
export const latestKitchenProfile = { read: profileChoice.current, subscribe: profileChoice.subscribe }

/** Never fails: what can't be read is a kitchen without a profile. */
export const readKitchenProfile = profileChoice.read

/** Gives the profile as it reads from now on. Fails when it could not be stored. */
export const writeKitchenProfile = (profile: KitchenProfile): Promise<KitchenProfile> =>
  profileChoice.write(forReading(profile))

/** As people count them: 👨‍👩‍👧 and 🇨🇳 are one letter each, whatever they are made of. */
const LETTER = /\p{RI}{2}|.(?:\p{M}|\p{EMod}|[\u{E0020}-\u{E007F}]|\u200D.)*/gu
const lettersOf = (text: string): string[] => text.match(LETTER) ?? []

export const normalizeKitchenName = (text: string): string =>
  lettersOf(text.trim().replace(/\s+/g, ' ')).slice(0, KITCHEN_NAME_MAX_LENGTH).join('')

/** For a text field, which counts 👨‍👩‍👧‍👦 as eleven: how long its text may grow from here. */
export const longestKitchenName = (typed: string): number =>
  typed.length + (lettersOf(typed).length < KITCHEN_NAME_MAX_LENGTH ? '👨‍👩‍👧‍👦'.length : 0)

function normalize(value: unknown): KitchenProfile {
  if (!isRecord(value)) return DEFAULT_KITCHEN_PROFILE
  const { name, avatarUri } = value
  return {
    name: typeof name === 'string' ? normalizeKitchenName(name) : '',
    avatarUri: (typeof avatarUri === 'string' && avatarUri.trim()) || null,
  }
}

function forReading(stored: unknown): KitchenProfile {
  const profile = normalize(stored)
  const file = avatarFileName(profile.avatarUri)
  if (!file) return profile
  const folder = avatarFolder()
  return { ...profile, avatarUri: folder && folder + file }
}

function forStoring({ name, avatarUri }: KitchenProfile): KitchenProfile {
  const file = avatarFileName(avatarUri)
  return { name, avatarUri: file ? AVATAR_REFERENCE + file : avatarUri }
}

/** Ends in "/"; null where the place has no documents folder. */
function avatarFolder(): string | null {
  const documents = documentsDirectory()
  return documents && `${documents}${FOLDER}/`
}

/** The name of the file when the avatar lies in the folder of this installation, or lay in that of another. */
function avatarFileName(address: string | null): string | undefined {
  if (!address) return undefined
  const folder = avatarFolder()
  const elsewhere = `/Documents/${FOLDER}/`
  let name = ''
  if (address.startsWith(AVATAR_REFERENCE)) name = address.slice(AVATAR_REFERENCE.length)
  else if (address.includes(elsewhere)) name = address.split(elsewhere).at(-1) ?? ''
  else if (folder && address.startsWith(folder)) name = address.slice(folder.length)
  return ['', '.', '..'].includes(name) || /[/\\]/.test(name) ? undefined : name
}

/** Copies a picture to where the kitchen's avatars are kept, and gives the address of the copy. */
export async function persistKitchenAvatar(address: string): Promise<string> {
  const source = address.trim()
  if (!source) throw new Error('Kitchen avatar URI is empty')
  const folder = avatarFolder()
  if (!folder || source.startsWith(folder)) return source

  const { exists, isDirectory } = await fileInfo(source)
  if (!exists || isDirectory) throw new Error('Kitchen avatar source is unavailable')
  await makeDirectory(folder)
  const [, extension = 'jpg'] =
    /\.(avif|heic|heif|jpg|jpeg|png|webp)$/.exec((source.split(/[?#]/)[0] ?? '').toLowerCase()) ?? []
  const avatar = `${folder}avatar_${Date.now()}_${randomToken(randomBytes(11))}.${extension}`
  await copyFile(source, avatar)
  if (!(await fileInfo(avatar)).exists) throw new Error('Kitchen avatar could not be persisted')
  return avatar
}
