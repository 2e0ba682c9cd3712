import { useRef, useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { reportAction } from '../../backend/usageEvents'
import { MainButton } from '../../frame/controls/MainButton'
import { NothingHere } from '../../frame/controls/NothingHere'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { useLanguage } from '../../frame/LanguageProvider'
import type { TextKey } from '../../frame/texts'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useGoBack } from '../../frame/useGoBack'
import { useAwaitedPhoto } from '../awaitedPhotos'
import { ShareDock } from '../ShareDock'
import { PictureOutdatedError, usePictureSharing } from '../usePictureSharing'
import { PosterPage, type PosterPageHandle } from './PosterPage'

export interface Poster {
  /** Its document; undefined while it is being made. */
  html?: string
  /** The photos are still on their way. */
  isUnfinished?: boolean
  hasFailed?: boolean
}

interface PosterScreenProps {
  poster: Poster
  /** Of the poster's frame until the poster has told its own. */
  firstHeight: number
  route: string
  /** What its events begin with: "recipe_share_poster" for "recipe_share_poster_share_click". */
  events: string
  /** What they tell. */
  params?: Record<string, string>
  /** Said when the picture is there but couldn't be passed on. */
  sharingFailure: TextKey
}

const MOST_WIDTH = 720
const MARGIN = 12

/** A poster at full length, to be shared as a picture. */
export function PosterScreen({
  poster,
  firstHeight,
  route,
  events,
  params,
  sharingFailure,
}: PosterScreenProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const insets = useSafeAreaInsets()
  const window = useWindowDimensions()
  const page = useRef<PosterPageHandle>(null)
  const [measured, setMeasured] = useState({ html: '', height: 0 })
  const [brokenHtml, setBrokenHtml] = useState('')
  const { share, isSharing } = usePictureSharing({
    route,
    events,
    failures: { picture: 'recipeShare.posterFailed', sharing: sharingFailure },
  })
  const { html } = poster
  const isReady = measured.html === html && !poster.isUnfinished
  useAwaitedPhoto(isReady ? undefined : html)

  async function sharePoster() {
    const isShared = await share({
      async draw(uri) {
        if (!page.current) throw new PictureOutdatedError()
        await page.current.exportPosterImage(uri)
      },
      title: t('recipeShare.posterShare'),
      params,
    })
    if (!isShared) return
    reportAction(`${events}_share_success`, {
      route,
      params: { ...params, channel: 'image_share' },
    })
  }

  if (poster.hasFailed || (html && brokenHtml === html)) return <PosterFailed />
  if (!html) return <ActivityIndicator size="large" color={colors.primary} style={styles.screen} />
  const width = Math.max(1, Math.min(Math.round(window.width) - 2 * MARGIN, MOST_WIDTH))
  return (
    <View style={styles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: insets.top + MARGIN, paddingBottom: SOFT_EDGE }}
      >
        <View style={[styles.poster, { width, height: measured.height || firstHeight }]}>
          <PosterPage
            key={html}
            ref={page}
            html={html}
            onHeight={height => setMeasured({ html, height })}
            onFailed={() => setBrokenHtml(html)}
          />
          {/* The page before covers the new one until that can be seen. */}
          {measured.html && measured.html !== html && <PosterPage key={measured.html} html={measured.html} />}
        </View>
      </ScrollView>
      <SoftEdge atEnd />
      <ShareDock
        label={t('recipeShare.posterShare')}
        disabled={measured.height === 0}
        isSharing={isSharing}
        onShare={() => void sharePoster()}
      />
    </View>
  )
}

function PosterFailed() {
  const goBack = useGoBack('/')
  const { t } = useLanguage()
  return (
    <NothingHere icon="broken-image" title={t('recipeShare.posterFailed')}>
      <MainButton label={t('common.cancel')} onPress={goBack} style={styles.cancel} />
    </NothingHere>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  poster: {
    alignSelf: 'center',
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#fff',
    boxShadow: '0 4px 18px rgba(0, 0, 0, 0.12)',
    // A finger on it scrolls the screen.
    pointerEvents: 'none',
  },
  cancel: { marginTop: 12, minWidth: 140 },
})
