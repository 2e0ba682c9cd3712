import { resolve } from 'node:path'
import { loadProjectEnv } from '@expo/env'

// Also what stands in a file .env.
export const HOME = resolve(import.meta.dirname, '..')
loadProjectEnv(HOME, { mode: 'production', silent: true })

export const DATA_FOLDER = resolve(HOME, process.env.QUORVEL_DATA || '.quorvel/server')
