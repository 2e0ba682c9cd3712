import { reportAction } from '../../backend/usageEvents'
import { createLiveState } from '../../domain/liveState'
import { showAlert } from '../../frame/alerts'
import type { Translate } from '../../frame/texts'
import { pickPictures } from '../../platform/picker'
import {
  fetchMySupportFeedback,
  MAX_FEEDBACK_IMAGES,
  type SupportFeedbackImage,
  type SupportFeedbackItem,
  submitSupportFeedback,
  uploadSupportFeedbackImages,
} from './supportFeedback'

export interface FeedbackDeskState {
  message: string
  images: SupportFeedbackImage[]
  isSubmitting: boolean
  /** What was sent from this phone before. */
  items: SupportFeedbackItem[]
  isLoading: boolean
  couldNotLoad: boolean
}

export function trackFeedbackEvent(action: string, params?: Record<string, unknown>): void {
  reportAction(action, { route: '/help-feedback', params })
}

/** A message being written, and those that were sent with their replies. */
export function createFeedbackDesk() {
  const { read, subscribe, change } = createLiveState<FeedbackDeskState>({
    message: '',
    images: [],
    isSubmitting: false,
    items: [],
    isLoading: true,
    couldNotLoad: false,
  })

  let sending = new AbortController()

  /** The message stands without them, so only its writer can say whether to try again. */
  async function sendImages(t: Translate, id: SupportFeedbackItem['id'], images: SupportFeedbackImage[]) {
    try {
      const complete = await uploadSupportFeedbackImages(id, images)
      change({ items: read().items.map(item => (item.id === id ? complete : item)) })
    } catch (error) {
      console.warn('support feedback image upload failed', error)
      showAlert(t('common.notice'), t('supportFeedback.imagesFailed'), [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('supportFeedback.sendImagesAgain'), onPress: () => void sendImages(t, id, images) },
      ])
    }
  }

  return {
    read,
    subscribe,

    async load() {
      change({ isLoading: true, couldNotLoad: false })
      try {
        const items = await fetchMySupportFeedback()
        const known = new Set(items.map(({ id }) => id))
        // What was sent meanwhile may be missing from the answer.
        change({ items: [...read().items.filter(({ id }) => !known.has(id)), ...items] })
      } catch (error) {
        console.warn('support feedback load failed', error)
        change({ couldNotLoad: true })
      }
      change({ isLoading: false })
    },

    type: (message: string) => change({ message }),

    async pickImages() {
      try {
        const limit = Math.max(1, MAX_FEEDBACK_IMAGES - read().images.length)
        const picked = await pickPictures({ from: 'library', limit, quality: 0.82 })
        if (picked.status === 'picked') {
          const added = picked.uris.map((uri, place) => ({ uri, ...picked.files?.[place] }))
          change({ images: [...read().images, ...added].slice(0, MAX_FEEDBACK_IMAGES) })
        }
      } catch (error) {
        console.warn('No image added:', error)
      }
    },
    removeImage(uri: string) {
      change({ images: read().images.filter(image => image.uri !== uri) })
    },

    async submit(t: Translate) {
      const { images, isSubmitting } = read()
      if (isSubmitting) return
      const message = read().message.trim()
      if (!message) {
        showAlert(t('common.notice'), t('supportFeedback.emptyMessage'), [{ text: t('common.confirm') }])
        return
      }
      sending = new AbortController()
      const { signal } = sending
      change({ isSubmitting: true })
      trackFeedbackEvent('support_feedback_submit', { image_count: images.length })
      try {
        const item = await submitSupportFeedback(message, signal)
        change({ items: [item, ...read().items], message: '', images: [] })
        if (images.length > 0) void sendImages(t, item.id, images)
      } catch {
        if (!signal.aborted) showAlert(t('common.error'), t('supportFeedback.submitFailed'))
      }
      change({ isSubmitting: false })
    },

    /** The user gives the message up, even on its way. */
    discard: () => sending.abort(),
  }
}
