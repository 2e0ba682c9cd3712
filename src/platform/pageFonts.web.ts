import type { Asset } from 'expo-asset'
import { embeddedFont } from './fontCutting'

export const addressForPage = ({ uri }: Asset, text: () => string): Promise<string | null> =>
  embeddedFont(uri, text())
