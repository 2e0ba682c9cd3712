import type { TextStyle } from 'react-native'
import { SYSTEM_FACES } from '../../platform/fonts'
import { RECIPE_SHARE_CARD_WIDTH } from '../cards/cardConstants'

/** The faces that come with the app for these cards. */
export const ShareFonts = {
  cormorant: {
    bold: 'Cormorant_700Bold',
    italic: 'Cormorant_400Regular_Italic',
    semiBold: 'Cormorant_600SemiBold',
  },
  bebas: 'BebasNeue_400Regular',
  notoSerif: { medium: 'NotoSerifSC_500Medium', bold: 'NotoSerifSC_700Bold' },
} as const

export const RECIPE_CARD_FONTS: Record<string, number> = {
  [ShareFonts.cormorant.bold]: require('../../../assets/fonts/Cormorant-Bold.ttf'),
  [ShareFonts.cormorant.italic]: require('../../../assets/fonts/Cormorant-Italic.ttf'),
  [ShareFonts.cormorant.semiBold]: require('../../../assets/fonts/Cormorant-SemiBold.ttf'),
  [ShareFonts.bebas]: require('../../../assets/fonts/BebasNeue-Regular.ttf'),
  [ShareFonts.notoSerif.medium]: require('../../../assets/fonts/NotoSerifSC-Medium.ttf'),
  [ShareFonts.notoSerif.bold]: require('../../../assets/fonts/NotoSerifSC-Bold.ttf'),
}

/** What the texts of a card look like, by what they are for. */
type Typography = Record<'title' | 'subtitle' | 'label' | 'body' | 'accent', TextStyle>

/** Warm brown ink on paper. */
export const japaneseTypography = {
  title: {
    fontFamily: ShareFonts.notoSerif.bold,
    fontSize: 24,
    lineHeight: 30,
    letterSpacing: 1.2,
    color: '#2F2720',
  },
  subtitle: {
    fontFamily: ShareFonts.notoSerif.medium,
    fontSize: 11.5,
    lineHeight: 16,
    letterSpacing: 0.6,
    color: '#6C6156',
  },
  label: { fontFamily: ShareFonts.notoSerif.bold, fontSize: 11, letterSpacing: 1.4, color: '#8E6F48' },
  body: {
    fontFamily: ShareFonts.notoSerif.medium,
    fontSize: 11,
    lineHeight: 16,
    letterSpacing: 0.3,
    color: '#3F342A',
  },
  accent: { fontFamily: ShareFonts.notoSerif.bold, fontSize: 14, lineHeight: 18, color: '#8E6F48' },
} satisfies Typography

/** Cream and gold on near-black. */
export const noirTypography = {
  title: {
    fontFamily: ShareFonts.cormorant.bold,
    fontSize: 38,
    lineHeight: 40,
    letterSpacing: 0.6,
    color: '#EFE6D6',
  },
  subtitle: {
    fontFamily: ShareFonts.cormorant.italic,
    fontSize: 13,
    lineHeight: 18,
    letterSpacing: 0.35,
    color: 'rgba(239,230,214,0.72)',
  },
  label: { fontFamily: ShareFonts.cormorant.semiBold, fontSize: 9.5, letterSpacing: 3, color: '#C9A06A' },
  body: { ...SYSTEM_FACES.serif, fontSize: 11.5, lineHeight: 16, letterSpacing: 0.25, color: '#EFE6D6' },
  accent: { fontFamily: ShareFonts.cormorant.italic, fontSize: 42, lineHeight: 44, color: '#C9A06A' },
  meta: { fontFamily: ShareFonts.cormorant.bold, fontSize: 16, lineHeight: 18, color: '#EFE6D6' },
} satisfies Typography & { meta: TextStyle }

/** The capitals of film titles, and the labels of a typewriter. */
export const cinematicTypography = {
  title: {
    fontFamily: ShareFonts.bebas,
    fontSize: 44,
    lineHeight: 46,
    letterSpacing: 1.2,
    color: '#F4EDDF',
    textTransform: 'uppercase',
  },
  subtitle: {
    ...SYSTEM_FACES.medium,
    fontSize: 12,
    lineHeight: 17,
    letterSpacing: 1.4,
    color: 'rgba(244,237,223,0.68)',
  },
  label: {
    ...SYSTEM_FACES.mono,
    fontSize: 8.5,
    letterSpacing: 2.6,
    color: '#E0C796',
    fontWeight: '600',
  },
  body: { ...SYSTEM_FACES.medium, fontSize: 11, lineHeight: 15, letterSpacing: 0.35, color: '#F4EDDF' },
  accent: {
    fontFamily: ShareFonts.bebas,
    fontSize: 22,
    lineHeight: 24,
    letterSpacing: 2,
    color: '#E0C796',
  },
  meta: { ...SYSTEM_FACES.medium, fontSize: 14, lineHeight: 16, letterSpacing: 0.4, color: '#F4EDDF' },
} satisfies Typography & { meta: TextStyle }

/** The faces of film titles and menus have no Chinese letters. */
export const hasChineseLetters = (text: string): boolean => /[\u3400-\u9FFF]/.test(text)

/** All cards leave 20 points free on both sides. */
export const TITLE_WIDTH = RECIPE_SHARE_CARD_WIDTH - 40
