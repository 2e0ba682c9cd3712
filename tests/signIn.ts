import type { ResolvedLanguage } from '../src/frame/languageChoice'
import { translators } from '../src/frame/texts'
import type { OpenedApp } from './app'

const EMAIL = 'ann@kitchen.example'

/** Fills in the form for signing in, which is open: the address, and the code that is sent there. */
export async function signIn({ page, server }: OpenedApp, language: ResolvedLanguage = 'zh'): Promise<void> {
  const t = translators[language]
  const email = page.getByPlaceholder(t('signIn.email'))
  await email.fill(EMAIL)
  await email.press('Enter')
  const code = page.getByPlaceholder(t('signIn.code'))
  await code.waitFor()
  await code.fill(server.lastCode(EMAIL))
  await code.press('Enter')
}
