import type { TextKey } from '../../frame/texts'
import { deviceInfo } from '../../platform/device'
import { storage } from '../../platform/storage'
import { compareVersion, normalizeVersion } from './versions'

/** A page of the story that introduces the app. */
export interface FeatureShowcaseItem {
  id: string
  titleKey: TextKey
  descriptionKey: TextKey
  /** Part of the first tour; the others are told as news. */
  isCore: boolean
  /** The version that brought it. */
  releaseVersion: string
}

export const FEATURE_SHOWCASE_ITEMS: readonly FeatureShowcaseItem[] = [
  {
    id: 'core_ai_import_batch',
    titleKey: 'showcase.core.aiImportBatch.title',
    descriptionKey: 'showcase.core.aiImportBatch.desc',
    isCore: true,
    releaseVersion: '2.0.0',
  },
  {
    id: 'core_meal_plan_shopping',
    titleKey: 'showcase.core.mealPlanShopping.title',
    descriptionKey: 'showcase.core.mealPlanShopping.desc',
    isCore: true,
    releaseVersion: '2.0.0',
  },
  {
    id: 'core_record_meal',
    titleKey: 'showcase.core.recordMeal.title',
    descriptionKey: 'showcase.core.recordMeal.desc',
    isCore: true,
    releaseVersion: '2.0.0',
  },
  {
    id: 'core_share_card',
    titleKey: 'showcase.core.shareCard.title',
    descriptionKey: 'showcase.core.shareCard.desc',
    isCore: true,
    releaseVersion: '2.0.0',
  },
  {
    id: 'v200_record_loop',
    titleKey: 'showcase.new.recordLoop.title',
    descriptionKey: 'showcase.new.recordLoop.desc',
    isCore: false,
    releaseVersion: '2.0.0',
  },
  {
    id: 'v200_batch_import',
    titleKey: 'showcase.new.batchImport.title',
    descriptionKey: 'showcase.new.batchImport.desc',
    isCore: false,
    releaseVersion: '2.0.0',
  },
  {
    id: 'v200_share_card',
    titleKey: 'showcase.new.shareCard.title',
    descriptionKey: 'showcase.new.shareCard.desc',
    isCore: false,
    releaseVersion: '2.0.0',
  },
]

/** What one showing tells: the tour of a new kitchen, or what later versions brought. */
export interface FeatureShowcaseSession {
  mode: 'core' | 'whats_new'
  /** Never empty. */
  items: FeatureShowcaseItem[]
}

export interface FeatureShowcaseState {
  coreTourDone: boolean
  seenFeatureIds: string[]
  /** The version that told last; nothing depends on it yet. */
  lastSeenVersion: string
}

export const FEATURE_SHOWCASE_STATE_KEY = '@feature_showcase_state_v1'

/** More would tire. The rest comes with the next starts. */
const MOST_NEWS = 4

const getAppVersion = (): string => normalizeVersion(deviceInfo().appVersion)

/** The story for this start, or none. */
export async function getFeatureShowcaseSession(
  version = getAppVersion(),
): Promise<FeatureShowcaseSession | null> {
  const { state } = await loadState()
  const released = getReleasedFeatures(version)
  const items = state.coreTourDone
    ? released.filter(({ id, isCore }) => !isCore && !state.seenFeatureIds.includes(id)).slice(0, MOST_NEWS)
    : released.filter(({ isCore }) => isCore)
  if (items.length === 0) return null
  return { mode: state.coreTourDone ? 'whats_new' : 'core', items }
}

/** The user has finished the story, having looked at these pages. */
export async function markFeatureShowcaseSeen(
  session: FeatureShowcaseSession,
  viewedIds: string[],
  version = getAppVersion(),
): Promise<void> {
  const { state, exists } = await loadState()
  const seen = new Set(state.seenFeatureIds)
  for (const { id } of session.items) if (viewedIds.includes(id)) seen.add(id)
  if (session.mode === 'core') {
    // To somebody new, nothing that the app can do today is news.
    for (const { id, isCore } of getReleasedFeatures(version)) if (isCore || !exists) seen.add(id)
  }
  await saveState({
    coreTourDone: state.coreTourDone || session.mode === 'core',
    seenFeatureIds: [...seen],
    lastSeenVersion: version,
  })
}

function getReleasedFeatures(version: string): FeatureShowcaseItem[] {
  return FEATURE_SHOWCASE_ITEMS.filter(({ releaseVersion }) => compareVersion(releaseVersion, version) <= 0)
}

/** What can't be read counts as never written. */
async function loadState(): Promise<{ state: FeatureShowcaseState; exists: boolean }> {
  try {
    const stored = await storage.getItem(FEATURE_SHOWCASE_STATE_KEY)
    if (stored) {
      const { coreTourDone, seenFeatureIds, lastSeenVersion } = JSON.parse(stored)
      return {
        state: {
          coreTourDone: coreTourDone === true,
          seenFeatureIds: Array.isArray(seenFeatureIds) ? seenFeatureIds.filter(Boolean) : [],
          lastSeenVersion: normalizeVersion(lastSeenVersion),
        },
        exists: true,
      }
    }
  } catch {}
  return { state: { coreTourDone: false, seenFeatureIds: [], lastSeenVersion: '0.0.0' }, exists: false }
}

async function saveState(state: FeatureShowcaseState): Promise<void> {
  await storage.setItem(FEATURE_SHOWCASE_STATE_KEY, JSON.stringify(state))
}
