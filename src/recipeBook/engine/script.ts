import { STYLES } from './elements'
import { PageFlip } from './PageFlip'

declare global {
  interface Window {
    /** The engine, in the page of the recipe book. */
    Vorla: { PageFlip: typeof PageFlip }
  }
}

window.Vorla = { PageFlip }

const sheet = document.createElement('style')
sheet.textContent = STYLES
document.head.append(sheet)
