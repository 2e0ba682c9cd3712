import { Share } from 'react-native'

export interface SharedFile {
  /** In the cache folder: other apps can read nothing else. */
  uri: string
  type: string
  /** What the system calls what is shared. */
  title: string
  /** Goes along with the file, where the receiving app takes both. */
  message?: string
}

/**
 * Where it went: offered to other apps, whether the user chose one or not, or, where none can be offered anything,
 * into the downloads or onto the clipboard. The app then says so.
 */
export type ShareOutcome = 'offered' | 'downloaded' | 'copied'

/** Offers a file to other apps. */
export async function shareFile({ uri, ...rest }: SharedFile): Promise<ShareOutcome> {
  // Only with the first share: a build without its native part could show no screen that knows of it.
  const { default: sheet } = await import('react-native-share')
  await sheet.open({ ...rest, url: uri, failOnCancel: false })
  return 'offered'
}

/** Offers a text, as a rule with a link in it, to other apps. */
export async function shareText(message: string, title: string): Promise<ShareOutcome> {
  await Share.share({ message }, { dialogTitle: title })
  return 'offered'
}
