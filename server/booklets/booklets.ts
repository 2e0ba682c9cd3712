/*
 * Serves the curated recipes' files as JSON and the pictures of dishes as JPEG, all below RELEASE.
 * A picture request goes from its route to sendPicture, where findDrawing turns pack and file name
 * into a drawing and draw turns that into the bytes and their digest. Recipes and files are loaded
 * by the first request that needs them and then stay in memory as long as the host does.
 */
import { catalogFiles } from '../../booklets/catalog'
import { drawCover, drawDish } from '../../booklets/drawings/drawDish'
import { pictureName } from '../../booklets/recipeRecord'
import { type BookletRecipe, readBookletRecipes, readBooklets } from '../../booklets/recipes'
import { ApiError, type Call, type Routes, sendJson } from '../http'
import { createPictures } from './pictures'

/** Where the app looks for this release's curated recipes. What it has fetched it keeps for ever. */
export const RELEASE = '/quorvelapp-landing/curated-recipes/releases/2.1.9'

const FOR_AN_HOUR = { 'Cache-Control': 'public, max-age=3600' }

/** The host of the curated recipes: what the app doesn't bring along, and a drawn picture of every dish. */
export function createBookletHost(dataFolder: string): Routes {
  const draw = createPictures(dataFolder)
  const recipesOf = new Map<string, BookletRecipe[]>()
  let files: Map<string, object> | undefined

  /** The drawing behind a picture's name, "seasonal-spring-001.jpg". */
  function findDrawing(pack: string, file: string): string | undefined {
    // Only an id that readBooklets lists gets as far as readBookletRecipes and into the map.
    // Another pack falls back to the empty list below, finds no drawing and ends in a 404.
    if (!recipesOf.has(pack) && readBooklets().some(({ id }) => id === pack)) {
      recipesOf.set(pack, readBookletRecipes(pack))
    }
    const recipes = recipesOf.get(pack) ?? []
    if (recipes.length && file === `${pack}-cover.jpg`) return drawCover(recipes)
    const recipe = recipes.find(recipe => file === `${pictureName(recipe)}.jpg`)
    return recipe && drawDish(recipe)
  }

  async function sendPicture(
    { request, response }: Call,
    pack: string,
    file: string,
    size: 'large' | 'small',
  ) {
    const drawing = findDrawing(pack, file)
    if (!drawing) throw new ApiError(404, 'No such picture')
    const { digest, content } = await draw(drawing, size)
    const headers = { ...FOR_AN_HOUR, ETag: `"${digest}"` }
    // The tag is compared with its quotes, just as it was sent. Its digest comes from draw, so the
    // picture has to be ready before a 304 can be answered.
    if (request.headers['if-none-match'] === headers.ETag) return response.writeHead(304, headers).end()
    response.writeHead(200, { ...headers, 'Content-Type': 'image/jpeg', 'Content-Length': content.length })
    response.write(content)
    response.end()
  }

  return {
    [`GET ${RELEASE}/:file`]: ({ response }, file) => {
      files ??= catalogFiles()
      const content = files.get(file)
      if (!content) throw new ApiError(404, 'No such file')
      sendJson(response, 200, content, FOR_AN_HOUR)
    },
    [`GET ${RELEASE}/:pack/images/:file`]: (call, pack, file) => sendPicture(call, pack, file, 'large'),
    [`GET ${RELEASE}/:pack/images/thumb/:file`]: (call, pack, file) => sendPicture(call, pack, file, 'small'),
  }
}
