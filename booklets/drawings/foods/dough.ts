/*
 * Draws what is made of dough, batter, egg or rice: dumplings, buns, pancakes, rolls, sandwiches
 * and the like. Pieces are built by joining layers from the bottom up, and a filling mostly shows
 * because it sticks out from under, or lies on, the layer around it. Fixed outlines are written as
 * strings of points; those that follow a curve or a wave are computed as lists of points.
 * `browning` is shared by the fried and baked ones and `halfMoon` by the folded ones, and the
 * unevenness comes from the brush's chance.
 */
import { type Brush, box, oval, type Point } from '../brush'
import { darker, lighter, mix, round } from '../light'
import { type Piece, ringOf } from './cuts'

/**
 * The plain skin shared by `dumpling`, `bun` and `dome`; the first and last take it as a default
 * that a caller can replace.
 */
const dough = '#f8eed9'

/** Browned spots, as a hot pan leaves them. */
const browning = (brush: Brush, width: number, height: number, colour: string, count = 12) =>
  Array.from({ length: count }, () => {
    // Each spot has a place, turn and shape of its own, drawn one after the other.
    const { chance } = brush
    // The square root spreads the spots evenly over the area up to 0.42 and keeps them from
    // crowding the middle.
    const [angle, reach] = [chance() * Math.PI * 2, Math.sqrt(chance()) * 0.42]
    // `width` and `height` are factors on the reach, not sizes. A crisp roll passes 1.5 and 0.44 *
    // 0.8 = 0.352, so its spots go up to 0.63 along it but just 0.15 across. The spots themselves
    // are not stretched.
    const spot = brush.part([Math.cos(angle) * reach * width, Math.sin(angle) * reach * height], chance() * 3)
    return spot.patch(
      oval(chance.between(0.06, 0.2), chance.between(0.05, 0.12), { corners: 7, uneven: 0.2, chance }),
      colour,
      0.5,
    )
  }).join('')

/** 饺子: pleated along its back; `base` is what it stands on, brown where it was fried */
export const dumpling =
  (skin = dough, base = mix(skin, '#b58c55', 0.5)): Piece =>
  brush => {
    // Six pleats that follow the arched back: the square of `x` lowers the outer ones, so the
    // upper end is at -0.3525 for 0.1 and at -0.1725 for 0.5. The lower end is taken at 0.82 of
    // `x`, which makes them lean towards the middle.
    const pleats = [-0.5, -0.3, -0.1, 0.1, 0.3, 0.5]
    // `base` goes to the side of the body. Its default is mixed half and half from `skin`, so a
    // coloured skin gets a matching foot unless the caller gives another, as for a fried one.
    return (
      brush.body('-.84 .16, -.62 -.2, -.2 -.42, .2 -.42, .62 -.2, .84 .16, .4 .36, -.4 .36', skin, 0.14, {
        side: base,
      }) +
      brush.patch('-.5 .1, 0 0, .5 .1, .3 .26, -.3 .26', '#ffffff', 0.45) +
      brush.line('-.72 .05, -.4 -.24, 0 -.34, .4 -.24, .72 .05', darker(skin, 0.18), 0.04) +
      pleats
        .map(x =>
          brush.line(
            `${x} ${-0.36 + x * x * 0.75}, ${x * 0.82} ${-0.16 + x * x * 0.5}`,
            darker(skin, 0.2),
            0.04,
            0.8,
          ),
        )
        .join('')
    )
  }

/** 冰花: what batter leaves of itself in the pan, thin and full of holes */
export const crispLace: Piece = brush => {
  const { chance } = brush
  const gold = '#e2ab57'
  // With 34 corners and little unevenness the edge looks frayed but still round.
  const rim = oval(1, 1, { corners: 34, uneven: 0.035, chance })
  // The sheet has almost no thickness, 0.008, and the dots lie on it; nothing is really cut out.
  return (
    brush.body(rim, gold, 0.008) +
    Array.from({ length: 190 }, () => {
      // Up to 0.47 from the middle, so that the dots stay just inside a rim that is about 0.5
      // away.
      const [angle, reach] = [chance() * Math.PI * 2, Math.sqrt(chance()) * 0.47]
      // About six dots in ten are pale and look like holes, the others dark like browned bubbles.
      return brush.dot(
        [Math.cos(angle) * reach, Math.sin(angle) * reach],
        chance.between(0.004, 0.014),
        chance() < 0.6 ? lighter(gold, 0.65) : darker(gold, 0.3),
        0.7,
      )
    }).join('')
  )
}

/** A half moon, its round edge this far from the middle of its fold. */
const halfMoon = (reach: number, waves = 0) =>
  Array.from({ length: 15 }, (_, at): Point => {
    // Fifteen points with both ends included. Step 0 is the right end and step 14 the left, both
    // at y = -0.4, and step 7 is the lowest point.
    const angle = (at / 14) * Math.PI
    // `waves` moves the odd points alone outwards, which crimps the edge; with 0 it stays smooth.
    const out = reach + (at % 2) * waves
    // The depth is flattened to 0.9 and everything is lifted by 0.4, which sets the middle of the
    // arc on the fold. A reach of 0.96 with waves of 0.04 comes down to 1 * 0.9 - 0.4 = 0.5.
    return [Math.cos(angle) * out, Math.sin(angle) * out * 0.9 - 0.4]
  })
/**
 * Closes a half moon along its top. The arc ends at the left, so the left point has to come first
 * here, and the pair must follow the arc in the list, or the outline would cross itself.
 */
const fold: Point[] = [
  [-0.5, -0.49],
  [0.5, -0.49],
]

/** 韭菜盒子: folded over its filling, pressed shut and browned on both sides */
export const turnover: Piece = brush => {
  const { chance } = brush
  const colour = '#f0d194'
  // A large browned patch, moved sideways by `x` and up by 0.04. Chance sets its size and edge, so
  // the two sides differ.
  const blotch = (x: number) =>
    brush.patch(
      oval(chance.between(0.5, 0.66), chance.between(0.26, 0.34), { uneven: 0.16, chance }).map(
        ([px, py]): Point => [px + x, py - 0.04],
      ),
      '#cd8c46',
      0.45,
    )
  // `slice(1, -1)` drops the two ends that lie on the fold. The press marks run from the 0.79 arc
  // to 1.13 times as far, measured from the middle of the fold; that is why 0.4 is added before
  // scaling and taken off again. They end at about 0.89, short of the edge at 0.96.
  return (
    brush.body([...halfMoon(0.96, 0.04), ...fold], colour, 0.13) +
    brush.line(halfMoon(0.78).slice(1, -1), darker(colour, 0.3), 0.03, 0.7) +
    halfMoon(0.79)
      .slice(1, -1)
      .map(([x, y]) =>
        brush.line(
          [
            [x, y],
            [x * 1.13, (y + 0.4) * 1.13 - 0.4],
          ],
          darker(colour, 0.26),
          0.03,
          0.6,
        ),
      )
      .join('') +
    blotch(-0.36) +
    blotch(0.34) +
    browning(brush.part([0, -0.04]), 1.5, 0.5, '#a8601e', 12)
  )
}

/** 煎蛋角: a thin round of egg with 韭菜 in it, folded once */
export const foldedEgg: Piece = brush => {
  const { chance } = brush
  const yolk = '#f6cb52'
  // The bits are made here and joined after the browning, so the green lies on top.
  const bits = Array.from({ length: 24 }, () => {
    // Half a turn is enough, since the egg is a half moon. A reach of up to 0.84 keeps the bits
    // inside its 0.93.
    const [angle, reach] = [chance() * Math.PI, Math.sqrt(chance()) * 0.84]
    return brush
      .part([Math.cos(angle) * reach, Math.sin(angle) * reach * 0.9 - 0.38], chance() * 6, 0.09)
      .patch(oval(1.7, 0.7, { corners: 6 }), chance.pick(['#3f8a36', '#5a9a3e']), 0.9)
  })
  // The lower half comes first, darker, a little larger and moved down by 0.07, so its edge looks
  // out from under the upper one and shows the egg as folded.
  return (
    brush.part([0.02, 0.07]).body([...halfMoon(0.95), ...fold], darker(yolk, 0.08), 0.05) +
    brush.body([...halfMoon(0.93), ...fold], yolk, 0.05) +
    browning(brush.part([0, -0.02]), 1.7, 0.7, '#c98a2c', 10) +
    bits.join('') +
    brush.line('-.56 -.38, 0 -.42, .5 -.39', '#fff6da', 0.05, 0.7)
  )
}

/** 馄饨: the filling shines through, the skin trails */
export const wonton: Piece = brush =>
  brush.body(
    '-.3 .06, -.72 -.2, -.46 -.5, 0 -.3, .46 -.5, .72 -.2, .3 .06, .36 .36, 0 .5, -.36 .36',
    '#fbf2df',
    0.08,
    { side: '#d9c096' },
  ) +
  brush.part([0, 0.14]).body(oval(0.62, 0.54), '#f0c9a8', 0.05, { top: round('#f2cdb0') }) +
  [-0.3, 0.3].map(x => brush.line(`${x * 0.5} -.1, ${x * 1.5} -.32`, '#dcc6a0', 0.035)).join('')

/** 包子 */
export const bun: Piece = brush =>
  brush.body(oval(1.12), dough, 0.14, { top: round('#f9f0dd'), side: '#cdb48a' }) +
  ringOf(brush, 12, 0.25, part => part.line('-.17 .05, 0 0, .18 .05', '#cfb487', 0.035, 0.85)) +
  brush.part([0, 0], 0, 0.17).body(oval(1, 1, { uneven: 0.14, chance: brush.chance }), '#e5d1aa', 0.1)

/** 青团: a smooth dome */
export const dome =
  (colour = dough): Piece =>
  brush =>
    brush.body(oval(1.12, 1.06), colour, 0.14, { top: round(colour) }) +
    brush.line('-.3 -.22, -.08 -.34, .14 -.33', '#ffffff', 0.08, 0.5)

/** 烧卖: open above, what is in it looks out */
export const shaomai =
  (filling = '#d9a866'): Piece =>
  brush => {
    // Nine points outwards and nine inwards; the count must stay even for the frill to close
    // without a flat spot.
    const frill = Array.from({ length: 18 }, (_, at): Point => {
      // The inner 0.46 stays outside the filling's 0.36, so a ring of skin remains around it.
      const [angle, reach] = [(at / 18) * Math.PI * 2, at % 2 ? 0.6 : 0.46]
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    })
    const { chance } = brush
    // The pale bits are tinted from `filling`, so one colour sets both.
    return (
      brush.body(frill, '#f6e6bd', 0.16, { side: '#cfb176' }) +
      brush.patch(oval(0.72), filling) +
      Array.from({ length: 14 }, () =>
        brush
          .part([chance.around(0.22), chance.around(0.22)], chance() * 3, 0.15)
          .body(oval(1, 0.6, { corners: 6 }), lighter(filling, 0.45), 0.1),
      ).join('')
    )
  }

/** 饼: flat and browned; `bits` lie in the batter */
export const pancake =
  (colour: string, bits: string[] = []): Piece =>
  brush => {
    // Browning goes on before the bits, which keep their clear colour. Every colour in `bits` gets
    // 16 pieces, so two colours make 32, and the empty default adds nothing.
    const { chance } = brush
    return (
      brush.body(oval(1.06, 1.03, { corners: 14, uneven: 0.025, chance }), colour, 0.06, {
        side: darker(colour, 0.36),
      }) +
      brush.patch(oval(0.92, 0.9, { corners: 12, uneven: 0.04, chance }), lighter(colour, 0.22), 0.7) +
      browning(brush, 1, 1, darker(colour, 0.42)) +
      bits
        .flatMap(bit =>
          Array.from({ length: 16 }, () => {
            // Since 6.3 is just over a full circle, the bits can fall in any direction.
            const [angle, reach] = [chance() * 6.3, Math.sqrt(chance()) * 0.42]
            return brush
              .part(
                [Math.cos(angle) * reach, Math.sin(angle) * reach],
                chance() * 6,
                chance.between(0.05, 0.09),
              )
              .body(oval(1.5, 0.8, { corners: 6 }), bit, 0.1)
          }),
        )
        .join('')
    )
  }

/** 春卷, 油条: golden, long and crisp */
export const crispRoll =
  (colour = '#dc9a42', width = 0.44): Piece =>
  brush =>
    brush.body(
      `-.86 ${-width / 2}, 0 ${-width * 0.56}, .86 ${-width / 2}, .92 0, .86 ${width / 2}, 0 ${width * 0.56}, -.86 ${width / 2}, -.92 0`,
      colour,
      0.15,
    ) +
    browning(brush, 1.5, width * 0.8, darker(colour, 0.3), 8) +
    brush.line(`-.66 ${-width * 0.26}, 0 ${-width * 0.34}, .66 ${-width * 0.26}`, '#fff0c9', 0.07, 0.6)

/** 年糕片 */
export const riceCakeSlice =
  (colour = '#faf3e2'): Piece =>
  brush =>
    brush.body(oval(1.3, 0.62), colour, 0.1, { side: mix(colour, '#b8935c', 0.45) }) +
    brush.line('-.36 -.11, 0 -.16, .3 -.13', '#ffffff', 0.07, 0.7)

/** 粽子 */
export const zongzi: Piece = brush =>
  brush.body('-.72 .42, 0 -.72, .72 .42', '#6f8a3f', 0.2, { corners: 0.16 }) +
  brush.patch('-.6 .38, 0 -.6, 0 .14', '#8aa552', 0.8) +
  [-0.24, -0.12, 0.12, 0.24]
    .map(x => brush.line(`${x * 0.2} -.5, ${x * 2} .36`, '#55702e', 0.025, 0.7))
    .join('') +
  brush.line('-.42 -.02, 0 .1, .42 -.02', '#f1e3c0', 0.06) +
  brush.line('-.54 .2, 0 .32, .54 .2', '#f1e3c0', 0.06)

/** 饭团: a triangle of rice with its strip of seaweed */
export const riceTriangle: Piece = brush => {
  // The seaweed is joined last and covers the grains beneath it. Moved down by 0.2, it runs from
  // -0.05 to 0.45, a little past the lower edge of the rice at .4.
  const { chance } = brush
  return (
    brush.body('-.7 .4, 0 -.68, .7 .4', '#fbf6ea', 0.18, { corners: 0.36, side: '#d5c6a8' }) +
    Array.from({ length: 24 }, () => {
      // The height is chosen first because the room sideways grows with it.
      const y = chance.between(-0.4, 0.32)
      // The triangle widens downwards, and so does the spread: about 0.2 at y = -0.4 and 0.5 at y
      // = 0.32.
      return brush
        .part([chance.around(0.16 + (y + 0.5) * 0.42), y], chance() * 3, 0.1)
        .patch(oval(1, 0.5, { corners: 6 }), '#e6dcc6', 0.8)
    }).join('') +
    brush.body(
      box(0.46, 0.5).map(([x, y]): Point => [x, y + 0.2]),
      '#2f3d2e',
      0.03,
      { corners: 0.03 },
    )
  )
}

/** 三明治: cut across, its layers look up */
export const sandwich =
  (layers: string[], crumb = '#f7e6c0'): Piece =>
  brush => {
    const crust = '#c98b45'
    // Bread reaches 0.75 to either side and the layers 0.78, so each filling sticks out a little.
    const width = 1.5
    const thick = 0.2
    // `y` is the middle of the slice; the line near its upper edge moves with it.
    const bread = (y: number) =>
      brush.body(
        box(width, 0.24).map(([x, py]): Point => [x, py + y]),
        crumb,
        0.12,
        { corners: 0.07, side: crust },
      ) + brush.line(`-.66 ${y - 0.08}, .66 ${y - 0.08}`, crust, 0.04, 0.6)
    // The stack is centred on zero. Three layers of 0.2 give -0.3, so the slices of bread lie at
    // -0.4 and 0.44. With no layers they come together at -0.1 and 0.14.
    const top = -((layers.length * thick) / 2)
    return (
      bread(top - 0.1) +
      layers
        .map((colour, at) => {
          // The middle of each layer: with three of them -0.2, 0 and 0.2.
          const y = top + thick * (at + 0.5)
          // Eight points from -0.78 to about 0.78 make the wavy upper edge. The two corners added
          // below go from right to left, to carry on where the wave ends.
          const wave = Array.from(
            { length: 8 },
            (_, step): Point => [-0.78 + step * 0.223, y + (step % 2 ? 0.07 : -0.03)],
          )
          return brush.body([...wave, [0.78, y + 0.13], [-0.78, y + 0.13]], colour, 0.08)
        })
        .join('') +
      bread(-top + 0.14)
    )
  }

/** 吐司: one slice lying flat; `spread` lies thick on it */
export const toast =
  (crumb = '#f2d79e', crust = '#b9762f', spread?: string): Piece =>
  brush => {
    // Used for the crust at 1.12 and again for the crumb at full size, so the border between them
    // follows the same shape.
    const slice = '-.5 -.24, -.56 -.46, -.3 -.6, 0 -.54, .3 -.6, .56 -.46, .5 -.24, .5 .5, -.5 .5'
    // The outline of the spread stays inside that of the slice, so crumb shows around it.
    const layer =
      '-.45 -.2, -.5 -.42, -.28 -.53, 0 -.47, .26 -.54, .5 -.4, .44 -.2, .46 .1, .42 .45, .1 .41, -.2 .46, -.45 .42, -.42 .1'
    // Either spread or browning, not both: a spread gets three paler strokes in a shade of its
    // own, and bare toast gets spots in a darker shade of the crumb.
    return (
      brush.part([0, 0], 0, 1.12).body(slice, crust, 0.11, { corners: 0.11 }) +
      brush.body(slice, crumb, 0, { corners: 0.1 }) +
      (spread
        ? brush.body(layer, spread, 0.04) +
          ['-.34 -.3, -.1 -.38, .24 -.32', '-.36 .3, 0 .22, .34 .32', '-.36 0, -.1 -.06, .1 0']
            .map(line => brush.line(line, lighter(spread, 0.5), 0.05, 0.6))
            .join('')
        : browning(brush, 0.9, 0.9, darker(crumb, 0.3), 8))
    )
  }

/** 烧饼夹…, 肉夹馍, 汉堡: a round with its filling looking out */
export const filledBun =
  (filling: string, bread = '#e8bd76', green?: string): Piece =>
  brush => {
    // The green leaf is optional and leaves an empty string in its place when no colour is given.
    const { chance } = brush
    // The order is base, leaf, filling, lid. Filling and leaf are moved down by 0.04 and 0.05 and
    // the lid up by 0.1, so they look out at the lower edge: the filling's outline ends near 0.54
    // and the lid's at 0.37. The seeds are centred on the lid's offset, so moving the lid means
    // moving them too.
    return (
      brush.body(oval(1.16, 1.06), darker(bread, 0.12), 0.14) +
      (green
        ? brush.body(
            oval(1.2, 1.08, { corners: 16, uneven: 0.07, chance }).map(([x, y]): Point => [x, y + 0.05]),
            green,
            0.04,
          )
        : '') +
      brush.body(
        oval(1.12, 1, { corners: 15, uneven: 0.05, chance }).map(([x, y]): Point => [x, y + 0.04]),
        filling,
        0.07,
      ) +
      brush.body(
        oval(1.04, 0.94).map(([x, y]): Point => [x - 0.03, y - 0.1]),
        bread,
        0.09,
        { top: round(bread) },
      ) +
      Array.from({ length: 16 }, () =>
        brush
          .part([chance.around(0.32), -0.1 + chance.around(0.28)], chance() * 3, 0.07)
          .body(oval(1.2, 0.7, { corners: 6 }), '#fdf2d6', 0.1),
      ).join('')
    )
  }

/** 卷饼: rolled up, its filling in strips that look out */
export const wrap =
  (fillings: string[], skin = '#f1d9a8'): Piece =>
  brush => {
    const { chance } = brush
    // The pale oval at the right is the open end. It has to come after the skin and before the
    // strips, which start on it and reach out past it.
    return (
      brush.body('-.9 -.27, .3 -.31, .62 0, .3 .31, -.9 .27, -.98 0', skin, 0.18) +
      browning(brush, 1.4, 0.5, darker(skin, 0.35), 8) +
      brush.part([0.42, 0]).body(oval(0.42, 0.68), lighter(skin, 0.3), 0.04) +
      Array.from({ length: 13 }, (_, at) => {
        // As 5 and 13 have no common factor, all 13 heights are used once, but out of order: slots
        // 0, 5, 10, 2, 7 and so on, from -0.46 to about 0.46. As the colours are taken in turn,
        // this mixes them over the opening. `fillings` must hold at least one colour, because the
        // index is the remainder by its length.
        const y = ((at * 5) % 13) / 13 - 0.46
        return brush.strand(
          `${0.36 + chance.around(0.05)} ${y * 0.5}, .5 ${y * 0.54}, ${0.62 + chance.between(-0.04, 0.1)} ${y * 0.6 + chance.around(0.05)}`,
          fillings[at % fillings.length] as string,
          0.075,
        )
      }).join('')
    )
  }

/** 肠粉: sheets of rice, folded */
export const riceSheet: Piece = brush =>
  brush.body('-.95 -.24, -.4 -.3, .1 -.22, .95 -.28, .97 .22, .3 .29, -.3 .22, -.95 .27', '#f9f2e4', 0.12, {
    side: '#d9c7a6',
  }) +
  [-0.08, 0.08]
    .map(y => brush.line(`-.8 ${y}, -.2 ${y - 0.05}, .3 ${y + 0.04}, .8 ${y}`, '#dccbaa', 0.035, 0.9))
    .join('') +
  brush.line('-.7 -.16, 0 -.2, .6 -.18', '#ffffff', 0.05, 0.8)

/** 发糕, 米糕, 布丁, 芝士方: a clean piece cut from the tin */
export const cakeSquare =
  (top: string, side = darker(top, 0.16), bits?: string): Piece =>
  brush => {
    const { chance } = brush
    // The side is much deeper than on the other pieces here, 0.32, and makes it a block. Nine bits
    // lie on the top if a colour is given for them.
    return (
      brush.body(box(1, 0.94), top, 0.32, { corners: 0.1, side }) +
      (bits
        ? Array.from({ length: 9 }, () =>
            brush
              .part([chance.around(0.36), chance.around(0.34)], chance() * 6, 0.15)
              .body(oval(1.2, 0.8, { corners: 6 }), bits, 0.1),
          ).join('')
        : '')
    )
  }

/** 蝴蝶面 */
export const bowtie: Piece = brush =>
  brush.body(
    '-.64 -.36, -.1 -.1, 0 -.13, .1 -.1, .64 -.36, .6 0, .64 .36, .1 .1, 0 .13, -.1 .1, -.64 .36, -.6 0',
    '#f3d893',
    0.09,
    { corners: 0.05 },
  ) + brush.line('-.1 0, .1 0', '#c79d4c', 0.06)

/** 疙瘩: drops of dough */
export const doughDrop: Piece = brush =>
  brush.body(oval(0.6, 0.44, { corners: 7, uneven: 0.2, chance: brush.chance }), '#f7ead0', 0.09, {
    side: '#d2b98c',
  })

/** 手抓饼: folded over what is in it */
export const folded =
  (fillings: string[]): Piece =>
  brush => {
    // Both halves of the fold share this outline; the back one is drawn first, slightly larger and
    // 0.16 lower, so it shows below the front.
    const half = '-1 -.1, -.8 -.56, 0 -.8, .8 -.56, 1 -.1, .9 .02, -.9 .02'
    // Thirteen points from -0.93 to 0.93, the odd ones hanging 0.11 lower.
    const frill = (y: number) =>
      Array.from({ length: 13 }, (_, at): Point => [(at - 6) * 0.155, y + (at % 2 ? 0.11 : 0)])
    // Each further filling starts 0.07 higher, at 0.2, 0.13 and 0.06 for three, and lies over the
    // one before, whose hem stays visible below it. Their upper corners at -0.3 are hidden by the
    // front half, which therefore has to come after them. The three shrinking lines and the
    // browning lie on that front half.
    return (
      brush.part([0, 0.16], 0, 1.02).body(half, '#d9a04c', 0.06) +
      fillings
        .map((colour, at) => brush.body([...frill(0.2 - at * 0.07), [0.8, -0.3], [-0.8, -0.3]], colour, 0.03))
        .join('') +
      brush.body(half, '#e9bd6c', 0.05) +
      [0.78, 0.56, 0.34]
        .map(size =>
          brush
            .part([0, -0.08], 0, size)
            .line('-.9 .04, -.74 -.5, 0 -.72, .74 -.5, .9 .04', '#b97c34', 0.03, 0.6),
        )
        .join('') +
      browning(brush.part([0, -0.36]), 1.4, 0.5, '#b0702a', 9)
    )
  }
