/*
 * Checks what `createDishInviteWithRecipes` does when a reply doesn't fit its request, and when
 * local data rules the invite out. The setup stores one recipe with a picture and signs in through
 * a started back end, which is then closed. From there on `scriptBackEnd` supplies the replies and
 * records the requests in `sent`.
 */
import { beforeAll, expect, test } from 'vitest'
import { startBackEnd } from '../../backend/runningBackEnd'
import { type ScriptedReply, scriptBackEnd } from '../../backend/scriptedBackEnd'
import { persistDataUrlToLocalFile } from '../../data/pictureFiles'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import type { DishInviteCreateRequest } from '../dishInvite'
import { createDishInviteWithRecipes } from './createInvite'

beforeAll(async () => {
  const image = await persistDataUrlToLocalFile(`data:image/jpeg;base64,${btoa('\xff\xd8\xff')}`)
  await insertRecipe(testRecipe('汤', { image, description: '酸'.repeat(300) }))
  const backEnd = await startBackEnd()
  await backEnd.signIn('cook@example.com')
  await backEnd.close()
})

/**
 * The default id 1 is that of the recipe stored above, and 2 belongs to none. The cast allows a
 * request with just the fields that matter here.
 */
const request = (source_recipe_id = 1) =>
  ({ candidates: [{ source_recipe_id, description: '酸'.repeat(300) }] }) as DishInviteCreateRequest
/**
 * The slash in the id shows that it is encoded in the path: the deletion must go to `a%2Fb`.
 */
const created = (...candidates: object[]): ScriptedReply => [
  200,
  { invite: { id: 'a/b', candidates }, share_url: 'https://a.example/invite/1' },
]
const soup = { id: 'c', source_recipe_id: 1 }
const place = { image_id: 'cover', upload: {} }

// One dish with one picture is sent. The replies bring 0 dishes, the wrong dish, 0 places and 2
// places, and each breaks a different check or a different side of it.
test.each([
  ['fewer dishes', [created()], 'INVITE_RECIPE_CANDIDATES_MISMATCH'],
  ['an unknown dish', [created({ id: 'c', source_recipe_id: 2 })], 'INVITE_RECIPE_MISSING'],
  [
    'no place for the picture',
    [created(soup), [200, { uploads: [] }]],
    'INVITE_RECIPE_UPLOAD_IMAGES_MISMATCH',
  ],
  ['two places', [created(soup), [200, { uploads: [place, place] }]], 'INVITE_RECIPE_UPLOAD_IMAGES_MISMATCH'],
] satisfies [string, ScriptedReply[], string][])(
  'an invite that comes back with %s is deleted',
  async (_, replies, message) => {
    // The last `[200]` answers the deletion that follows the failure.
    const sent = scriptBackEnd(...replies, [200])
    await expect(createDishInviteWithRecipes(request(), await getAllRecipes())).rejects.toThrow(message)
    expect(sent.at(-1)).toMatchObject({
      method: 'DELETE',
      url: expect.stringMatching('/api/dish-invites/a%2Fb$'),
    })
    // Of 300 letters the listed description keeps 240, while the snapshot for the recipe page
    // keeps them all.
    expect(sent[0]?.body).toMatchObject({
      candidates: [{ description: '酸'.repeat(240), recipe_snapshot: { description: '酸'.repeat(300) } }],
    })
  },
)

// Both cases throw while the candidates are prepared, before the POST. The revision -1 stands for
// a backup that doesn't match the phone's data.
test.each([
  ['a recipe is gone', request(2), {}, 'INVITE_RECIPE_MISSING'],
  [
    'the data is no longer what the backup holds',
    request(),
    { confirmedRevision: -1 },
    'INVITE_LOCAL_DATA_CHANGED',
  ],
])('nothing is sent when %s', async (_, request, options, message) => {
  const sent = scriptBackEnd()
  await expect(createDishInviteWithRecipes(request, await getAllRecipes(), options)).rejects.toThrow(message)
  expect(sent).toEqual([])
})
