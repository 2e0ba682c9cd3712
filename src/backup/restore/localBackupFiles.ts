import { documentsDirectory, fileInfo, makeDirectory, writeText } from '../../platform/files'
import { takeTurns } from '../../platform/takeTurns'

const FOLDER = 'quorvel-backups'
const HIGHEST_NUMBER = 9999

// One write at a time: two of the same second would choose the same name.
const withBackupWriteLock = takeTurns()

/** "2026-07-10-Quorvel-081502.quorvel", by the phone's own time. */
export function buildBackupFileName(date = new Date()): string {
  const digits = (value: number, length = 2) => String(value).padStart(length, '0')
  const day = [digits(date.getFullYear(), 4), digits(date.getMonth() + 1), digits(date.getDate())].join('-')
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(part => digits(part)).join('')
  return `${day}-Quorvel-${time}.quorvel`
}

/** Writes a new file into the folder of the backups that stay on this phone; never over another one. */
export function writeBackupJson(name: string, text: string): Promise<{ uri: string; directoryUri: string }> {
  return withBackupWriteLock(async () => {
    const directoryUri = await ensureBackupDirectory()
    const uri = await resolveUnusedBackupUri(directoryUri, name)
    await writeText(uri, text)
    return { uri, directoryUri }
  })
}

async function ensureBackupDirectory(): Promise<string> {
  const documents = documentsDirectory()
  if (!documents) throw new Error('BACKUP_DIRECTORY_UNAVAILABLE')
  const folder = `${documents}${FOLDER}/`
  await makeDirectory(folder)
  return folder
}

async function resolveUnusedBackupUri(folder: string, name: string): Promise<string> {
  const [, stem = name, extension = ''] = /^(.*)(\.quorvel.*)$/is.exec(name) ?? []
  for (let number = 0; number <= HIGHEST_NUMBER; number++) {
    const uri = `${folder}${stem}${number > 0 ? `-${number}` : ''}${extension}`
    if (!(await fileInfo(uri)).exists) return uri
  }
  throw new Error('BACKUP_UNIQUE_FILE_UNAVAILABLE')
}
