/*
 * Turns a dish into one string of SVG: the vessel, then its surface, then the pieces, each joined
 * later and so painted over what came before. Servings made through `bowl` get a softened dish for
 * a baby, and the uncut one beside it for those that take their colour from it. The vessel usually
 * comes first, as its `brim` sets the radii that follow. `dish.chance` is one seeded state that
 * moves on with each call, so adding or reordering calls changes what falls later in the same
 * picture.
 */
import { BITE, heap } from './arrange'
import { holdBrush } from './brush'
import type { Dish } from './dish'
import type { Piece } from './foods/cuts'
import { eggPetals } from './foods/eggsAndTofu'
import { mix } from './light'
import {
  type Choice,
  choose,
  drawAt,
  garnished,
  mainColour,
  mixed,
  moved,
  pickApart,
  type Serve,
  sauceOf,
} from './serving'
import { blended, isForBaby, softened } from './softened'
import * as surfaces from './surfaces'
import * as vessels from './vessels'

/**
 * The baby's bowl is tested first, so a baby's 煲 still comes in it. 炖 asks for a clay pot except
 * in 炖蛋, which stays in a bowl. The pot takes neither the filling nor `chance`.
 */
export const bowlFor = (dish: Dish, filling: string): vessels.Vessel =>
  isForBaby(dish)
    ? vessels.babyBowl(pickApart(dish, filling), dish.chance)
    : /锅|煲|腌笃鲜|炖(?!蛋)/.test(dish.name)
      ? vessels.clayPot('#74503c')
      : vessels.bowl(pickApart(dish, filling), dish.chance)

/** `serve` also gets the uncut dish: babies eat theirs in bits. */
export const bowl =
  (serve: (dish: Dish, uncut: Dish) => string): Serve =>
  dish =>
    serve(isForBaby(dish) ? softened(dish) : dish, dish)

export const within = (radius: number) => [radius, radius] as const

/**
 * A name can fit several rows, as 酸辣汤 fits its own and the one with 辣, so a row can't be moved
 * without looking at those it overlaps.
 */
const BROTHS: Choice<string> = [
  [/小鸡炖/, '#87502a'],
  [/酸辣汤/, '#b9783e'],
  [/粉条|土豆炖排骨/, '#a9683a'],
  [/酸菜|雪菜/, '#e0d08a'],
  [/番茄|罗宋/, '#e0743e'],
  [/酸汤|红油|麻辣|辣|水煮/, '#cf4f22'],
  [/南瓜/, '#eea23a'],
  [/红豆/, '#9a4a3e'],
  [/花生|带鱼/, '#f3e6cb'],
  [/乌鸡|鸽/, '#e6c27a'],
  [/红糖|桂圆|红枣|姜糖/, '#b5602c'],
  [/味噌|牛尾/, '#d9ab6a'],
  [/杨枝/, '#fac352'],
  [/椰/, '#fbf3dc'],
  [/鲫鱼|奶|鱼头|豆腐|猪蹄|排骨|羊/, '#f3e6cb'],
  [/菌|菇|老鸭/, '#dcae62'],
]

/**
 * These are matched against the source text of a food's own pattern, not against the dish's name:
 * changing the words of a food can turn its petals on or off.
 */
const PETALS: Choice<Piece | undefined> = [
  [/蛋清/, eggPetals(['#fffcf2', '#fbf5e4', '#f6eed8'])],
  [/炒蛋/, eggPetals()],
]

/** An egg that is stirred into a soup comes out in petals. */
const withEggPetals = (dish: Dish): Dish => ({
  ...dish,
  portions: dish.portions.map(portion => {
    const piece = choose(PETALS, portion.food.words.source, undefined)
    return piece ? { ...portion, piece, size: 1.1 } : portion
  }),
})

/** 汤: half of it has sunk */
export const soup = bowl(plain => {
  // Two layers give the depth: the lower pieces are drawn, veiled by `sunken`, and the upper ones
  // follow unveiled. With a brim of 300 the lower ones get a radius of 216, the upper ones 165 and
  // the garnish 240.
  const dish = withEggPetals(plain)
  const { chance } = dish
  const colour = choose(BROTHS, dish.name, '#ecd08c')
  const { drawing, brim } = bowlFor(dish, colour)
  return (
    drawing +
    surfaces.broth(chance, brim, colour) +
    mixed(dish, within(brim * 0.72), { fill: 0.42 }) +
    surfaces.sunken(brim, colour, 0.42) +
    mixed(dish, within(brim * 0.55), { fill: 0.58 }) +
    garnished(dish, within(brim * 0.8), 0.8)
  )
})

/** 浓汤: smooth, with a thread of cream */
export const creamSoup = bowl((dish, uncut) => {
  const colour = mix(mainColour(uncut), '#fbf0d8', 0.25)
  const { drawing, brim } = bowlFor(dish, colour)
  return (
    drawing +
    surfaces.puree(dish.chance, brim, colour) +
    mixed(dish, within(brim * 0.34), { fill: 0.5, size: 0.7 }) +
    garnished(dish, within(brim * 0.6), 0.5)
  )
})

/** Something in a soup that counts more than all else in it: 馄饨, 汤圆, a fish */
export const afloat = (piece: Piece, count: number, size: number) =>
  bowl(dish => {
    const { chance } = dish
    const colour = choose(BROTHS, dish.name, '#ecd08c')
    const { drawing, brim } = bowlFor(dish, colour)
    // Half a piece's length is kept back so that one lying at the edge doesn't stick out over the
    // rim. With a brim of 300 and pieces 120 long, 258 - 60 leaves 198; pieces 600 long would give
    // -42, hence the floor of 0.
    const reach = Math.max(0, brim * 0.86 - BITE * size * 0.5)
    const places =
      count === 1
        ? [{ x: 0, y: 0, turn: -0.5, size: BITE * size }]
        : heap(chance, count, within(reach), BITE * size)
    // A single piece may be the fish itself, so fish is taken out of the pieces around it and
    // isn't shown twice. This happens before the cut to three, which leaves its place to another
    // food. `dish` itself stays whole for the garnish.
    const few = {
      ...dish,
      portions: withEggPetals(dish)
        .portions.filter(({ food }) => count > 1 || !food.words.test('鱼'))
        .slice(0, 3),
    }
    return (
      drawing +
      surfaces.broth(chance, brim, colour) +
      mixed(few, within(brim * 0.76), { fill: 0.34, size: 0.8 }) +
      surfaces.sunken(brim, colour, 0.4) +
      drawAt(dish, piece, places) +
      garnished(dish, within(brim * 0.8), 0.8)
    )
  })

const PORRIDGES: Choice<string> = [
  [/紫薯|黑米/, '#9d7fa6'],
  [/红豆|腊八/, '#bd8872'],
  [/小米|玉米|南瓜/, '#f0cd72'],
  [/牛奶|燕麦/, '#f1e4c8'],
  [/绿豆/, '#cfd0a0'],
  [/豌豆|毛豆/, '#dfe6b0'],
  [/番茄/, '#f0c29a'],
]

/**
 * Sunk and veiled in two layers like a soup, but the lower pieces are also a little smaller than
 * the upper ones, 0.86 against 0.92.
 */
export const porridge = bowl(dish => {
  const { chance } = dish
  const colour = choose(PORRIDGES, dish.name, '#f8f0de')
  const { drawing, brim } = bowlFor(dish, colour)
  return (
    drawing +
    surfaces.porridge(chance, brim, colour) +
    mixed(dish, within(brim * 0.74), { fill: 0.3, size: 0.86 }) +
    surfaces.sunken(brim, colour, 0.3) +
    mixed(dish, within(brim * 0.5), { fill: 0.46, size: 0.92 }) +
    garnished(dish, within(brim * 0.7), 0.7)
  )
})

/** 泥, 糊: drawn into a swirl, in the colour of all that is in it */
export const pureed = bowl((dish, uncut) => {
  // The colour comes from `uncut`, since for a baby `dish` is already the softened one. The spoon
  // is prepared here but drawn last, so that it lies over the food; its turn falls within 0.5 of
  // -1.57, about a quarter turn.
  const { chance, name } = dish
  const colour = blended(uncut)
  const { drawing, brim } = bowlFor(dish, colour)
  const spoon = vessels.spoon(pickApart(dish, colour))
  return (
    drawing +
    surfaces.puree(chance, brim, colour, /肉|鱼|肝|虾|糊|燕麦/.test(name) ? 60 : 0) +
    mixed(dish, within(brim * 0.4), { fill: 0.5, size: 0.8 }) +
    spoon(holdBrush({ x: 60, y: -200, turn: -1.57 + chance.around(0.5), size: 66 }, chance))
  )
})

/** 蒸蛋, 布丁: set, with a little on top */
export const custard = (colour = '#f8d873') =>
  bowl(dish => {
    const { drawing, brim } = bowlFor(dish, colour)
    const gravy = sauceOf(dish)
    // Egg is what the custard is made of, so it isn't laid on top as well. A food goes as soon as
    // 蛋 stands anywhere in its pattern; if none is left, `mixed` is skipped.
    const portions = dish.portions.filter(({ food }) => !/蛋/.test(food.words.source))
    return (
      drawing +
      surfaces.custard(brim, colour) +
      (gravy ? surfaces.sauce(dish.chance, brim * 0.66, gravy) : '') +
      (portions.length ? mixed({ ...dish, portions }, within(brim * 0.5), { fill: 0.5, size: 0.86 }) : '') +
      garnished(dish, within(brim * 0.6), 0.5)
    )
  })

/** 燕麦杯, 木糠杯: in layers, of which the uppermost is seen */
export const glassful: Serve = dish => {
  // This isn't wrapped in `bowl`, so a baby's dish is neither softened nor moved out of the glass.
  // 木糠 shows nothing but crumbs on top, while 燕麦 has its other foods lying on them.
  const { chance, portions } = dish
  const { drawing, brim } = vessels.glass()
  const crumbly = /木糠|燕麦/.test(dish.name)
  return (
    drawing +
    surfaces.custard(brim, '#fbf2e0') +
    (crumbly ? surfaces.rice(chance, brim * 0.8, '#d9a863') : '') +
    (portions.length && !/木糠/.test(dish.name)
      ? mixed(dish, within(brim * 0.6), { fill: 0.7, size: 0.9 })
      : '')
  )
}

/** 炒饭, 焖饭: what is in it lies among the grains */
export const friedRice = bowl(dish => {
  const colour = sauceOf(dish) ? '#e8c893' : '#f8e8c2'
  const vessel =
    isForBaby(dish) || /煲/.test(dish.name)
      ? bowlFor(dish, colour)
      : vessels.plate(pickApart(dish, colour), dish.chance)
  // At least 12 units inside the brim stay free of rice, and a wide plate is capped: a brim of 250
  // gives 238, one of 320 gives 296 and not 308.
  const radius = Math.min(vessel.brim - 12, 296)
  return (
    vessel.drawing +
    surfaces.rice(dish.chance, radius, colour) +
    mixed(dish, within(radius * 0.84), { fill: dish.portions.length > 1 ? 0.4 : 0.2, size: 0.64 }) +
    garnished(dish, within(radius))
  )
})

/** 泡饭: an island in its tea */
export const riceInBroth = bowl(dish => {
  const { chance } = dish
  const colour = '#d9bf72'
  const { drawing, brim } = bowlFor(dish, colour)
  return (
    drawing +
    surfaces.broth(chance, brim, colour) +
    surfaces.rice(chance, brim * 0.66) +
    mixed(dish, within(brim * 0.34), { fill: 0.7, size: 0.8 }) +
    garnished(dish, within(brim * 0.6))
  )
})

/** 盖饭: beside its rice */
export const withRice = bowl(dish => {
  const { chance, name } = dish
  const white = '#fcf7ea'
  const deep = isForBaby(dish) || /煲/.test(name)
  const vessel = deep ? bowlFor(dish, white) : vessels.plate(pickApart(dish, white), chance)
  const radius = Math.min(vessel.brim - 12, 300)
  // The topping is built before the rice is drawn, so it takes its chances first although it is
  // painted later. Its shift keeps it about on the rice: at a radius of 300 it moves 78 right and
  // 60 down, some 98 in all, and with the sauce's 198 that comes to 296.
  const topping =
    surfaces.sauce(chance, radius * 0.66, sauceOf(dish) ?? '#a9622e') +
    mixed(dish, within(radius * 0.56), { size: 0.9 })
  return (
    vessel.drawing +
    surfaces.rice(chance, radius, white) +
    moved(radius * 0.26, radius * 0.2, topping) +
    garnished(dish, within(radius * 0.8), 0.7)
  )
})

/**
 * Each row gives a colour and a strand's width. 炒米粉 fits both the second row and the third, so
 * here too their order counts.
 */
const NOODLES: Choice<[colour: string, width: number]> = [
  [/蚂蚁上树/, ['#c48d54', 9]],
  [/米线|米粉/, ['#faf4e6', 15]],
  [/炸酱|热干|葱油|炒|酱|焖/, ['#e3b365', 15]],
]

export const noodles = (kind: 'soup' | 'dry') =>
  bowl(dish => {
    const { chance, name } = dish
    const [colour, width] = choose(NOODLES, name, ['#f3d58c', 15])
    const dry = kind === 'dry'
    const vessel = dry ? vessels.plate(pickApart(dish, colour), chance) : bowlFor(dish, colour)
    // On a plate the nest has a fixed size; in a bowl it leaves a ring of broth, 252 of a brim of
    // 300. Paste, pieces and garnish are measured from the nest and so follow either case.
    const nest = dry ? 288 : vessel.brim * 0.84
    const paste = /炸酱|热干|肉酱/.test(name) ? surfaces.sauce(chance, nest * 0.42, '#6d3418') : ''
    return (
      vessel.drawing +
      (dry ? '' : surfaces.broth(chance, vessel.brim, choose(BROTHS, dish.name, '#e9c27a'))) +
      surfaces.noodles(chance, nest, colour, width) +
      moved(nest * -0.1, nest * -0.1, paste + mixed(dish, within(nest * 0.54), { size: 0.95, fill: 0.85 })) +
      garnished(dish, within(nest * 0.8), 0.8)
    )
  })

/** 大盘鸡: on wide noodles, which soak up its sauce */
export const onBeltNoodles: Serve = dish => {
  // The radii are fixed and don't follow the plate's brim, so they must be changed together: 308
  // of sauce shows 24 around the noodles' 284, and the upper sauce of 206 leaves 78 of bare
  // noodles around the meat.
  const { chance } = dish
  const { drawing } = vessels.plate(pickApart(dish, '#a8481e'), chance)
  return (
    drawing +
    surfaces.sauce(chance, 308, '#a8481e') +
    surfaces.beltNoodles(chance, 284, '#f0cf94') +
    surfaces.sauce(chance, 206, '#a8481e') +
    mixed(dish, within(206), { fill: 1.15, size: 0.86 }) +
    garnished(dish, within(220))
  )
}
