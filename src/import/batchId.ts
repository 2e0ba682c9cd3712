import { randomToken } from '../domain/textToken'
import { clock } from '../platform/clock'
import { randomBytes } from '../platform/random'

/** For an import and all that the back end does for it. */
export const newBatchId = (): string => `${clock.now()}-${randomToken(randomBytes(8))}`
