import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { cacheDirectory, deleteFile, writeText } from './files'
import { randomUUID } from './random'

export interface WebPageHandle {
  /** Runs a script in the page that has begun. It answers with messages. */
  run(script: string): void
}

export interface WebPageProps {
  ref?: Ref<WebPageHandle>
  /** A page of the web, or one of the app's own. One that is large or uses fonts of the phone goes through a file. */
  source: { uri: string } | { html: string; throughFile?: boolean }
  /**
   * Runs as the page begins, before the page's own scripts if the phone is quick enough. In it
   * `ReactNativeWebView.postMessage(text)` sends the app a message.
   */
  script?: string
  onMessage?: (message: string) => void
  /** There is no page: it couldn't be loaded, or it has broken down. */
  onFailed?: () => void
  /** Where links and redirects may lead; without it, nowhere. */
  mayOpen?: (url: string) => boolean
  /** In a browser, pages have only the pictures that their markup brings along, unless this is set. */
  showsWebPictures?: boolean
  /** The page runs, but nobody can see or touch it. */
  hidden?: boolean
}

/** Else they would open over the app. */
const WITHOUT_DIALOGS = 'window.alert = () => {}; window.confirm = () => false; window.prompt = () => null;'

/** A page of markup with its scripts. It keeps to its place, and opens neither windows nor other apps. */
export function WebPage({ ref, source, script, onMessage, onFailed, mayOpen, hidden }: WebPageProps) {
  const view = useRef<WebView>(null)
  useImperativeHandle(ref, () => ({ run: script => view.current?.injectJavaScript(script) }), [])
  const html = 'html' in source && source.throughFile ? source.html : undefined
  const file = usePageFile(html, onFailed)
  if (html && !file) return null
  return (
    <View style={hidden ? styles.hidden : styles.shown} aria-hidden={hidden}>
      <WebView
        ref={view}
        source={file ? { uri: file } : source}
        allowFileAccess={!!file}
        allowFileAccessFromFileURLs={!!file}
        injectedJavaScriptBeforeContentLoaded={[hidden && WITHOUT_DIALOGS, script].filter(Boolean).join('\n')}
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        onError={() => onFailed?.()}
        onHttpError={({ nativeEvent }) => nativeEvent.statusCode === 404 && onFailed?.()}
        onRenderProcessGone={() => onFailed?.()}
        // Addresses that this list lacks are handed to other apps.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url }) => url.startsWith('https:') && !!mayOpen?.(url)}
        // The app's own pages are made to measure, whatever the phone's text size.
        textZoom={'html' in source ? 100 : undefined}
        // Without it, what a page wants in a new window opens in another app.
        onOpenWindow={() => {}}
      />
    </View>
  )
}

/** A file with the page for as long as it shows. Android leaves a page over 15 MB empty when it gets it as a text. */
function usePageFile(html: string | undefined, onFailed?: () => void): string | undefined {
  const [written, setWritten] = useState<{ html: string; file: string }>()
  const fail = useEffectEvent(() => onFailed?.())
  useEffect(() => {
    if (!html) return
    const file = `${cacheDirectory()}${randomUUID()}.html`
    let hasLeft = false
    const writing = writeText(file, html).then(
      () => hasLeft || setWritten({ html, file }),
      () => hasLeft || fail(),
    )
    return () => {
      hasLeft = true
      void writing.then(() => deleteFile(file)).catch(() => {})
    }
  }, [html])
  return written?.html === html ? written?.file : undefined
}

const styles = StyleSheet.create({
  shown: { flex: 1 },
  // As large as a phone, since pages look at the room that they have.
  hidden: { position: 'absolute', width: 360, height: 640, opacity: 0, pointerEvents: 'none' },
})
