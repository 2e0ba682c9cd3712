/**
 * Writes what runs in the page of the recipe book, the engine that turns its pages and the runtime that lays them out,
 * as texts that the app can put into that page: the phone's bundle keeps no source of its modules.
 * Run with `npx tsx scripts/writeRecipeBookScripts.ts` after a change of either.
 */
import { createHash } from 'node:crypto'
import { writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { buildSync } from 'esbuild'

const folder = new URL('../src/recipeBook/', import.meta.url)

export function bundleRecipeBookScripts() {
  const script = bundle('engine/script.ts')
  return {
    PAGE_FLIP_ENGINE: {
      version: '1.0.0',
      integrity: `sha512-${createHash('sha512').update(script).digest('base64')}`,
      derivation: 'portrait-recipe-book-1',
      sourceHash: createHash('sha256').update(script).digest('hex'),
      license: 'Part of Quorvel, under the same licence as the app.',
      script,
    },
    RECIPE_BOOK_RUNTIME: bundle('page/runtime.ts'),
  }
}

function bundle(entry: string): string {
  const { outputFiles } = buildSync({
    entryPoints: [fileURLToPath(new URL(entry, folder))],
    bundle: true,
    write: false,
    format: 'iife',
    minify: true,
    // Lines that a comparison of two versions can show.
    lineLimit: 100,
    // The web views of older phones.
    target: 'es2017',
  })
  return outputFiles.map(({ text }) => text).join('')
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const quoted = (text: string) => `\`${text.replace(/[\\`]|\$\{/g, '\\$&')}\``
  const { PAGE_FLIP_ENGINE, RECIPE_BOOK_RUNTIME } = bundleRecipeBookScripts()
  const fields = Object.entries(PAGE_FLIP_ENGINE).map(([name, text]) => `  ${name}: ${quoted(text)},\n`)
  writeFileSync(
    new URL('page/bundledScripts.ts', folder),
    `// Written by scripts/writeRecipeBookScripts.ts.

export const PAGE_FLIP_ENGINE = {
${fields.join('')}}

export const RECIPE_BOOK_RUNTIME = ${quoted(RECIPE_BOOK_RUNTIME)}
`,
  )
}
