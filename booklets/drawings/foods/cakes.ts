/*
 * Puts named cakes, pies and loaves together out of pieces made elsewhere. `cutRound`,
 * `wholeRound`, `cutLoaf` and `cakeSquare` give the body from its colours, and many take a further
 * piece for the top. `both` lays several pieces over each other with the same brush, in the order
 * given, so a base has to come before its topping. Most of these are constants built once on
 * loading, but their drawing, chance included, happens each time one is called with a brush.
 */
import { oval } from '../brush'
import { lighter } from '../light'
import { loafSlice } from './baking'
import { cube, disc, type Piece } from './cuts'
import { cakeSquare } from './dough'
import { cream } from './fruit'
import { blossom, sliver } from './garnish'
import { cashew, peanut, redDate, walnut } from './mushroomsAndNuts'
import { segments } from './vegetables'
import { cutLoaf, cutRound, dusting, rimmed, slid, strewn, wholeRound } from './whole'

// Cakes, pies and loaves that are known by name.

const both =
  (...pieces: Piece[]): Piece =>
  brush =>
    pieces.map(piece => piece(brush)).join('')

/** 戚风: baked around a funnel */
export const chiffon = cutRound(
  '#e9b765',
  '#f3d894',
  both(
    dusting('#fffaf0'),
    brush => brush.dot([0, 0], 0.1, '#f0e8dc') + brush.dot([0.006, 0.012], 0.088, '#c9b9a4'),
  ),
)
export const basqueCheesecake = cutRound('#7a4423', '#f3dca8', dusting('#5a2d16'))
export const cheesecake = cutRound('#e8ac52', '#fbeabc', brush =>
  brush.line('-.3 -.16, -.05 -.3, .2 -.28', '#fff', 0.03, 0.5),
)
export const malayCake = cutRound(
  '#c98a42',
  '#dba75e',
  strewn(hole => hole.dot([0, 0], 0.5, '#9c5f26', 0.55), 60, 0.44, 0.024),
)
/**
 * The brown spots come before the dusting, which therefore lies over them.
 */
export const yoghurtCake = cutRound(
  '#cf8f46',
  '#fbecc6',
  both(
    strewn(spot => spot.patch(oval(1.4, 0.8), '#a9682c', 0.22), 26, 0.42, 0.07),
    dusting('#fbe6b4'),
  ),
  0.11,
)
/**
 * This is a small cluster, not a single cube. `rimmed` takes it as its piece, so what goes around
 * the edge of the mousse is clusters of dice.
 */
const mangoDice = strewn(cube('#f5a524'), 5, 0.46, 0.6)
/** 芒果慕斯, on its base of biscuit */
export const mangoMousse = both(
  cutRound('#b9783a', '#b9783a', undefined, 0.125),
  cutRound('#fbd57c', '#fce3a6', strewn(cube('#f5a524'), 11, 0.15, 0.1), 0.085),
  rimmed(mangoDice, 8, 0.385, 0.165),
)
/**
 * The cream is part of the top that `cutRound` is given, drawn at a fifth of the size, while the
 * beads are laid over the finished pie.
 */
export const pumpkinPie = both(
  cutRound('#d9812a', '#d9a55a', brush => cream(brush.part([0, 0], 0, 0.2))),
  rimmed(bead => bead.dot([0, 0], 0.5, '#e9bd74'), 34, 0.46, 0.075),
)
/**
 * No piece is given for the top here; the blossoms come afterwards from `rimmed`.
 */
export const lemonTart = both(cutRound('#f7d645', '#d9a55a'), rimmed(blossom('#fff8ea'), 9, 0.4, 0.12))

/** 焦糖坚果挞: nuts close together in their caramel */
export const nutTart = both(
  cutRound('#e0b068', '#c98d3c', undefined, 0.09),
  cutRound('#a8602a', '#a8602a', undefined, 0.02),
  rimmed(walnut, 20, 0.4, 0.1),
  rimmed(cashew, 15, 0.31, 0.1),
  rimmed(peanut('#c98d54'), 13, 0.225, 0.1),
  rimmed(walnut, 7, 0.13, 0.1),
)

/** 苹果派, under strips of pastry, which its slice keeps */
export const applePie = both(
  cutRound('#d98f3a', '#c98a3a', brush =>
    [-0.34, -0.17, 0, 0.17, 0.34]
      .map(at => {
        // Half the length of a strip that ends on a circle of reach 0.447, the root of 0.2. The
        // middle strip gets 0.447, the one at 0.34 gets about 0.29. An offset beyond 0.447 would
        // make the root NaN, so new strips must stay below it.
        const half = Math.sqrt(0.2 - at * at)
        return (
          brush.line(`${at} ${-half}, ${at} ${half}`, '#f0c880', 0.06) +
          brush.line(`${-half} ${at}, ${half} ${at}`, '#f6d898', 0.06)
        )
      })
      .join(''),
  ),
  brush =>
    ['.17 .17, .17 .38', '.06 .17, .2 .17', '.07 .34, .25 .34']
      .map((strip, at) => slid(brush).line(strip, at ? '#f6d898' : '#f0c880', 0.06))
      .join(''),
)

/** 发糕 */
export const steamedCake = (colour: string) =>
  wholeRound(colour, lighter(colour, 0.15), strewn(redDate, 8, 0.4, 0.16))
/** 佛卡夏 */
export const focaccia = wholeRound(
  '#e6b45c',
  '#c98d3c',
  both(
    strewn(sliver('#4f7038'), 16, 0.42, 0.06),
    strewn(dent => dent.dot([0, 0], 0.5, '#b97a2c', 0.6), 14, 0.4, 0.07),
  ),
)
/**
 * Three coats over each other, the last two in the same colour. They are kept as one piece so that
 * in `countryLoaf` the flour goes on before the cuts, and the opened crumb stays free of it.
 */
const floured = both(dusting('#f6e8cc', 0.46), dusting('#fdf4e0', 0.42), dusting('#fdf4e0', 0.34))
/** 全麦核桃面包: a round, floured and cut crosswise; walnuts show where it has opened */
export const countryLoaf = wholeRound(
  '#9c6030',
  '#7d4a22',
  both(
    floured,
    brush =>
      [0.4, 1.97]
        .map(
          turn =>
            brush.part([0, 0], turn).patch('-.42 0, 0 -.075, .42 0, 0 .075', '#6f401c') +
            brush.part([0, 0.006], turn).patch('-.4 0, 0 -.055, .4 0, 0 .055', '#dcb47c'),
        )
        .join(''),
    brush =>
      [
        [0.16, 0.06],
        [-0.17, -0.07],
        [-0.06, 0.18],
        [0.08, -0.17],
      ]
        .map(([x = 0, y = 0]) => walnut(brush.part([x, y], x * 9, 0.07)))
        .join(''),
  ),
)
/** 葡萄干软欧包: long and pointed, floured, with three cuts */
export const raisinLoaf: Piece = brush => {
  // Everything here uses the loaf's own brush except the cuts, which get one each.
  const { chance } = brush
  const flour = Array.from({ length: 90 }, () => {
    // `x` must be drawn first, because the room for `y` depends on it: 0.32 in the middle, but
    // 0.32 * 0.37, about 0.12, at 0.9. This keeps the flour within the pointed ends.
    const x = chance.around(0.9)
    return brush.dot(
      [x, chance.around(0.32 * (1 - Math.abs(x) * 0.7))],
      chance.between(0.006, 0.018),
      '#fbf0d8',
      0.8,
    )
  })
  // Flour is joined before the cuts, so they cover whatever fell where they open.
  return (
    brush.body('-1.1 0, -.6 -.32, 0 -.42, .6 -.32, 1.1 0, .6 .32, 0 .42, -.6 .32', '#b06c30', 0.16) +
    flour.join('') +
    [-0.46, 0, 0.46]
      .map(x => {
        // Cut, crumb and raisins are all placed with this slanted brush, so a change of the turn
        // moves them as one.
        const cut = brush.part([x, 0], -1.1)
        // The pale patch is shorter and thinner than the dark one beneath, which leaves a baked
        // edge. The three raisins lie at -0.12, 0 and 0.12 along the cut, each a bit off.
        return (
          cut.patch('-.34 0, 0 -.1, .34 0, 0 .1', '#8a5024') +
          cut.patch('-.3 .01, 0 -.06, .3 .01, 0 .08', '#f0d3a0') +
          Array.from({ length: 3 }, (_, at) =>
            cut
              .part([(at - 1) * 0.12 + chance.around(0.03), chance.around(0.03)], chance() * 3)
              .body(
                oval(0.11, chance.between(0.05, 0.08), { corners: 7, uneven: 0.2, chance }),
                '#54222c',
                0.02,
              ),
          ).join('')
        )
      })
      .join('')
  )
}

/**
 * Four copies in a row down the length of a loaf. It uses the brush it is given, so a caller can
 * move or shrink the whole row by passing a part.
 */
const along =
  (piece: Piece, size: number): Piece =>
  brush =>
    [-0.76, -0.26, 0.26, 0.76].map(x => piece(brush.part([x, -0.02], x, size))).join('')

/**
 * The upper edge is nearly straight, while the lower one swings between .1 and .3, which gives the
 * icing its drips.
 */
const icing: Piece = brush =>
  brush.patch(
    '-1 -.2, -.3 -.28, .5 -.26, 1 -.18, .96 .12, .62 .1, .5 .28, .2 .12, -.1 .3, -.4 .12, -.74 .24, -.98 .1',
    '#fffaf0',
    0.95,
  )

/**
 * The icing comes first, so the lemon slices lie on it.
 */
export const lemonLoaf = cutLoaf(
  '#d99a45',
  loafSlice('#f8df8c', '#c4803a'),
  both(icing, along(disc('#eec43a', '#fbf2c8', segments('#f6dc62')), 0.36)),
)
/**
 * Three rows of walnuts, the second and third moved by handing `along` a shifted brush. The third
 * is also shrunk to 0.9, places and nuts alike: its first nut lies at -0.1 - 0.76 * 0.9 = -0.784,
 * with a size of 0.18 * 0.9 = 0.162.
 */
export const bananaLoaf = cutLoaf(
  '#a8672e',
  loafSlice('#eecb84', '#a8672e', '#8a5a2e'),
  both(
    along(walnut, 0.24),
    loaf => along(walnut, 0.2)(loaf.part([0.24, 0.2])),
    loaf => along(walnut, 0.18)(loaf.part([-0.1, -0.18], 0, 0.9)),
  ),
)
/**
 * The four humps are 0.56 wide but 0.52 apart, so each covers 0.04 of the one to its left and no
 * gap is left.
 */
export const milkLoaf = cutLoaf('#c9863a', loafSlice('#fdf1d4', '#c9863a'), brush =>
  [-0.78, -0.26, 0.26, 0.78].map(x => brush.part([x, 0]).body(oval(0.56, 0.82), '#d89a4c', 0.03)).join(''),
)

/**
 * `undefined` keeps the place of the side colour, which then falls back to a darker shade of the
 * top, and lets the third argument give the bits.
 */
export const brownie = cakeSquare('#4f2c1c', undefined, '#c99a62')
export const matchaTruffle = both(cakeSquare('#7f9a45'), dusting('#c3d18a', 0.46))
export const tiramisu = both(cakeSquare('#6b3f28', '#f7e8c8'), dusting('#3a2014'))
