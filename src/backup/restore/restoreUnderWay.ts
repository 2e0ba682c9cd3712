import { createLiveState } from '../../domain/liveState'

/**
 * Which backup is being restored on this phone. Screens come and go meanwhile, and each must know: two restores at a
 * time would bring everything twice.
 */
export const restoreUnderWay = createLiveState<{ backupId: string | null }>({ backupId: null })
