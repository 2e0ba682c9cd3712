import { darker, hollow, lighter, lit } from './light'

const circle = (r: number, fill: string, more = '') =>
  `<circle cx="500" cy="454" r="${r}" fill="${fill}" ${more}/>`

const shadow = (r: number) => `<circle cx="518" cy="484" r="${r * 1.07}" fill="url(#shadow)"/>`

/** A plate from above; food lies within 250 of its middle. */
export const plate = (colour: string): string =>
  shadow(400) +
  circle(400, darker(colour, 0.16)) +
  circle(396, lit(colour)) +
  circle(290, hollow(darker(colour, 0.05))) +
  circle(280, lit(lighter(colour, 0.1)))

/** A bowl from above, filled to a line 300 from its middle. */
export const bowl = (colour: string, filling: string): string =>
  shadow(380) +
  circle(380, darker(colour, 0.2)) +
  circle(376, lit(colour)) +
  circle(352, hollow(darker(colour, 0.1))) +
  circle(305, darker(filling, 0.25)) +
  circle(303, lit(filling))
