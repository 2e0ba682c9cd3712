import { phone } from './testPhone.node'

export const preferredLocales = (): string[] => phone.locales
