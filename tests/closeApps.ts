import { afterAll, afterEach } from 'vitest'
import { closeApps, closeBrowser } from './app'

afterEach(closeApps)
afterAll(closeBrowser)
