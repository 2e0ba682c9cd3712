import { measureBackup } from './backup'
import { measureBrowser } from './browser'
import { measureStore } from './store'

/** A kitchen of many years: its store, its backup and the app that opens it in a browser. */
export async function measure(): Promise<void> {
  const smallKitchen = await measureStore()
  await measureBackup()
  await measureBrowser(smallKitchen)
}
