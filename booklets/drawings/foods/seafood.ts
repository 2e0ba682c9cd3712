import { oval, type Point, read } from '../brush'
import { darker, lighter, mix } from '../light'
import { ball, type Piece } from './cuts'
import { strewn } from './whole'

const mirrored = (points: string): Point[] => [
  ...read(points),
  ...[...read(points)].reverse().map(([x, y]): Point => [x, -y]),
]

/** 虾仁 */
export const shrimp =
  (colour = '#f0946c'): Piece =>
  brush => {
    const pale = mix(colour, '#fff2e2', 0.6)
    const arc = (radius: number, from: number, to: number, steps = 7) =>
      Array.from({ length: steps }, (_, at): Point => {
        const angle = from + ((to - from) * at) / (steps - 1)
        return [Math.cos(angle) * radius, Math.sin(angle) * radius]
      })
    const outline = [...arc(0.58, -3.5, 0.6), ...arc(0.2, 0.7, -3.3)]
    const stripes = [-3, -2.45, -1.9, -1.35, -0.8, -0.25]
    const tail = brush.part([Math.cos(0.75) * 0.42, Math.sin(0.75) * 0.42], 2.2, 0.42)
    return (
      tail.body('-.2 0, .3 -.5, .75 -.45, .4 0, .75 .45, .3 .5', darker(colour, 0.06), 0.1) +
      brush.body(outline, pale, 0.12, { side: darker(colour, 0.15) }) +
      stripes
        .map(angle =>
          brush.line(
            `${Math.cos(angle) * 0.5} ${Math.sin(angle) * 0.5}, ${Math.cos(angle + 0.12) * 0.3} ${Math.sin(angle + 0.12) * 0.3}`,
            colour,
            0.09,
            0.85,
          ),
        )
        .join('') +
      brush.line(arc(0.5, -3, -0.6), colour, 0.045, 0.6)
    )
  }

/** 虾 in its shell, with head and feelers */
export const prawn =
  (colour = '#d9502c'): Piece =>
  brush => {
    const arc = (radius: number, angle: number): Point => [
      Math.cos(angle) * radius,
      Math.sin(angle) * radius + 0.1,
    ]
    const head = brush.part(arc(0.46, -3.05), -1.25, 0.62)
    const tail = brush.part(arc(0.46, 0.35), 1.95, 0.5)
    const rings = [-2.62, -2.16, -1.7, -1.24, -0.78, -0.32]
    return (
      [0.2, -0.1]
        .map(bend => head.line(`.3 0, 1 ${bend * 2}, 1.5 ${bend * 5 + 0.3}`, darker(colour, 0.1), 0.06))
        .join('') +
      tail.body('-.2 0, .3 -.55, .8 -.4, .5 0, .8 .4, .3 .55', colour, 0.1) +
      rings
        .map((angle, at) =>
          brush
            .part(arc(0.46, angle), angle + 1.57)
            .body(
              oval(0.36, 0.46 - at * 0.025, { corners: 8 }),
              at % 2 ? lighter(colour, 0.12) : colour,
              0.07,
              { side: darker(colour, 0.4) },
            ),
        )
        .join('') +
      head.body('-.5 -.32, .1 -.34, .7 0, .1 .34, -.5 .32', darker(colour, 0.06), 0.1) +
      head.dot([0.3, -0.2], 0.075, '#23120e') +
      brush.line(
        [-2.5, -1.9, -1.3, -0.7].map(angle => arc(0.55, angle)),
        '#ffe2cc',
        0.05,
        0.5,
      )
    )
  }

/** 开背虾: opened along its back, garlic in the cut */
export const openedPrawn: Piece = brush => {
  const shell = '#e0603a'
  return (
    brush.part([0.86, 0], 0, 0.5).body('-.2 0, .3 -.55, .8 -.4, .5 0, .8 .4, .3 .55', shell, 0.1) +
    brush.body('-.94 0, -.7 -.22, -.3 -.4, .3 -.36, .86 -.12, .86 .12, .3 .36, -.3 .4, -.7 .22', shell, 0.1) +
    brush.patch('-.5 -.02, -.2 -.3, .26 -.26, .72 -.04, .72 .04, .26 .26, -.2 .3, -.5 .02', '#fbe9dc') +
    brush.patch('-.36 0, 0 -.1, .5 0, 0 .1', '#f3d58c') +
    [-0.2, 0, 0.2, 0.4]
      .map(x => brush.line(`${x} -.22, ${x + 0.05} 0, ${x} .22`, '#f0a584', 0.035, 0.8))
      .join('') +
    brush.dot([-0.7, -0.1], 0.05, '#23120e') +
    brush.line('-.92 -.02, -1.2 -.2, -1.36 -.1', shell, 0.04)
  )
}

/** 鱼片 */
export const fishSlice =
  (colour = '#f6ece0', line = '#dfc6b0'): Piece =>
  brush => {
    const bend = brush.chance.between(0.02, 0.14)
    return (
      brush.body(
        `-.7 -.08, -.3 ${-0.34 - bend}, .24 -.3, .7 -.18, .66 .14, .2 ${0.24 + bend}, -.4 .28`,
        colour,
        0.08,
        { side: mix(colour, '#b58a66', 0.45) },
      ) +
      [-0.34, -0.1, 0.14, 0.38]
        .map(x => brush.line(`${x} -.2, ${x + 0.1} 0, ${x} .17`, line, 0.035, 0.85))
        .join('')
    )
  }

/** 三文鱼, 鳕鱼: a thick piece of a side, with its white seams */
export const fillet =
  (colour: string, seam: string): Piece =>
  brush =>
    brush.body('-.8 -.34, .8 -.34, .84 .3, 0 .4, -.84 .3', colour, 0.2, { corners: 0.2 }) +
    [-0.52, -0.26, 0, 0.26, 0.52]
      .map(x => brush.line(`${x - 0.1} -.28, ${x + 0.08} 0, ${x - 0.1} .28`, seam, 0.05, 0.85))
      .join('')

/** 带鱼 and other pieces cut across the fish */
export const fishSteak =
  (skin: string): Piece =>
  brush =>
    brush.body('-.8 -.28, .7 -.34, .84 .26, -.68 .33', skin, 0.13, { corners: 0.14 }) +
    brush.line('-.7 .02, 0 -.03, .72 -.03', darker(skin, 0.28), 0.04, 0.7) +
    [-0.46, -0.2, 0.06, 0.32, 0.56]
      .map(x => brush.line(`${x} -.23, ${x + 0.06} .22`, darker(skin, 0.3), 0.035, 0.6))
      .join('') +
    brush.line('-.6 -.2, 0 -.24, .5 -.25', '#fff4e0', 0.06, 0.6)

/** A whole fish, 1 long and more; `belly` shows along its lower side. */
export const wholeFish =
  (back: string, belly: string): Piece =>
  brush => {
    const half = '-.98 -.03, -.78 -.17, -.4 -.28, .05 -.27, .45 -.15, .72 -.075'
    const tail = brush.part([0.74, 0])
    return (
      tail.body(
        '-.1 -.05, .16 -.2, .4 -.32, .32 -.06, .36 .08, .42 .3, .16 .18, -.1 .06',
        darker(back, 0.14),
        0.04,
      ) +
      [-0.12, 0, 0.12]
        .map(y => tail.line(`.04 ${y * 0.4}, .33 ${y * 1.7}`, darker(back, 0.4), 0.012, 0.6))
        .join('') +
      brush.body('-.2 -.24, .05 -.38, .36 -.26, .3 -.12', darker(back, 0.14), 0.03) +
      brush.body('-.1 .24, .06 .36, .2 .25', darker(back, 0.1), 0.03) +
      brush.body(mirrored(half), back, 0.07) +
      brush.patch('-.95 .03, -.4 .06, .2 .06, .68 .01, .42 .13, 0 .25, -.4 .25, -.78 .14', belly, 0.75) +
      [-0.3, -0.06, 0.18]
        .map(
          x =>
            brush.patch(`${x - 0.02} -.2, ${x + 0.1} 0, ${x + 0.05} .19, ${x} .02`, lighter(belly, 0.45)) +
            brush.line(`${x - 0.02} -.2, ${x + 0.1} 0, ${x + 0.05} .19`, darker(back, 0.42), 0.014, 0.7),
        )
        .join('') +
      brush.line('-.56 -.22, -.48 0, -.56 .2', darker(back, 0.4), 0.022, 0.8) +
      brush.dot([-0.76, -0.05], 0.052, '#f6efe0') +
      brush.dot([-0.76, -0.05], 0.03, '#20140f') +
      brush.line('-.96 .03, -.84 .04', darker(back, 0.45), 0.016)
    )
  }

/** Slimmer or fuller, and with its middle in the middle. */
export const stretched =
  (fish: Piece, height: number): Piece =>
  brush =>
    `<g transform="translate(0 ${Math.round(brush.y * (1 - height))}) scale(1 ${height})">${fish(brush.part([-0.09, 0]))}</g>`

/** 松鼠鱼: scored crosswise, so that its flesh stands up, and strewn with peas */
export const scoredFish =
  (back: string, belly: string): Piece =>
  brush =>
    wholeFish(back, belly)(brush) +
    [-0.44, -0.26, -0.08, 0.1, 0.28, 0.46]
      .map(
        x =>
          brush.line(`${x - 0.07} -.19, ${x + 0.13} .19`, darker(back, 0.4), 0.022, 0.8) +
          brush.line(`${x + 0.13} -.19, ${x - 0.07} .19`, darker(back, 0.4), 0.022, 0.8),
      )
      .join('') +
    strewn(ball('#93bf52'), 15, 0.42, 0.12)(brush)

/** As it comes from the market, no longer than other foods. */
export const smallFish: Piece = brush => wholeFish('#8f9aa0', '#eef0ea')(brush.part([-0.05, 0], -0.3, 0.92))

export const threeSauries: Piece = brush =>
  [-0.5, 0, 0.5].map(y => stretched(wholeFish('#7c8794', '#e6dccb'), 0.62)(brush.part([0, y]))).join('')

/** 花蛤, 蛤蜊: open, with what is inside */
export const clam =
  (shell = '#c9b08e'): Piece =>
  brush => {
    const half = (turn: number) => {
      const part = brush.part([0, 0], turn)
      const fan = '0 .04, -.34 -.12, -.46 -.44, -.2 -.66, .2 -.66, .46 -.44, .34 -.12'
      return part.body(fan, shell, 0.09) + part.part([0, -0.04], 0, 0.8).patch(fan, '#f4ebdd')
    }
    return half(0.95) + half(-0.75) + brush.part([0.06, -0.3], 0.2, 0.5).body(oval(1, 0.75), '#eba558', 0.12)
  }

/** 扇贝: on its half shell */
export const scallop: Piece = brush => {
  const fan = Array.from({ length: 13 }, (_, at): Point => {
    const angle = Math.PI * (0.86 + (at / 12) * 1.28)
    const reach = at % 2 ? 0.66 : 0.6
    return [Math.cos(angle) * reach, Math.sin(angle) * reach]
  })
  return (
    brush.body([...fan, [0.2, 0.46], [-0.2, 0.46]], '#d9a184', 0.08) +
    brush.patch(
      [...fan, [0.2, 0.46], [-0.2, 0.46]].map(([x = 0, y = 0]): Point => [x * 0.86, y * 0.86]),
      '#f8ecdf',
    ) +
    Array.from({ length: 6 }, () => brush.chance.around(0.3))
      .map(x =>
        brush.strand(
          `${x - 0.2} -.14, ${x * 0.4} ${brush.chance.around(0.2)}, ${x * 0.5 + 0.16} .2`,
          '#efe6cf',
          0.045,
        ),
      )
      .join('') +
    brush.part([0, -0.02], 0, 0.5).body(oval(1), '#fbf0d8', 0.14)
  )
}

/** 大闸蟹, 梭子蟹 */
export const crab =
  (colour = '#d5552a'): Piece =>
  brush => {
    const side = (flip: 1 | -1) => {
      const legs = [0.02, 0.16, 0.3, 0.42].map((y, at) =>
        brush.strand(
          `${flip * 0.4} ${y}, ${flip * (0.72 - at * 0.05)} ${y - 0.06 + at * 0.07}, ${flip * (0.88 - at * 0.08)} ${y + 0.1 + at * 0.1}`,
          darker(colour, 0.04),
          0.085,
        ),
      )
      const claw = brush.part([flip * 0.56, -0.42], flip * -0.5)
      return (
        legs.join('') +
        brush.strand(`${flip * 0.36} -.16, ${flip * 0.6} -.2, ${flip * 0.6} -.36`, colour, 0.13) +
        claw.body('-.17 .1, -.19 -.16, -.09 -.36, -.02 -.14, .05 -.36, .17 -.14, .14 .1', colour, 0.08)
      )
    }
    return (
      side(1) +
      side(-1) +
      brush.body('-.54 -.04, -.34 -.3, 0 -.34, .34 -.3, .54 -.04, .38 .28, 0 .38, -.38 .28', colour, 0.13) +
      brush.patch('-.3 -.1, 0 -.18, .3 -.1, .2 .06, -.2 .06', lighter(colour, 0.32), 0.55) +
      brush.line('-.2 .14, 0 .06, .2 .14', darker(colour, 0.35), 0.03, 0.7) +
      [-0.14, 0.14].map(x => brush.dot([x, -0.33], 0.04, '#20120e')).join('')
    )
  }

/** 银鱼, 河虾 and other small fry */
export const tinyFish: Piece = brush =>
  brush.strand(`-.5 0, 0 ${brush.chance.around(0.2)}, .5 0`, '#f3ece0', 0.12) +
  brush.dot([-0.44, 0], 0.04, '#2a1d18')

/** 螺蛳肉, 牡蛎: soft and dark at its edge */
export const mollusc =
  (colour: string, edge: string): Piece =>
  brush => {
    const { chance } = brush
    return (
      brush.body(oval(0.98, 0.74, { corners: 9, uneven: 0.12, chance }), edge, 0.1) +
      brush.patch(oval(0.74, 0.5, { corners: 9, uneven: 0.1, chance }), colour) +
      brush.line('-.2 -.08, 0 -.14, .16 -.1', '#fffaf0', 0.06, 0.7)
    )
  }
