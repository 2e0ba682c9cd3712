import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { clock } from '../../platform/clock'
import { writeBase64 } from '../../platform/files'
import { WebPage, type WebPageHandle } from '../../platform/WebPage'
import { PictureOutdatedError } from '../usePictureSharing'
import { readPosterMessage } from './posterMessage'
import { POSTER_SCRIPT } from './posterScript'

export interface PosterPageHandle {
  /** Draws the poster into a PNG file, 1080 pixels wide. */
  exportPosterImage(uri: string): Promise<void>
}

interface PosterPageProps {
  ref?: Ref<PosterPageHandle>
  html: string
  onHeight?: (height: number) => void
  onFailed?: () => void
}

/** A poster with many photos takes old phones a while. */
const PATIENCE_MS = 60_000

/** The document of a poster, which tells how high it is and draws itself. Another document needs another page. */
export function PosterPage({ ref, html, onHeight, onFailed }: PosterPageProps) {
  const page = useRef<WebPageHandle>(null)
  const drawing = useRef<{ end: (base64: string) => void; fail: (error: Error) => void }>(undefined)

  useImperativeHandle(
    ref,
    () => ({
      async exportPosterImage(uri) {
        const base64 = await new Promise<string>((end, fail) => {
          drawing.current = { end, fail }
          clock.after(PATIENCE_MS, () => fail(new Error('The poster took too long to draw')))
          page.current?.run('drawPoster()')
        })
        await writeBase64(uri, base64)
      },
    }),
    [],
  )
  useEffect(() => () => drawing.current?.fail(new PictureOutdatedError()), [])

  function take(text: string) {
    const message = readPosterMessage(text)
    if (message?.type === 'height') onHeight?.(message.value)
    if (message?.type === 'picture') drawing.current?.end(message.value)
    if (message?.type === 'failure') drawing.current?.fail(new Error(message.value))
  }

  return (
    <View style={StyleSheet.absoluteFill}>
      <WebPage ref={page} source={{ html }} script={POSTER_SCRIPT} onMessage={take} onFailed={onFailed} />
    </View>
  )
}
