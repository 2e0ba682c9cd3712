import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'

export interface WebPageHandle {
  /** Runs a script in the page that has begun. It answers with messages. */
  run(script: string): void
}

export interface WebPageProps {
  ref?: Ref<WebPageHandle>
  /** A page of the web, or one of the app's own. */
  source: { uri: string } | { html: string }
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
  return (
    <View style={hidden ? styles.hidden : styles.shown} aria-hidden={hidden}>
      <WebView
        ref={view}
        source={source}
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

const styles = StyleSheet.create({
  shown: { flex: 1 },
  // As large as a phone, since pages look at the room that they have.
  hidden: { position: 'absolute', width: 360, height: 640, opacity: 0, pointerEvents: 'none' },
})
