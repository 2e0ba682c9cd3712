import { resolve } from 'node:path'
import { loadProjectEnv } from '@expo/env'
import { HOME } from '../scripts/project.mjs'

// From here on the settings in a file .env count as well.
loadProjectEnv(HOME, { mode: 'production', silent: true })

export const DATA_FOLDER = resolve(HOME, process.env.QUORVEL_DATA || '.quorvel/server')
