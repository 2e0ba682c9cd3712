import { type BookletRecipe, readBookletRecipes, readBooklets } from '../../booklets/recipes'
import { ApiError, type Call, type Routes } from '../http'
import { drawDish } from './drawings/drawDish'
import { createPictures } from './pictures'

/** Where the app looks for this release's curated recipes. What it has fetched it keeps for ever. */
export const RELEASE = '/quorvelapp-landing/curated-recipes/releases/2.1.9'

const DAY = 86_400

/** The host of the curated recipes: what the app doesn't bring along, and a drawn picture of every dish. */
export function createBookletHost(dataFolder: string): Routes {
  const draw = createPictures(dataFolder)
  const recipesOf = new Map<string, BookletRecipe[]>()

  /** By the name of its picture; one sauce has kept that of its first edition. */
  function findRecipe(pack: string, name: string): BookletRecipe | undefined {
    if (!recipesOf.has(pack) && readBooklets().some(({ id }) => id === pack)) {
      recipesOf.set(pack, readBookletRecipes(pack))
    }
    const names = [name, name.replace(/^dipping-sauces-(?=\d)/, 'dipping-sauces-v2-')]
    const recipes = recipesOf.get(pack)
    // The cover shows what the booklet opens with.
    return name === `${pack}-cover` ? recipes?.[0] : recipes?.find(({ id }) => names.includes(id))
  }

  async function sendPicture(
    { request, response }: Call,
    pack: string,
    file: string,
    size: 'large' | 'small',
  ) {
    const recipe = findRecipe(pack, file.replace(/\.jpg$/, ''))
    if (!recipe) throw new ApiError(404, 'No such picture')
    const { digest, content } = await draw(drawDish(recipe), size)
    const headers = { ETag: `"${digest}"`, 'Cache-Control': `public, max-age=${DAY}` }
    if (request.headers['if-none-match'] === headers.ETag) return response.writeHead(304, headers).end()
    response.writeHead(200, { ...headers, 'Content-Type': 'image/jpeg', 'Content-Length': content.length })
    response.write(content)
    response.end()
  }

  return {
    [`GET ${RELEASE}/:pack/images/:file`]: (call, pack = '', file = '') =>
      sendPicture(call, pack, file, 'large'),
    [`GET ${RELEASE}/:pack/images/thumb/:file`]: (call, pack = '', file = '') =>
      sendPicture(call, pack, file, 'small'),
  }
}
