// @ts-check
// Who may import from whom among the folders of src/.
import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative, resolve, sep } from 'node:path'
import { HOME } from './project.mjs'

/**
 * What all features stand on, from the top down. None of it knows a feature.
 * @type {Record<string, string[]>}
 */
const GROUND = {
  frame: ['data', 'backend', 'domain', 'platform'],
  data: ['backend', 'domain', 'platform'],
  backend: ['domain', 'platform'],
  domain: [],
  platform: [],
}

/**
 * The features. Each may import from the ground, and from another feature only where the reason stands here: what two
 * of them need otherwise moves down to the ground, and what joins them goes into the shell, which knows them all.
 * @type {Record<string, Record<string, string>>}
 */
const FEATURES = {
  recipes: {
    curated: 'the booklets open beside the own recipes',
    import: 'the form of a new recipe takes links, texts and photos',
    planning: 'a dish is planned from its recipe',
    records: 'a recipe shows when it was cooked',
    sharing: 'a recipe is shared from where it is read',
  },
  planning: {
    invites: 'a plan shows the invites that guests answer for its meals',
    sharing: 'a day or a week is shared from the plan',
  },
  pantry: { planning: 'a dish that the pantry suffices for is planned on the spot' },
  records: { sharing: 'a cooked meal is shared from the diary' },
  settings: {
    backup: 'its row tells how the backups stand and opens them',
    curated: 'its switches hide single booklets',
    export: 'its row opens the PDF cookbooks',
    import: 'its switches hold for what imports tell',
    planning: 'its switches hold for reminders of meals',
    signIn: 'its row signs in and out',
  },
  signIn: { backup: 'signing in for the sake of backups also sets them up' },
  invites: {
    backup: 'guests see pictures that the cook’s backup holds already',
    sharing: 'guests read a recipe as everybody does with whom it is shared',
  },
  import: {},
  curated: {},
  sharing: {},
  export: {},
  recipeBook: {},
  backup: {},
}

const SRC = join(HOME, 'src')
const IMPORTED = /\b(?:from|import)\s*\(?\s*'(\.[^']+)'/g

/** Lists the imports that lead where their folder has no business, each with what to do. */
export function listStrayImports() {
  return readdirSync(SRC, { recursive: true, encoding: 'utf8' })
    .filter(file => /\.tsx?$/.test(file))
    .flatMap(file =>
      [...readFileSync(join(SRC, file), 'utf8').matchAll(IMPORTED)].flatMap(([, address = '']) => {
        const [from, to] = [folderOf(file), folderOf(relative(SRC, resolve(SRC, dirname(file), address)))]
        return mayImport(from, to) ? [] : [`src/${file} imports '${address}': ${adviceFor(from, to)}`]
      }),
    )
}

const folderOf = (/** @type {string} */ path) => path.split(sep)[0] ?? ''

function mayImport(/** @type {string} */ from, /** @type {string} */ to) {
  const isOutside = to === '..'
  if (from === to || isOutside || from === 'routes' || from === 'shell') return true
  return GROUND[from]?.includes(to) ?? (to in GROUND || to in (FEATURES[from] ?? {}))
}

const adviceFor = (/** @type {string} */ from, /** @type {string} */ to) =>
  from in FEATURES && to in FEATURES
    ? `move what both need down to src/domain or src/frame, or give the reason in scripts/imports.mjs.`
    : `src/${from} has to do without src/${to}.`
