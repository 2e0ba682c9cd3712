type ValueOf<T> = T[keyof T]

export const SizeType = { FIXED: 'fixed', STRETCH: 'stretch' } as const
export type SizeType = ValueOf<typeof SizeType>

/** One page at a time, with the spine at its left edge; or two, with the spine between them. */
export const Orientation = { PORTRAIT: 'portrait', LANDSCAPE: 'landscape' } as const
export type Orientation = ValueOf<typeof Orientation>

/** A soft page bends, a hard one turns around the spine like the lid of a box. */
export const PageDensity = { SOFT: 'soft', HARD: 'hard' } as const
export type PageDensity = ValueOf<typeof PageDensity>

/** The side of the spine that a page lies on. */
export const PageOrientation = { LEFT: 0, RIGHT: 1 } as const
export type PageOrientation = ValueOf<typeof PageOrientation>

export const FlipDirection = { FORWARD: 0, BACK: 1 } as const
export type FlipDirection = ValueOf<typeof FlipDirection>

/** Where the sheet is pulled. */
export const FlipCorner = { TOP: 'top', BOTTOM: 'bottom' } as const
export type FlipCorner = ValueOf<typeof FlipCorner>

export const FlippingState = {
  READ: 'read',
  FLIPPING: 'flipping',
  /** The reader's finger holds the sheet, or has just let go of it. */
  USER_FOLD: 'user_fold',
  /** A corner lifts under the mouse. */
  FOLD_CORNER: 'fold_corner',
} as const
export type FlippingState = ValueOf<typeof FlippingState>

/** Sizes are in CSS pixels. */
export interface FlipSetting {
  /** The index of the page shown first. */
  startPage: number
  /** Pages are exactly `width` × `height`, or as large as the book's element allows. */
  size: SizeType
  width: number
  height: number
  /** A stretched book shows one page where there isn't room for two of this width. */
  minWidth: number
  maxWidth: number
  minHeight: number
  maxHeight: number
  drawShadow: boolean
  /** The milliseconds in which the pulled corner travels 1000 px; no turn takes longer. */
  flippingTime: number
  usePortrait: boolean
  startZIndex: number
  /** The book is as wide as its surroundings and keeps its shape. */
  autoSize: boolean
  /** Between 0 and 1, where a turn begins. */
  maxShadowOpacity: number
  /** Two pages at a time: the first page stands alone and is hard. */
  showCover: boolean
  /** Touches that don't drag a page may scroll. */
  mobileScrollSupport: boolean
  /** How far a quick touch goes before it turns the page wherever it ends. */
  swipeDistance: number
  /** A touch of a link or a button belongs to that alone. */
  clickEventForward: boolean
  useMouseEvents: boolean
  /** A page's corner lifts under the mouse. */
  showPageCorners: boolean
  /** Only a touch near a corner turns the page; drags still do. */
  disableFlipByClick: boolean
}

const DEFAULTS: FlipSetting = {
  startPage: 0,
  size: SizeType.FIXED,
  width: 0,
  height: 0,
  minWidth: 0,
  maxWidth: 0,
  minHeight: 0,
  maxHeight: 0,
  drawShadow: true,
  flippingTime: 1000,
  usePortrait: true,
  startZIndex: 0,
  autoSize: true,
  maxShadowOpacity: 1,
  showCover: false,
  mobileScrollSupport: true,
  swipeDistance: 30,
  clickEventForward: true,
  useMouseEvents: true,
  showPageCorners: true,
  disableFlipByClick: false,
}

export function completeSettings(given: Partial<FlipSetting>): FlipSetting {
  const settings = { ...DEFAULTS, ...given }
  const { size, width, height } = settings
  if (size !== SizeType.FIXED && size !== SizeType.STRETCH) {
    throw new Error('Invalid size type. Available only "fixed" and "stretch" value')
  }
  if (!(width > 0 && height > 0)) throw new Error('Invalid width or height')
  if (!(settings.flippingTime > 0)) throw new Error('Invalid flipping time')

  if (size === SizeType.FIXED) {
    return { ...settings, minWidth: width, maxWidth: width, minHeight: height, maxHeight: height }
  }
  const minWidth = settings.minWidth > 0 ? settings.minWidth : 100
  const minHeight = settings.minHeight > 0 ? settings.minHeight : 100
  return {
    ...settings,
    minWidth,
    maxWidth: settings.maxWidth < minWidth ? 2000 : settings.maxWidth,
    minHeight,
    maxHeight: settings.maxHeight < minHeight ? 2000 : settings.maxHeight,
  }
}
