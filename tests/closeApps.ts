import { afterAll, afterEach } from 'vitest'
import { closeApps, closeBrowser } from './app'

afterEach(({ task }) => closeApps(task.result?.state === 'fail' ? task.name : undefined))
afterAll(closeBrowser)
