import { useEffect } from 'react'
import { subscribeAppActive } from '../platform/appState'
import { resumeRecipePdfExportJob } from './job/jobControls'

/** Goes on with an unfinished export at the start, and each time the user comes back. */
export function RecipePdfExportCoordinator() {
  useEffect(() => {
    const resume = () => void resumeRecipePdfExportJob().catch(() => {})
    resume()
    return subscribeAppActive(isActive => isActive && resume())
  }, [])
  return null
}
