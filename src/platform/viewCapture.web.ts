import type { View } from 'react-native'
import { writeFile } from './files.web'
import { embeddedFont } from './fontCutting'
import { offeredFonts } from './fonts.web'
import type { CaptureSize } from './viewCapture'

export type { CaptureSize }

/** A browser can always draw what it shows. */
export class CaptureMissingError extends Error {}

export async function captureView(view: View, uri: string, size: CaptureSize): Promise<void> {
  // On the web the toolkit's view is the element itself.
  const element = view as unknown as HTMLElement
  const fonts = await Promise.all(fontsIn(element).map(font => fontFor(element, font)))
  const { width, height } = pixelsOf(element, size)
  const { snapdom } = await import('@zumer/snapdom')
  const picture = await snapdom(element, {
    localFonts: fonts.flat(),
    // It would go on drawing the old photo where another has come under the same address.
    cache: 'disabled',
  })
  if (picture.warnings.some(({ code }) => code === 'image-fallback')) {
    throw new Error('A photo could not be read')
  }
  const { contentX: x, contentY: y, w0, h0 } = picture.meta
  // Fills the picture to its edges, though the view be a fraction of a point higher.
  const scale = Math.max(width / w0, height / h0)
  const canvas = await picture.toCanvas({
    width,
    height,
    dpr: 1,
    crop: { x, y, width: width / scale, height: height / scale },
  })
  await writeFile(uri, await pngOf(canvas))
}

function pixelsOf(element: HTMLElement, size: CaptureSize): { width: number; height: number } {
  if ('width' in size) return size
  return {
    width: Math.round(element.offsetWidth * size.pixelsPerPoint),
    height: Math.round(element.offsetHeight * size.pixelsPerPoint),
  }
}

const pngOf = (canvas: HTMLCanvasElement) =>
  new Promise<Blob>((resolve, reject) =>
    canvas.toBlob(blob => (blob ? resolve(blob) : reject(new Error('The picture is too large')))),
  )

/** The app's own fonts that the element is drawn in, with their addresses: a picture knows none that it isn't given. */
function fontsIn(element: HTMLElement): [family: string, uri: string][] {
  const used = new Set<string>()
  for (const part of [element, ...element.querySelectorAll('*')]) used.add(getComputedStyle(part).fontFamily)
  const families = [...used].join()
  return [...offeredFonts].filter(([family]) => families.includes(family))
}

/**
 * The letters in use: with a whole Chinese font a picture takes seconds. Nothing of a font that fails, in whose place the
 * system's is drawn here as on the screen.
 */
async function fontFor(element: HTMLElement, [family, uri]: [string, string]) {
  try {
    // Lines would break as they do in the letters that stand in for a font that is on its way.
    await document.fonts.load(`1em ${family}`)
    const text = element.textContent
    // Some texts are drawn in capitals.
    return [{ family, src: await embeddedFont(uri, `${text}${text.toUpperCase()}…`) }]
  } catch (error) {
    console.warn('Card font:', error)
    return []
  }
}
