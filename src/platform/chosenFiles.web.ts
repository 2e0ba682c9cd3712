import type { ChosenFile } from './chosenFiles'
import { cacheDirectory, openFile, writeFile } from './files.web'

export type { ChosenFile }

export async function chooseFile(onChoice?: () => void): Promise<ChosenFile | null> {
  const input = document.createElement('input')
  input.type = 'file'
  const file = await new Promise<File | undefined>(resolve => {
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  })
  if (!file) return null
  onChoice?.()
  const uri = `${cacheDirectory()}chosenFile`
  await writeFile(uri, file)
  return { uri, name: file.name }
}

/** The browser puts it where it keeps downloads, or asks by itself. */
export async function saveFile(uri: string): Promise<boolean> {
  const file = await openFile(uri)
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  // The browser goes on reading for as long as it writes the download.
  setTimeout(() => URL.revokeObjectURL(link.href), 600_000)
  return true
}
