/*
 * Draws pieces of meat and poultry as strings of strokes. Each piece is a function that takes a
 * brush and returns its drawing; where a colour is a parameter, a first call fixes the colour and
 * hands back that function. Strokes are joined in painting order, so what is added later lies on
 * top: bones that stick out come before the meat that hides their inner ends, and glints come
 * late. The origin is the middle and y grows downwards, which puts upper edges at negative y.
 * Variation between two drawings in one colour comes from brush.chance.
 */
import { box, oval, type Point, read } from '../brush'
import { darker, lighter, lit, mix, round } from '../light'
import { type Piece, ringOf } from './cuts'

/** A wet glint at the upper edge of something glazed. */
const gloss = '#fff1dc'

/** 肉块: cut across its grain, browned and glossy */
export const meatChunk =
  (colour: string): Piece =>
  brush => {
    // A function rather than a number, so that every coordinate gets a shift of its own. One
    // shared shift would move the corners together and leave the shape the same.
    const some = () => brush.chance.around(0.07)
    // The top point keeps its y of -.42 and the bottom one its .4, so the height stays put while
    // the sides wander. The grain and the glint below have fixed places and rely on the shifts
    // being small: grain ends near x .3 need the corners to stay near .5.
    const outline = `${-0.5 + some()} ${-0.26 + some()}, ${-0.02 + some()} -.42, ${0.48 + some()} ${-0.28 + some()}, ${0.5 + some()} ${0.22 + some()}, ${0.06 + some()} .4, ${-0.46 + some()} ${0.28 + some()}`
    return (
      brush.body(outline, colour, 0.2, { corners: 0.17 }) +
      ['-.3 -.08, 0 -.15, .3 -.07', '-.32 .07, 0 0, .34 .08', '-.24 .21, 0 .15, .26 .21']
        .map(grain => brush.line(grain, darker(colour, 0.24), 0.035, 0.5))
        .join('') +
      brush.line('-.34 -.24, -.04 -.32, .2 -.27', gloss, 0.06, 0.55)
    )
  }

/** 锅包肉: a large thin slice in a blistered crust, with a clear glaze */
export const crispSlice: Piece = brush => {
  const { chance } = brush
  // Picked once, since the crust, its darker side, the pale middle and the blisters are all toned
  // from this one gold.
  const gold = chance.pick(['#d98f32', '#e09a3c', '#d08428'])
  // Kept in a variable because the pale patch reuses it. A second call of oval would draw new
  // unevenness, and the patch would no longer follow the edge of the crust. Shrinking to 0.78 and
  // 0.74 takes a side point from 0.75 to 0.585 and a top point from 0.5 to 0.37, which leaves a
  // darker rim.
  const outline = oval(1.5, 1, { corners: 13, uneven: 0.14, chance })
  return (
    brush.body(outline, gold, 0.1, { side: darker(gold, 0.3) }) +
    brush.patch(
      outline.map(([x, y]): Point => [x * 0.78, y * 0.74]),
      lighter(gold, 0.3),
      0.6,
    ) +
    Array.from({ length: 14 }, () => {
      // Any direction around the slice, in radians. Together with the lowest distances of 0.3
      // across and 0.2 down, it keeps the blisters in a ring and leaves the middle of the crust
      // smooth.
      const angle = chance() * Math.PI * 2
      // About half the blisters are pale and half dark, so the crust looks raised in places and
      // pitted in others. The farthest reach of 0.64 by 0.42 stays within the slice's half size of
      // 0.75 by 0.5.
      return brush.dot(
        [Math.cos(angle) * chance.between(0.3, 0.64), Math.sin(angle) * chance.between(0.2, 0.42)],
        chance.between(0.03, 0.08),
        chance() < 0.5 ? lighter(gold, 0.5) : darker(gold, 0.22),
        0.55,
      )
    }).join('') +
    brush.line('-.48 -.2, -.2 -.34, .16 -.36', '#fff6df', 0.07, 0.8) +
    brush.line('.2 .24, .42 .16', '#fff6df', 0.05, 0.6)
  )
}

/** 咕咾肉, 糖醋里脊: fried in a rough batter */
export const battered =
  (colour: string, wide = 0.74): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(1.4, wide, { corners: 13, uneven: 0.1, chance }), colour, 0.15) +
      Array.from({ length: 12 }, () => {
        // The spread downwards follows the width of the batter, so a narrower piece keeps its
        // bubbles on it. At the default 0.74 it is about 0.24, against a half height of 0.37; the
        // glint at the end scales in the same way.
        const bubble: Point = [chance.around(0.54), chance.around(wide * 0.32)]
        return brush.dot(
          bubble,
          chance.between(0.03, 0.07),
          chance() < 0.5 ? lighter(colour, 0.45) : darker(colour, 0.25),
          0.55,
        )
      }).join('') +
      brush.line(`-.44 ${-wide * 0.2}, -.06 ${-wide * 0.33}, .34 ${-wide * 0.25}`, gloss, 0.055, 0.6)
    )
  }

/** 五花肉: skin, fat and lean in layers */
export const porkBelly =
  (glaze: string): Piece =>
  brush => {
    // Some of the glaze goes into the fat, so that its stripes take on the tone of the sauce.
    const fat = mix('#f3dcb8', glaze, 0.3)
    // The middle of a stripe shifts a little, while its ends stay at x -.4 and .4, inside the half
    // width of 0.49. A longer stripe would stick out at the sides.
    const stripe = (y: number, colour: string, width: number) =>
      brush.line(`-.4 ${y}, 0 ${y + brush.chance.around(0.03)}, .4 ${y}`, colour, width)
    // The lean has no stroke of its own: it is the glaze left bare between the stripes. The upper
    // stripe, 0.16 wide around y -0.23, covers -0.31 to -0.15 and the lower one 0.05 to 0.13, so
    // skin shows above the first, and lean between the two and below.
    return (
      brush.body(box(0.98, 0.92), glaze, 0.2, { corners: 0.12 }) +
      stripe(-0.23, fat, 0.16) +
      stripe(0.09, fat, 0.08) +
      brush.line('-.38 -.39, .34 -.39', gloss, 0.05, 0.6)
    )
  }

/** 肉片: thin, curled, with a rim of fat where it has one */
export const meatSlice =
  (colour: string, fat?: string): Piece =>
  brush => {
    const { chance } = brush
    // One curl for the whole slice. The upper edge, the lower edge and the rim of fat all use it:
    // at 0.1 the edge rises to -0.44 and the fat to -0.38, so the fat keeps its distance of 0.06
    // from the edge.
    const bend = chance.between(0.06, 0.16)
    // Without a fat colour the rim gives an empty string. Leaving out that choice would draw a rim
    // with no colour on lean slices.
    return (
      brush.body(
        `-.68 -.1, -.36 ${-0.34 - bend}, .1 -.28, .52 -.36, .7 -.04, .5 .24, .06 ${0.2 + bend}, -.4 .3`,
        colour,
        0.07,
      ) +
      (fat ? brush.line(`-.6 -.1, -.34 ${-0.28 - bend}, .1 -.22, .5 -.28, .6 -.06`, fat, 0.14) : '') +
      brush.line('-.4 .06, 0 0, .44 .04', darker(colour, 0.2), 0.035, 0.55) +
      brush.line('-.3 .17, .02 .11, .32 .14', darker(colour, 0.2), 0.03, 0.45)
    )
  }

/** 酱牛肉: a slice of the shank, with clear sinews between its muscles */
export const shankSlice: Piece = brush => {
  const { chance } = brush
  // Used twice, for the dark edge and for the paler cut face. Scaled by 0.92 and 0.9, the face
  // leaves a rim of about 0.05 on every side, which follows the same unevenness.
  const outline = oval(1.35, 0.96, { corners: 11, uneven: 0.07, chance })
  const some = () => chance.around(0.06)
  // One sinew runs lengthwise and two run across it, so they part the face into fields that read
  // as separate muscles. They go over the cut face, which would otherwise cover them.
  return (
    brush.body(outline, '#5f2a1a', 0.09) +
    brush.patch(
      outline.map(([x, y]): Point => [x * 0.92, y * 0.9]),
      lit('#95543a'),
    ) +
    [
      `-.5 ${some()}, -.2 ${-0.1 + some()}, .1 ${0.04 + some()}, .5 ${-0.08 + some()}`,
      `${-0.2 + some()} -.36, -.16 ${-0.1 + some()}, ${-0.26 + some()} .34`,
      `${0.2 + some()} -.36, .14 ${some()}, ${0.24 + some()} .32`,
    ]
      .map(sinew => brush.line(sinew, '#e0ac74', 0.055, 0.8))
      .join('') +
    brush.line('-.46 -.2, -.3 -.3, -.1 -.35', gloss, 0.04, 0.5)
  )
}

/** 炒肉片: thin, curled by the heat, its grain showing */
export const friedSlice =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.06)
    // Shared by the body, the shaded patch and the glint, so that they curl together. At 0.1 the
    // upper edge rises to -0.44 and the glint to -0.34, while the lower edge sinks to 0.32 and the
    // shade to 0.28.
    const bend = chance.between(0.02, 0.12)
    // The shade lies along the lower half and the glint along the upper, which makes a flat
    // outline look curved. The two grain lines come after the shade so that it doesn't dull them.
    return (
      brush.body(
        `-.7 ${-0.16 + some()}, -.3 ${-0.34 - bend}, .26 ${-0.28 + some()}, .64 ${-0.4 + some()}, .74 ${0.04 + some()}, .34 ${0.22 + bend}, -.14 .22, -.58 ${0.36 + some()}`,
        colour,
        0.08,
        { corners: 0.15 },
      ) +
      brush.patch(
        `-.56 .2, -.1 .06, .32 ${0.04 + bend}, .6 -.06, .3 ${0.18 + bend}, -.14 .18`,
        darker(colour, 0.3),
        0.4,
      ) +
      [-0.12, 0]
        .map(y =>
          brush.line(`-.5 ${y + 0.06}, -.06 ${y - 0.08}, .5 ${y - 0.08}`, darker(colour, 0.25), 0.028, 0.5),
        )
        .join('') +
      brush.line(`-.44 -.16, -.24 ${-0.24 - bend}, .14 -.2`, gloss, 0.06, 0.6)
    )
  }

/** 腊肉: clear fat and dark red lean, lying flat */
export const curedSlice: Piece = brush =>
  brush.body('-.62 -.2, 0 -.27, .62 -.2, .64 .2, 0 .16, -.62 .22', '#9c3526', 0.07) +
  brush.line('-.52 -.13, 0 -.18, .52 -.13', '#f3cf9f', 0.15) +
  brush.line('-.5 .1, 0 .07, .5 .1', '#e2a277', 0.045, 0.8)

/** 腊肠, 火腿肠: cut at a slant */
export const sausage =
  (colour: string, speck: string): Piece =>
  brush => {
    const { chance } = brush
    // The smaller oval leaves the darker one showing as a casing about 0.06 wide. Specks spread
    // 0.3 by 0.17 around the middle, within the cut face's half size of 0.44 by 0.275, so they
    // keep off the casing.
    return (
      brush.body(oval(1, 0.66), darker(colour, 0.25), 0.1) +
      brush.patch(oval(0.88, 0.55), colour) +
      Array.from({ length: 9 }, () =>
        brush.dot([chance.around(0.3), chance.around(0.17)], chance.between(0.025, 0.055), speck, 0.85),
      ).join('')
    )
  }

/** 排骨: chopped across, so that the flat bone looks out of the meat at both ends */
export const rib =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.05)
    // The bone is drawn first at its full length, and the meat then hides its middle. Only the
    // heights of the meat wander; its ends stay at x -.64 and .64, leaving 0.14 of bone on each
    // side. The marrow begins at 0.68, so longer meat would soon cover it.
    return (
      brush.body('-.78 -.14, .78 -.14, .78 .12, -.78 .12', '#f1e2c6', 0.14, { corners: 0.08 }) +
      [-0.72, 0.72].map(x => brush.part([x, -0.01]).patch(oval(0.08, 0.14), '#b98262', 0.8)).join('') +
      brush.body(
        `-.58 ${-0.3 + some()}, -.1 ${-0.42 + some()}, .5 ${-0.36 + some()}, .64 ${some()}, .54 ${0.34 + some()}, 0 ${0.4 + some()}, -.52 ${0.34 + some()}, -.64 ${some()}`,
        colour,
        0.18,
        { corners: 0.2 },
      ) +
      brush.line('-.42 .1, 0 .04, .44 .12', darker(colour, 0.25), 0.04, 0.55) +
      brush.line('-.36 .24, .02 .2, .36 .25', darker(colour, 0.25), 0.035, 0.45) +
      brush.patch('-.5 -.14, 0 -.24, .5 -.16, .46 -.04, 0 -.1, -.46 -.02', lighter(colour, 0.35), 0.5) +
      brush.line('-.36 -.26, -.06 -.33, .24 -.29', gloss, 0.06, 0.6)
    )
  }

/** 鸡翅中: broad at one end, with a furrow between its two bones */
export const wing =
  (colour: string): Piece =>
  brush =>
    brush.dot([-0.84, -0.06], 0.09, '#f6e9cf') +
    brush.dot([-0.84, 0.07], 0.08, '#e6d2ac') +
    brush.dot([0.84, 0.02], 0.1, '#f1e2c4') +
    brush.body(
      '-.86 -.08, -.62 -.26, -.1 -.28, .4 -.46, .8 -.28, .86 .08, .62 .42, .1 .34, -.4 .28, -.84 .12',
      colour,
      0.17,
    ) +
    brush.patch('-.56 0, -.1 -.06, .5 -.04, .58 .04, 0 .06, -.5 .06', darker(colour, 0.4), 0.45) +
    brush.line('-.3 .18, .1 .22, .46 .26', darker(colour, 0.3), 0.035, 0.5) +
    brush.line('-.54 -.14, -.1 -.17, .14 -.22', gloss, 0.08, 0.65) +
    brush.line('.4 -.32, .58 -.28', gloss, 0.08, 0.6)

/** 鸡腿, with its bone */
export const drumstick =
  (colour: string): Piece =>
  brush =>
    brush.body('-1.04 -.07, -.5 -.08, -.5 .08, -1.04 .07', '#f3e6cc', 0.08) +
    brush.dot([-1.06, -0.07], 0.1, '#f6ebd4') +
    brush.dot([-1.06, 0.07], 0.1, '#eadcbc') +
    brush.body(
      '-.62 -.12, -.2 -.32, .36 -.5, .8 -.3, .92 .04, .76 .36, .3 .46, -.2 .28, -.62 .12',
      colour,
      0.2,
    ) +
    brush.line('-.1 -.19, .28 -.34, .58 -.29', gloss, 0.08, 0.55)

/** 鸡块, 鸭块: chopped through the bone, with skin on one side and the cut meat on the other */
export const choppedBird =
  (skin: string, meat = mix('#f3e0c4', skin, 0.45)): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.07)
    // Where the skin stops and the cut meat begins. It is drawn once and shared by the four lower
    // points of the skin: at 0.1 they lie at 0.1, 0.02, 0.14 and 0.1, a soft wave that moves up or
    // down as a whole.
    const edge = 0.1 + some()
    // Cut meat comes first, then its grain, then in about two pieces of five a bit of bone, and
    // the skin over them. The choice of bone needs its brackets, because + binds tighter than the
    // comparison and the question mark.
    return (
      brush.body(
        `-.56 ${-0.22 + some()}, -.1 ${-0.46 + some()}, .5 ${-0.34 + some()}, .6 ${0.14 + some()}, .14 ${0.44 + some()}, -.46 ${0.32 + some()}`,
        meat,
        0.2,
        { corners: 0.2, side: darker(meat, 0.3) },
      ) +
      ['-.3 .24, -.1 .3, .1 .28', '-.34 .16, -.06 .2, .3 .16']
        .map(grain => brush.line(grain, darker(meat, 0.22), 0.03, 0.5))
        .join('') +
      (chance() < 0.4 ? brush.part([0.16, 0.26]).patch(oval(0.24, 0.16), '#f6ead2') : '') +
      brush.patch(
        `-.6 -.2, -.4 -.38, -.08 -.5, .34 -.42, .56 -.3, .62 .06, .3 ${edge}, 0 ${edge - 0.08}, -.3 ${edge + 0.04}, -.58 ${edge}`,
        lit(skin),
      ) +
      brush.line('-.34 -.2, -.06 -.32, .24 -.28', gloss, 0.07, 0.6)
    )
  }

/** 红油 with its chillies, spooned over what lies there */
export const chilliOil: Piece = brush => {
  const { chance } = brush
  // Patches and dots without a body, and partly clear, so that the food below still shows. The
  // width varies from 0.8 to 1.7, but the chillies keep to a spread of 0.4, half the narrowest
  // pool, and so needn't know which width was drawn.
  return (
    brush.patch(oval(chance.between(0.8, 1.7), 0.62, { corners: 9, uneven: 0.35, chance }), '#cf3a1a', 0.72) +
    Array.from({ length: 4 }, () =>
      brush.dot([chance.around(0.4), chance.around(0.2)], chance.between(0.05, 0.1), '#8f1c0c', 0.8),
    ).join('') +
    brush.line('-.24 -.1, .04 -.16', '#ffc4a0', 0.07, 0.8)
  )
}

/** 皮冻: so clear that the plate shines through, with shreds of skin in it */
export const aspic: Piece = brush => {
  const { chance } = brush
  const tint = '#efd2a0'
  // One horizontal layer of the block, lowered by drop and moved right by 0.3 of it, after
  // shrinking by share. With a drop of 0.2 the corner .56 .32 goes to .62 .52. The outline is read
  // into points because a string couldn't be scaled.
  const slab = (drop: number, share = 1) =>
    read('-.56 -.32, -.5 -.4, .5 -.4, .56 -.32, .56 .32, .5 .4, -.5 .4, -.56 .32').map(
      ([x, y]): Point => [x * share + drop * 0.3, y * share + drop],
    )
  // Made here as strings but placed later, between the layers. Each shred has a part of its own,
  // so its shift and its turn apply to the whole shape.
  const shreds = [-0.2, 0, 0.2].map(y =>
    brush
      .part([chance.around(0.1), y + chance.around(0.05)], chance.around(0.25))
      .patch('-.36 -.03, -.1 -.1, .2 0, .36 -.05, .36 .02, .1 .07, -.2 .01, -.36 .05', '#fffaf0', 0.8),
  )
  // Built from the bottom up: shadow, side, bright base, shreds, then the clear top face. The
  // shreds must come before that face to look enclosed in the jelly; after it they would lie on
  // top.
  return (
    brush.patch(slab(0.27), '#7a4a1e', 0.12) +
    brush.patch(slab(0.2), darker(tint, 0.25), 0.55) +
    brush.patch(slab(0.13, 0.93), '#fff0cc', 0.55) +
    shreds.join('') +
    brush.patch(slab(0), lit(tint), 0.36) +
    brush.line('-.49 .24, -.5 -.345, .4 -.35', '#ffffff', 0.03, 0.9) +
    brush.line('.52 -.2, .52 .3', '#ffffff', 0.015, 0.5) +
    brush.part([-0.27, -0.17], -0.2).patch(oval(0.24, 0.1), '#ffffff', 0.8)
  )
}

/** 丸子 */
export const meatball =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    // Specks spread 0.3 both ways, so the farthest is about 0.42 from the middle, just inside the
    // half height of 0.46.
    return (
      brush.body(oval(0.95, 0.92, { corners: 12, uneven: 0.05, chance }), colour, 0.12) +
      Array.from({ length: 8 }, () =>
        brush.dot(
          [chance.around(0.3), chance.around(0.3)],
          chance.between(0.03, 0.07),
          darker(colour, 0.22),
          0.4,
        ),
      ).join('') +
      brush.shine(0.15)
    )
  }

/** 猪肝 */
export const liver: Piece = brush =>
  brush.body('-.62 0, -.3 -.32, .3 -.34, .66 -.04, .3 .26, -.3 .28', '#77463a', 0.08) +
  read('-.2 -.08, .14 .04, .28 -.14')
    .map(at => brush.dot(at, 0.045, '#4f2a24', 0.7))
    .join('')

/** 腰花, 鱿鱼: scored, so that it curls like an ear of wheat */
export const scored =
  (colour: string): Piece =>
  brush => {
    // Both sets of cuts use these five places, one leaning right and the other left, so each pair
    // crosses at y 0. The pale dots sit halfway between neighbours, as 0.09 does between 0 and
    // 0.18, and so fall into the diamonds. Moving the cuts means moving the dots as well.
    const lines = [-0.36, -0.18, 0, 0.18, 0.36]
    return (
      brush.body('-.6 -.26, 0 -.34, .6 -.26, .66 0, .6 .26, 0 .34, -.6 .26, -.66 0', colour, 0.16) +
      lines.map(x => brush.line(`${x - 0.1} -.27, ${x + 0.1} .27`, darker(colour, 0.25), 0.04)).join('') +
      lines.map(x => brush.line(`${x + 0.1} -.27, ${x - 0.1} .27`, darker(colour, 0.2), 0.03)).join('') +
      [-0.27, -0.09, 0.09, 0.27].map(x => brush.dot([x, -0.04], 0.055, lighter(colour, 0.5), 0.8)).join('')
    )
  }

/** 猪蹄: chopped across, thick skin around fat and bone */
export const trotter =
  (colour: string): Piece =>
  brush => {
    const { chance } = brush
    const some = () => chance.around(0.06)
    // The cut face has its own place and turn. The bone is drawn in a part of this part, so it
    // turns along and stays within the fat.
    const cut = brush.part([0.16, 0.14], chance.around(0.5))
    return (
      brush.body(
        `-.58 ${-0.08 + some()}, -.4 ${-0.42 + some()}, .1 -.5, .52 ${-0.3 + some()}, .62 ${0.1 + some()}, .32 .44, -.2 ${0.46 + some()}, -.54 .28`,
        colour,
        0.2,
      ) +
      cut.patch(oval(0.68, 0.46, { uneven: 0.12, chance }), mix(colour, '#f3d6ac', 0.55)) +
      cut.part([0.05, 0.02]).patch(oval(0.34, 0.22, { uneven: 0.1, chance }), '#f4e6cc') +
      brush.line('-.42 .02, -.3 .16, -.32 .3', darker(colour, 0.35), 0.045, 0.6) +
      brush.line('-.38 -.22, -.12 -.34, .2 -.34', gloss, 0.08, 0.65)
    )
  }

/** 红烧蹄髈: the whole hock under its trembling skin, the bone at one end; 1 wide */
export const hock =
  (glaze: string): Piece =>
  brush =>
    brush.body('-.6 -.07, -.36 -.09, -.36 .09, -.6 .07', '#f1e2c6', 0.04) +
    brush.dot([-0.58, -0.04], 0.05, '#f8edd6') +
    brush.dot([-0.58, 0.045], 0.045, '#e6d3b0') +
    brush.body(
      '-.46 -.12, -.3 -.32, .02 -.42, .34 -.36, .5 -.1, .46 .2, .22 .38, -.1 .38, -.36 .26, -.46 .08',
      glaze,
      0.09,
      { top: round(lighter(glaze, 0.06)) },
    ) +
    ['-.34 -.14, -.28 .02, -.34 .16', '-.22 -.24, -.14 0, -.22 .24', '.3 .24, .06 .3, -.12 .28']
      .map(crease => brush.line(crease, darker(glaze, 0.35), 0.014, 0.55))
      .join('') +
    brush.patch('-.06 -.3, .16 -.33, .32 -.24, .14 -.2, -.04 -.22', '#ffd9b0', 0.5) +
    brush.line('-.1 -.27, .08 -.31, .24 -.27', '#fff6e6', 0.025, 0.8) +
    brush.line('.36 -.08, .39 .04, .34 .14', '#ffe3c2', 0.02, 0.5)

/** 牛尾: a round with its star of bone */
export const oxtail: Piece = brush =>
  brush.body(oval(1.1, 1), '#84452f', 0.22) +
  ringOf(brush, 5, 0.3, part => part.patch(oval(0.3, 0.26), '#a86a4c')) +
  brush.dot([0, 0], 0.19, '#f0dfc4') +
  brush.dot([0, 0], 0.07, '#b08a68')
