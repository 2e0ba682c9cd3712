/*
 * Draws the vessels, seen from above, as SVG strings, and gives with each the numbers that tell
 * how much room it has. The round ones are built up from below: shadow, dark edge, lit rim, then
 * the hollow, each smaller circle hiding the middle of the one before. Those with a reach can have
 * food laid out on them, the others give only a brim. Nothing here clips to these numbers, so a
 * changed radius needs its brim and reach looked at too. The spoon is drawn with a brush instead,
 * at that brush's place and turn.
 */
import type { Reach } from './arrange'
import { type Brush, box, circle, oval, type Point, smooth } from './brush'
import type { Chance } from './chance'
import { darker, hollow, lighter, lit, mix } from './light'

/** What a dish is served in, seen from above around the point 0 0. */
export interface Vessel {
  /**
   * SVG without a wrapping element; what is put after it in the string lies on top.
   */
  drawing: string
  /** How far from the middle a liquid in it comes. */
  brim: number
}

/**
 * Food needs the two numbers of reach because a platter or a board is wider than it is high; the
 * brim is a single radius even there.
 */
export interface Plate extends Vessel {
  /** How far food may lie from the middle: to the sides, and up and down. */
  reach: Reach
}

/**
 * The stroke lies half inside and half outside r: a width of 8 at 384 covers 380 to 388.
 */
const ring = (r: number, colour: string, width: number, opacity = 1) =>
  `<circle r="${r}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${opacity}"/>`

/** A glint along the rim at its upper left, and a weaker one across. */
const glint = (r: number, width: number, strength = 0.75) => {
  // Angles are in radians and run clockwise from the right, as y points down, so negative ones lie
  // in the upper half. The arc flags ask for the short way round, clockwise: to must be larger
  // than from, by less than half a turn.
  const arc = (from: number, to: number) =>
    `M${Math.cos(from) * r} ${Math.sin(from) * r}A${r} ${r} 0 0 1 ${Math.cos(to) * r} ${Math.sin(to) * r}`
  return `<path d="${arc(-2.9, -1.75)}" fill="none" stroke="#fff" stroke-width="${width}" stroke-linecap="round" opacity="${strength}"/><path d="${arc(0.5, 1.1)}" fill="none" stroke="#fff" stroke-width="${width * 0.7}" stroke-linecap="round" opacity="${strength * 0.35}"/>`
}

/** The soft shadow of something round that stands on the table. */
const shadow = (r: number, height = 30) =>
  `<circle cx="${height * 0.6}" cy="${height}" r="${r * 1.07}" fill="url(#shadow)"/>`

/** What a potter does with a rim. */
const DECORS: ((r: number, inner: number, colour: string, chance: Chance) => string)[] = [
  () => '',
  (r, _, colour) => ring(r - 16, mix(colour, '#b5653c', 0.6), 7, 0.8),
  (r, inner) => ring(r - 15, '#3d5f8a', 6, 0.85) + ring(inner + 14, '#3d5f8a', 3, 0.7),
  (r, inner, colour, chance) =>
    Array.from({ length: 46 }, () => {
      // Specks keep to the rim: on a plate with r 424 and inner 344 their centres lie between 350
      // and 416.
      const [angle, reach] = [chance() * 6.283, chance.between(inner + 6, r - 8)]
      return `<circle cx="${Math.round(Math.cos(angle) * reach)}" cy="${Math.round(Math.sin(angle) * reach)}" r="${chance.between(1.6, 4.2).toFixed(1)}" fill="${darker(colour, 0.5)}" opacity=".5"/>`
    }).join(''),
  (r, inner, colour) =>
    Array.from({ length: 36 }, (_, at) => {
      // One groove every 10 degrees, on a plate from 362 out to 410.
      const angle = (at / 36) * Math.PI * 2
      const point = (reach: number) =>
        `${Math.round(Math.cos(angle) * reach)} ${Math.round(Math.sin(angle) * reach)}`
      return `<path d="M${point(inner + 18)}L${point(r - 14)}" stroke="${darker(colour, 0.2)}" stroke-width="5" stroke-linecap="round" opacity=".4"/>`
    }).join(''),
]

/**
 * The decor goes on before the two inner circles, which cover everything within inner + 6, or 350;
 * a pattern has to stay outside that to be seen whole. How many numbers are taken from the chance
 * depends on the decor picked, as only the specks draw more.
 */
export const plate = (colour: string, chance: Chance): Plate => {
  const [r, inner] = [424, 344]
  return {
    drawing:
      shadow(r) +
      circle(r, darker(colour, 0.26)) +
      circle(r - 5, lit(colour)) +
      chance.pick(DECORS)(r, inner, colour, chance) +
      circle(inner + 6, hollow(darker(colour, 0.06))) +
      circle(inner - 6, lit(lighter(colour, 0.06))) +
      glint(r - 12, 7),
    reach: [300, 300],
    brim: inner - 30,
  }
}

/** For a whole fish and other long things. */
export const platter = (colour: string): Plate => {
  // Grows both half axes by the same amount, so the rim is equally wide all round. At -88 the
  // floor measures 352 by 234, and the pool that heaped draws at brim - 20, or 220, fits its
  // height.
  const ellipse = (grow: number, fill: string) =>
    `<ellipse rx="${440 + grow}" ry="${322 + grow}" fill="${fill}"/>`
  return {
    drawing:
      `<ellipse cx="18" cy="30" rx="470" ry="348" fill="url(#shadow)"/>` +
      ellipse(0, darker(colour, 0.26)) +
      ellipse(-5, lit(colour)) +
      ellipse(-76, hollow(darker(colour, 0.06))) +
      ellipse(-88, lit(lighter(colour, 0.06))),
    reach: [330, 196],
    brim: 240,
  }
}

/**
 * The coloured band takes a second draw for its colour, but only when the first falls below 0.5.
 * At 384 it sits between the hollow at 366 and the edge at 404. The brim of 330 leaves a strip of
 * the inner wall in view above a filling.
 */
export const bowl = (colour: string, chance: Chance): Vessel => {
  const [r, inner] = [404, 366]
  return {
    drawing:
      shadow(r, 42) +
      circle(r, darker(colour, 0.3)) +
      circle(r - 5, lit(colour)) +
      (chance() < 0.5
        ? ring(r - 20, mix(colour, chance.pick(['#3d5f8a', '#b5653c', '#7c8a5c']), 0.7), 8, 0.8)
        : '') +
      circle(inner, hollow(darker(colour, 0.14))) +
      glint(r - 14, 8),
    brim: 330,
  }
}

/** 砂锅, with its two ears. */
export const clayPot = (colour: string): Vessel => {
  // Flip mirrors the ear to the left side. Its ends at 372 and 78 are 380 from the middle, so the
  // pot's circle of 396, drawn afterwards, hides where it is joined on.
  const ear = (flip: 1 | -1) =>
    `<path d="M${flip * 372} -78q${flip * 84} -6 ${flip * 84} 78t${flip * -84} 78z" fill="${lit(colour)}" stroke="${darker(colour, 0.4)}" stroke-width="7"/>`
  return {
    drawing:
      shadow(400, 46) +
      ear(1) +
      ear(-1) +
      circle(396, darker(colour, 0.4)) +
      circle(390, lit(colour)) +
      circle(358, hollow(mix(colour, '#e6cfa8', 0.45))) +
      glint(376, 9, 0.45),
    brim: 326,
  }
}

/** 铁锅, 干锅 */
export const pan = (colour: string): Plate => ({
  drawing:
    shadow(402, 40) +
    `<path d="M330 250L560 470" stroke="${darker(colour, 0.3)}" stroke-width="82" stroke-linecap="round"/><path d="M330 246L556 462" stroke="${lighter(colour, 0.12)}" stroke-width="62" stroke-linecap="round"/>` +
    circle(400, darker(colour, 0.4)) +
    circle(394, lit(lighter(colour, 0.16))) +
    circle(362, hollow(colour)) +
    circle(322, lit(lighter(colour, 0.05))) +
    glint(378, 6, 0.4),
  reach: [272, 272],
  brim: 336,
})

/** 蒸笼 */
export const steamer = (): Plate => {
  const slats = Array.from({ length: 15 }, (_, at) => {
    // Fifteen slats, 46 apart, from -322 to 322. Each is cut to the chord of a circle of 340, just
    // inside the floor of 344: the middle one reaches 340 up and down, the outermost 109. The
    // floor of zero keeps the root from failing should a slat ever lie outside that circle.
    const x = (at - 7) * 46
    const half = Math.sqrt(Math.max(0, 340 ** 2 - x ** 2))
    return `<path d="M${x} ${-half.toFixed(0)}V${half.toFixed(0)}" stroke="#b98d4c" stroke-width="7" opacity=".6"/>`
  })
  return {
    drawing:
      shadow(412, 44) +
      circle(410, '#8f6230') +
      circle(404, lit('#d9ab66')) +
      ring(386, '#a97a3e', 5, 0.8) +
      circle(358, hollow('#b98a4a')) +
      circle(344, lit('#e8cb94')) +
      slats.join('') +
      glint(394, 7, 0.5),
    reach: [270, 270],
    brim: 330,
  }
}

/** 砧板, 木托盘 */
export const board = (colour: string): Plate => {
  // Grows the board on all sides and rounds its corners by as much: 22 gives 924 by 704 with a
  // radius of 76. The larger, fainter shapes go underneath as a shadow that softens outwards.
  const shape = (grow: number) =>
    `x="${-440 - grow}" y="${-330 - grow}" width="${880 + grow * 2}" height="${660 + grow * 2}" rx="${54 + grow}"`
  const grainLines = [-250, -150, -64, 40, 130, 236].map(
    (y, at) =>
      `<path d="M-420 ${y}C-180 ${y + (at % 2 ? 24 : -18)} 120 ${y + (at % 2 ? -20 : 22)} 420 ${y + 6}" stroke="${darker(colour, 0.22)}" stroke-width="4" fill="none" opacity=".4"/>`,
  )
  return {
    drawing: `<rect ${shape(22)} transform="translate(16 28)" fill="#2e120c" opacity=".13"/><rect ${shape(6)} transform="translate(9 18)" fill="#2e120c" opacity=".2"/><rect ${shape(0)} transform="translate(4 12)" fill="${darker(colour, 0.34)}"/><rect ${shape(0)} fill="${lit(colour)}"/>${grainLines.join('')}`,
    reach: [350, 236],
    brim: 240,
  }
}

/** 纸, 布: what lies under buns and biscuits */
export const paper = (colour: string, chance: Chance): Plate => {
  // Each corner is shifted by its own draws, so the sheet is not quite square. This is done once,
  // and the shadow uses the same path, so the two match.
  const sheet = box(850, 730).map(([x, y]): Point => [x + chance.around(18), y + chance.around(18)])
  const path = `M${sheet.map(point => point.map(Math.round).join(' ')).join('L')}Z`
  return {
    drawing: `<path d="${path}" transform="translate(8 14)" fill="#2e120c" opacity=".18"/><path d="${path}" fill="${lit(colour)}"/>`,
    reach: [340, 270],
    brim: 260,
  }
}

/** 烤盘 */
export const tin = (): Plate => ({
  drawing:
    shadow(392, 36) + circle(390, '#6d6a66') + circle(384, lit('#b8b4ad')) + circle(360, hollow('#7f7b76')),
  reach: [300, 300],
  brim: 346,
})

/** 玻璃杯 */
export const glass = (): Vessel => ({
  drawing:
    shadow(342, 60) +
    circle(342, '#ffffff', 'opacity=".55"') +
    ring(338, '#ffffff', 9, 0.95) +
    ring(329, '#9fb0b0', 3, 0.6) +
    circle(316, hollow('#dfe6e2')),
  brim: 306,
})

/** 杯子 and its saucer */
export const cup = (colour: string): Vessel => ({
  drawing:
    shadow(362, 26) +
    circle(360, darker(colour, 0.24)) +
    circle(355, lit(colour)) +
    circle(296, hollow(darker(colour, 0.07))) +
    `<circle cx="16" cy="26" r="284" fill="url(#shadow)"/><path d="M-218 90C-390 60 -396 226 -234 196" fill="none" stroke="${darker(colour, 0.3)}" stroke-width="48"/><path d="M-218 84C-386 54 -390 216 -234 188" fill="none" stroke="${lighter(colour, 0.08)}" stroke-width="34"/>` +
    circle(268, darker(colour, 0.26)) +
    circle(264, lit(lighter(colour, 0.1))) +
    circle(244, hollow(darker(colour, 0.14))) +
    glint(254, 7),
  brim: 232,
})

/** 小碟 */
export const sauceDish = (colour: string): Vessel => ({
  drawing:
    shadow(318, 30) +
    circle(316, darker(colour, 0.28)) +
    circle(311, lit(colour)) +
    circle(276, hollow(darker(colour, 0.12))) +
    glint(300, 7),
  brim: 252,
})

/** 宝宝碗: some have ears */
export const babyBowl = (colour: string, chance: Chance): Vessel => {
  // Drawn upright above the bowl, then turned about its middle: negative to the left, positive to
  // the right. A long of 34 raises the tip from 418 to 469, while the lower end stays within the
  // bowl's 350 and is hidden by it.
  const ear = (turn: number, long: number) =>
    `<g transform="rotate(${turn})"><ellipse cy="${-330 - long / 2}" rx="88" ry="${88 + long}" fill="${darker(colour, 0.2)}"/><ellipse cy="${-334 - long / 2}" rx="82" ry="${82 + long}" fill="${lit(colour)}"/><ellipse cy="${-336 - long / 2}" rx="44" ry="${44 + long}" fill="${lighter(colour, 0.4)}"/></g>`
  // Twelve circles with centres at 276 and a radius of 88 reach out to 364, so only low bulges of
  // 14 show around the bowl.
  const petals = Array.from({ length: 12 }, (_, at) => {
    const angle = (at / 12) * Math.PI * 2
    return `<circle cx="${Math.round(Math.cos(angle) * 276)}" cy="${Math.round(Math.sin(angle) * 276)}" r="88" fill="${lit(colour)}"/>`
  })
  // A bear's ears, a rabbit's, a flower's rim, nothing.
  const shape = chance.pick([ear(-42, 0) + ear(42, 0), ear(-22, 34) + ear(22, 34), petals.join(''), ''])
  // The shape comes after the shadow and before the bowl, which has to cover its inner part.
  return {
    drawing:
      shadow(352, 34) +
      shape +
      circle(350, darker(colour, 0.24)) +
      circle(345, lit(colour)) +
      circle(304, hollow(darker(colour, 0.1))) +
      glint(328, 8),
    brim: 282,
  }
}

/** 勺子 beside or in the dish; it points to its bowl. */
export const spoon = (colour: string) => (brush: Brush) =>
  brush.body(
    [
      [0.9, -0.07],
      [4.2, -0.1],
      [4.4, 0],
      [4.2, 0.1],
      [0.9, 0.07],
    ],
    colour,
    0.1,
  ) +
  brush.body(oval(2, 1.24, { corners: 10 }), colour, 0.12) +
  `<path d="${smooth(oval(1.6, 0.9).map(([x, y]): Point => [brush.x + (x * Math.cos(brush.turn) - y * Math.sin(brush.turn)) * brush.size, brush.y + (x * Math.sin(brush.turn) + y * Math.cos(brush.turn)) * brush.size]))}" fill="${hollow(darker(colour, 0.08))}"/>`
