import { imageFigure } from './elements'
import type { PageSetter } from './PageSetter'

/** Less than that part of a page is no room for a photo. */
const ROOM_FOR_PHOTO = 0.35
const MARGIN = 16
/** Wide beside its height, as most photos are: a strip would be cut through the dish. */
const SHAPE = 4 / 3

/**
 * A photo of the dish takes what is left of the page in work, so that none stands half empty without need. Tells whether
 * it has found room.
 */
export function fillWithPhoto(setter: PageSetter, recipeId: number): boolean {
  const { body } = setter.page
  const room = () => (body.lastElementChild ? setter.roomBelow(body.lastElementChild, 'bottom') : 0)
  if (room() < ROOM_FOR_PHOTO * body.clientHeight) return false
  // On the same page, the small picture would only repeat it.
  const heading = body.querySelector('.recipe-heading')
  heading?.classList.add('no-image')
  heading?.querySelector('.recipe-image')?.remove()
  const photo = imageFigure(`${recipeId}:cover`, 'dish-photo')
  const height = Math.min(room() - 2 * MARGIN, (0.9 * body.clientWidth) / SHAPE)
  photo.style.height = `${height}px`
  photo.style.width = `${height * SHAPE}px`
  body.append(photo)
  return true
}
