/*
 * Holds the tables that lead from an ingredient's name to its drawing. A row of FOODS is found by
 * its expression, one of its Draws turns a colour into a Piece, and that Piece takes a brush when
 * it is drawn. CUTS supplies the looks that a row leaves out, while GARNISHES holds finished
 * Pieces with no cuts or colour to choose. Row order carries meaning, and where order can't settle
 * a clash a lookahead or lookbehind does: 花生(?!酱) lets 花生酱 go on to the row after it.
 */
import { lighter, mix } from '../light'
import { ball, chunk, crumbs, cube, disc, type Piece, shred, stick } from './cuts'
import { bowtie, doughDrop, dumpling, riceCakeSlice, wonton } from './dough'
import * as eggs from './eggsAndTofu'
import * as fruit from './fruit'
import * as garnish from './garnish'
import * as meat from './meat'
import * as nuts from './mushroomsAndNuts'
import * as raw from './raw'
import * as sea from './seafood'
import * as greens from './vegetables'
import { strewn } from './whole'
import { beltfish, smallFish } from './wholeFish'

// Which words in a recipe's list call for which drawing: by looks, not by what is the same food in the shop.

/** 斩: chopped through the bone; 炸: in batter, however it is cut */
export type Cut = '丝' | '条' | '片' | '丁' | '块' | '斩' | '末' | '炸'

/** Draws a piece in this colour: what has been fried or stewed takes on another. */
type Draw = (colour: string) => Piece

/**
 * One row of the table. Everything but raw is filled in by food(), so readers need no defaults of
 * their own. The expressions carry no g flag, which matters because a global one remembers its
 * last position and could miss on the next test.
 */
export interface Food {
  /** What recipes call it. */
  words: RegExp
  /** Cooked plainly, and as a purée. */
  colour: string
  /** As it comes when no cut is told. */
  plain: Draw
  /**
   * Only the cuts with a look of their own, so a lookup here may give undefined. CUTS, being a
   * full Record, has an entry for every cut to fall back on.
   */
  cuts: Partial<Record<Cut, Draw>>
  /** Of the plain piece, beside that of a bite. */
  size: number
  /** Long and thin: it takes more of them to cover a plate. */
  thin: boolean
  /** Takes the colour of the sauce it is cooked in. */
  browns: boolean
  /** Firm enough for any cut. */
  solid: boolean
  /** As it comes into the kitchen. */
  raw?: Piece
}

/**
 * Cuts and options share one flat object, which keeps the rows short. A new option must be named
 * here and also taken out in food(); if it is forgotten there it slips into cuts without a type
 * error.
 */
type More = Partial<Record<Cut, Draw>> & Partial<Pick<Food, 'size' | 'thin' | 'browns' | 'solid' | 'raw'>>

/**
 * Builds a complete row from what differs from the usual. A row given only { size: 0.42 } gets
 * that size, three false flags, an empty cuts and no raw.
 */
const food = (words: RegExp, colour: string, plain: Draw, more: More = {}): Food => {
  // The options are taken out by name and the rest, the cuts, stay together. This is also what
  // separates browns from the drawings when a row spreads meatCuts into its options.
  const { size = 1, thin = false, browns = false, solid = false, raw, ...cuts } = more
  // The raw key is present even when its value is undefined, so test the value and not whether the
  // key exists.
  return { words, colour, plain, cuts, size, thin, browns, solid, raw }
}

/**
 * solid comes after the spread, so a row can't switch it off. Spreading a missing more is allowed
 * and adds nothing. In sliced, below, 片 stands before the spread instead, so there a row may still
 * give its own slice.
 */
const root: typeof food = (words, colour, plain, more) => food(words, colour, plain, { ...more, solid: true })

/** A root that comes in slices of its own look. */
const sliced: typeof food = (words, colour, plain, more) => root(words, colour, plain, { 片: plain, ...more })

/**
 * Makes a Draw of a piece whose colours are fixed: the colour handed in is ignored. The piece is
 * built once, when the table is, and shared by every later call, so any variety has to come from
 * the brush. The row's own colour still counts for the cuts that do use it.
 */
const always =
  (piece: Piece): Draw =>
  () =>
    piece

/** How each cut looks that a food doesn't draw in a way of its own, and how large its pieces are. */
export const CUTS: Record<Cut, { draw: Draw; size: number; thin?: boolean }> = {
  丝: { draw: colour => shred(colour), size: 0.9, thin: true },
  条: { draw: colour => stick(colour), size: 0.95 },
  片: { draw: colour => disc(colour, lighter(colour, 0.18)), size: 1 },
  丁: { draw: colour => cube(colour), size: 0.62 },
  块: { draw: colour => chunk(colour), size: 1 },
  斩: { draw: meat.choppedBird, size: 1.1 },
  末: { draw: colour => crumbs(colour), size: 0.95 },
  炸: { draw: colour => meat.battered(colour), size: 0.9 },
}

/**
 * Ignores the row's colour, since rind, flesh and holes each have their own. The 藕 row uses it for
 * 块 as well as 片, so that a thick piece shows its holes too.
 */
const lotusSlice: Draw = () => disc('#c9a778', '#f6ecd6', greens.lotusHoles('#a9885a'))

/**
 * Shared by the beef, lamb, chicken, duck and pork rows, which spread it first and then add or
 * replace cuts. It has no 块, 条 or 斩; the chicken row adds 块 and 斩 itself. browns is carried along,
 * so spreading this also makes the meat take on its sauce.
 */
const meatCuts = {
  // CUTS leaves shred its default here. Meat gets 0.17, between the 0.09 of 姜丝 and the 0.2 of 海带.
  丝: (colour: string) => shred(colour, 0.17),
  片: meat.friedSlice,
  // Diced meat keeps the look of a meat chunk instead of the plain cube from CUTS.
  丁: (colour: string) => meat.meatChunk(colour),
  // 牛肉末 meets the beef row before the 肉末 row, so its crumbs are drawn from here, at 0.26 and not
  // at that row's 0.24.
  末: (colour: string) => crumbs(colour, 0.26),
  炸: (colour: string) => meat.battered(colour),
  browns: true,
}

/** In this order: a word that another holds, such as 鸡 and 鸡蛋, comes after it. */
export const FOODS: Food[] = [
  // Words that hold another's
  food(/牛油果/, '#b9c96a', () => fruit.fruitWedge('#4f7030', '#dbe08e'), {
    // The wedge has fixed colours, but the cube takes the row's. This row has to stay above the
    // beef one, whose expression ends in a bare 牛 and would match 牛油果 as well.
    丁: colour => cube(colour),
    raw: fruit.avocadoHalf,
  }),
  food(/榛蘑|炖蘑菇/, '#8a5a34', () => nuts.slimMushroom('#7a4a28', '#b98a5a'), { thin: true }),
  food(/黄花菜/, '#d9a83a', colour => shred(colour, 0.13), { thin: true }),
  food(/面片/, '#f7ead0', riceCakeSlice),
  food(/螺丝椒|线椒|杭椒|尖椒|二荆条/, '#5a9a34', colour => greens.pod(colour, 0.26), {
    size: 1.1,
    thin: true,
  }),
  food(/蟹肉|蟹棒|蟹柳/, '#f4a884', colour => crumbs(colour, 0.34)),
  food(/蛋清|蛋白/, '#fbf6ea', always(eggs.eggWhite)),
  food(/盐水毛豆|带壳毛豆/, '#7fae45', greens.peaPod),
  food(/玉米粒|松仁玉米|玉米渣|玉米碴|玉米汁/, '#f5c836', always(greens.kernels)),

  // Eggs and tofu
  food(/鹌鹑蛋/, '#f3ead6', () => eggs.wholeEgg('#f6eedd', '#b59a74'), { size: 0.72 }),
  food(/咸蛋黄/, '#e88a2c', always(eggs.saltedYolk), { size: 0.8 }),
  food(/皮蛋/, '#5d5a46', always(eggs.centuryEgg), { size: 0.9 }),
  food(/荷包蛋|煎蛋/, '#f6c63f', always(eggs.friedEgg), { size: 1.5 }),
  food(/蛋花/, '#f8d666', () => eggs.eggPetals(), { size: 1.1 }),
  food(/水煮蛋|熟鸡蛋/, '#f8d05a', always(eggs.eggHalf)),
  food(/蛋黄/, '#f4c23c', colour => crumbs(colour, 0.26), { raw: eggs.eggHalf }),
  food(/鸡蛋|蛋液|炒蛋|滑蛋|蛋/, '#f7cf56', always(eggs.scrambled), {
    raw: eggs.eggHalf,
  }),
  food(/冻豆腐/, '#efdfb6', always(eggs.frozenTofu)),
  food(/油豆腐|豆泡|豆腐泡|烤麸|脆皮豆腐|煎豆腐/, '#dc9c46', eggs.friedTofu),
  root(/香干|豆干|豆腐干/, '#c99a5c', colour => stick(colour), {
    // Cubes, because the slice in CUTS is a disc and pressed tofu is not round. The row stands
    // before 豆腐, which 豆腐干 contains.
    片: colour => cube(colour),
    丁: colour => cube(colour),
  }),
  food(/腐竹|豆皮|千张|豆腐皮/, '#eccb80', always(eggs.tofuSkin)),
  food(/麻婆豆腐/, '#eebd84', always(eggs.chilliTofu), { size: 0.78 }),
  food(/家常豆腐/, '#dc9c46', always(eggs.tofuTriangle), { size: 0.9 }),
  food(/豆腐/, '#f6efdc', eggs.tofu, { 丝: colour => stick(colour), 丁: eggs.tofu, 块: eggs.tofu }),
  food(/鸭血|猪血/, '#7a2b22', eggs.tofu),

  // Mushrooms and other things from the dry store
  food(/黑木耳|干木耳|木耳(?!菜)/, '#3b2b24', nuts.frill),
  food(/银耳/, '#f6ebc9', always(nuts.snowFungus), { size: 1.5 }),
  food(/香菇|冬菇/, '#7b4c2c', always(nuts.shiitake), {
    // The whole cap is fixed by always, so the row's brown comes in only through cuts like this
    // one that pass it on.
    丝: colour => shred(colour),
    // Called without a colour, so the slice has the defaults of mushroomSlice, whereas the general
    // 菇 row further down passes its own.
    片: () => nuts.mushroomSlice(),
    丁: colour => cube(colour),
    末: colour => crumbs(colour),
  }),
  food(/金针菇/, '#f3e6c6', always(nuts.enoki), { size: 1.15, thin: true }),
  food(/茶树菇/, '#8a5a34', () => nuts.slimMushroom(), { thin: true }),
  food(/蟹味菇|白玉菇|海鲜菇/, '#c9a77a', () => nuts.slimMushroom('#b58c5c', '#f0e2c4'), { thin: true }),
  food(/平菇/, '#d6c3a6', always(nuts.oysterMushroom), { 炸: always(nuts.crispMushroom) }),
  food(/杏鲍菇/, '#e3cba0', always(nuts.scoredMushroom)),
  food(/口蘑|菌菇|蘑菇|榛蘑|菇/, '#c9a27a', () => nuts.mushroomSlice('#a5764c')),
  food(/竹荪/, '#f2e7c4', () => greens.hoop('#efe2bb', '#f8f0d8')),
  food(/紫菜|海苔/, '#2f3540', nuts.frill),
  food(/海带/, '#4a5a34', colour => shred(colour, 0.2), { 块: nuts.frill }),
  food(/花生仁/, '#f3e2c0', () => nuts.peanut('#efdcb6'), { size: 0.7 }),
  food(/花生(?!酱)/, '#b3603c', () => nuts.peanut(), { size: 0.7 }),
  food(/花生酱/, '#cf9548', always(nuts.peanut()), { size: 0.7 }),
  food(/腰果/, '#f0d49a', always(nuts.cashew), { size: 0.75 }),
  food(/核桃/, '#c08a4e', always(nuts.walnut), { size: 0.8 }),
  food(/松仁|松子/, '#f3e0b4', colour => nuts.beans(colour, 0.24)),
  food(/板栗|栗子/, '#e3a94a', always(nuts.chestnut), { size: 0.95 }),
  food(/红枣|蜜枣|枣/, '#8e2a1c', always(nuts.redDate), { size: 0.75 }),
  food(/腌梅/, '#c2473c', colour => chunk(colour), { size: 0.7 }),
  food(/西梅|话梅|乌梅/, '#5a2238', () => ball('#4a1c2e', 0.9), {
    size: 0.8,
    raw: strewn(ball('#4a1c2e', 1), 4, 0.5, 0.6),
  }),
  food(/桂圆|龙眼/, '#9a5a34', () => ball('#8d5230', 0.8), { size: 0.65 }),
  food(/莲子/, '#f4e6c0', always(nuts.lotusSeed), { size: 0.85 }),
  food(/薏米|薏仁/, '#f0e6d0', colour => nuts.beans(colour, 0.26)),
  food(/红豆|赤小豆|蜜豆/, '#8c2f28', colour => nuts.beans(colour)),
  food(/黑豆/, '#2f2530', colour => nuts.beans(colour)),
  food(/绿豆(?!芽)/, '#8f9a45', colour => nuts.beans(colour, 0.28), { raw: raw.pile('#7f9440') }),
  food(/黄豆(?!芽)/, '#e0bd6a', colour => nuts.beans(colour)),
  food(/毛豆/, '#8ab84a', colour => nuts.beans(colour, 0.4), { raw: greens.peaPod('#7fae45') }),
  food(/蚕豆/, '#8fb84e', always(nuts.broadBean), { size: 0.72 }),
  food(/荷兰豆/, '#74b043', greens.peaPod),
  food(/豌豆尖/, '#4f9440', colour => greens.sprig('round', colour), { thin: true }),
  food(/豌豆|青豆/, '#93bf52', colour => ball(colour, 0.8), { size: 0.46, raw: greens.peaPod('#74b043') }),

  // Fruit
  food(/苹果/, '#f0dc9c', () => fruit.fruitWedge('#c8372c', '#fbf0d0'), {
    raw: fruit.wholeFruit('#cf3e2c', '#f2b04a'),
  }),
  food(/雪梨|梨/, '#f3e6bc', () => fruit.fruitWedge('#d3bf5a', '#fdf8e6'), {
    raw: fruit.wholeFruit('#e3cf6a', '#c9a84a'),
  }),
  food(/香蕉/, '#f3dc92', always(fruit.bananaSlice), { raw: raw.banana }),
  food(/蓝莓/, '#5f5a98', () => fruit.berry('#3d4a86', 0.9), {
    size: 0.62,
    raw: strewn(fruit.berry('#3d4a86', 1), 5, 0.55, 0.5),
  }),
  food(/草莓/, '#e7636a', always(fruit.strawberryHalf), { size: 0.9, raw: fruit.strawberry }),
  food(/蔓越莓|葡萄干|樱桃(?!萝卜)/, '#9a2434', () => fruit.berry('#9a2434', 0.9), { size: 0.6 }),
  food(/青提|葡萄/, '#a9c75a', () => ball('#a3c24c', 1), {
    size: 0.8,
    raw: strewn(ball('#a3c24c', 1), 6, 0.6, 0.54),
  }),
  food(/芒果/, '#f6b335', colour => cube(colour), {
    size: 0.85,
    丁: colour => cube(colour),
    raw: fruit.mango,
  }),
  food(/菠萝|凤梨/, '#f3cc45', colour => chunk(colour, '#d9a024'), { size: 0.9, raw: fruit.pineapple }),
  food(/(?<!樱)桃/, '#f4b08a', () => fruit.fruitWedge('#dd6a4e', '#fbd9a8'), {
    raw: fruit.wholeFruit('#f0a07c', '#e0604a'),
  }),
  food(/木瓜/, '#f08a3c', colour => chunk(colour, '#d9a034')),
  food(/火龙果/, '#d8407e', always(fruit.dragonFruitSlice)),
  food(/猕猴桃/, '#8fbb3f', always(fruit.kiwiSlice)),
  food(/西瓜(?!皮)/, '#e65a4a', always(fruit.melonWedge), { size: 1.2 }),
  food(/百香果/, '#efa81f', always(fruit.passionFruitPulp), { raw: fruit.passionFruitHalf }),
  food(/柠檬/, '#f2d24a', () => disc('#eec43a', '#fbf2c8', greens.segments('#f6dc62'))),
  food(/青柠/, '#a9cc4a', () => disc('#7fae34', '#eef3c0', greens.segments('#bcd864'))),
  food(/柚/, '#ee8a70', always(fruit.citrusGrains), { size: 0.8 }),
  food(/橙|橘/, '#f3a236', () => disc('#ee9a2c', '#fdebc4', greens.segments('#f7b24a'))),

  // From the water
  food(/虾皮|海米|虾米/, '#f0a878', colour => shred(colour, 0.16), { size: 0.42 }),
  food(/虾滑|虾丸/, '#f4b79a', meat.meatball),
  food(/大虾|河虾|白灼虾|油焖虾|椒盐虾|开背虾|炒虾(?!仁)|鲜虾(?!仁)|基围虾|明虾/, '#d9502c', sea.prawn, {
    size: 1.15,
  }),
  food(/虾/, '#f0946c', () => sea.shrimp(), { 末: () => crumbs('#f2a98a', 0.28) }),
  food(/梭子蟹/, '#d5552a', sea.crabQuarter, { size: 1.35 }),
  food(/蟹/, '#d5552a', sea.crab, { size: 1.6 }),
  food(/花蛤|蛤蜊|蛤/, '#e0b47e', () => sea.clam()),
  food(/扇贝/, '#f8e8d2', always(sea.scallop), { size: 1.5 }),
  food(/牡蛎|生蚝/, '#e8dcc6', always(sea.oyster), { size: 1.15 }),
  food(/螺/, '#7d6a4e', colour => sea.mollusc(colour, '#4d3f30'), { size: 0.7 }),
  food(/海蜇/, '#dfa95f', always(sea.jellyfish)),
  food(/鱿鱼/, '#f2cfba', meat.scored),
  food(/海参/, '#3d322c', colour => stick(colour)),
  food(/鱼丸/, '#faf3e6', colour => ball(colour, 1), { size: 0.85 }),
  food(/银鱼/, '#f3ece0', always(sea.tinyFish), { size: 0.9, thin: true }),
  food(/三文鱼/, '#f08a58', colour => sea.fillet(colour, '#fbd2b2'), {
    browns: true,
    // Only the whole fillet shows the pale second colour; diced, the fish is one plain orange.
    丁: colour => cube(colour),
    // A cube here too, where CUTS would give a chunk.
    块: colour => cube(colour),
    末: colour => crumbs(colour, 0.26),
  }),
  food(/带鱼/, '#c99a56', colour => beltfish(colour), { size: 1.25, browns: true }),
  food(/金枪鱼/, '#d9a78c', colour => crumbs(colour, 0.3)),
  food(/鱼/, '#f6e9d2', colour => sea.fishSlice(colour), {
    // This row catches any fish without one of its own, such as 鲈鱼. It therefore has to follow 鱿鱼,
    // 鱼丸, 银鱼, 三文鱼, 带鱼 and 金枪鱼, each of which contains 鱼.
    末: colour => crumbs(colour, 0.28),
    browns: true,
    raw: smallFish,
  }),

  // Meat
  food(/腊肠|香肠|火腿肠/, '#a8362a', colour => meat.sausage(colour, '#f3cfae'), { size: 0.9 }),
  food(/腊肉|咸肉|腊味|培根/, '#9c3526', always(meat.curedSlice)),
  root(/火腿/, '#e08a78', colour => cube(colour), { size: 0.7 }),
  food(/肉松/, '#c98a42', colour => shred(colour, 0.06), { size: 0.7 }),
  food(/丸子|肉丸|狮子头|肉圆/, '#b06a42', meat.meatball, { size: 1.15, browns: true }),
  food(/排骨肉?|小排/, '#b56a48', meat.rib, { size: 1.05, browns: true, raw: meat.rib('#dd8a80') }),
  food(/羊排|牛仔骨|羊蝎子/, '#8a4a30', meat.rib, { size: 1.25, browns: true }),
  food(/猪蹄|蹄髈|肘子/, '#c07a52', meat.trotter, { size: 1.15, browns: true }),
  food(/牛尾/, '#84452f', always(meat.oxtail), { size: 1.1 }),
  food(/猪肝|鸡肝|肝/, '#7d4a3c', always(meat.liver)),
  food(/腰花|猪腰/, '#a5664e', meat.scored),
  food(/五花肉|红烧肉|东坡肉/, '#b5603c', meat.porkBelly, {
    size: 1.15,
    丁: meatCuts.丁,
    // The second colour is the fat, as in the 白肉 and 肥牛 rows. This is why the row borrows two cuts
    // from meatCuts by name instead of spreading it, which would bring in friedSlice.
    片: colour => meat.meatSlice(colour, '#f3dcbc'),
    丝: meatCuts.丝,
    // Leaves crumbs its default, unlike the 0.26 in meatCuts.
    末: colour => crumbs(colour),
    browns: true,
  }),
  food(/白肉/, '#d9a790', colour => meat.meatSlice(colour, '#faead2')),
  food(/肥牛|肥羊/, '#a9563f', colour => meat.meatSlice(colour, '#f2d6bd')),
  food(/牛腩|牛腱|牛肉|牛里脊|牛柳|牛/, '#8a4a30', meat.meatChunk, {
    ...meatCuts,
    raw: raw.steak('#b5403a'),
  }),
  food(/羊/, '#935238', meat.meatChunk, { ...meatCuts, raw: raw.steak('#c2564c') }),
  food(/肉末|肉糜|肉碎|猪肉末|肉臊/, '#a8613f', colour => crumbs(colour, 0.24)),
  food(/鸡翅/, '#d09a5a', meat.wing, { size: 1.2, browns: true }),
  food(/鸡腿(?!肉)|琵琶腿/, '#d09a5a', meat.drumstick, { size: 1.25, browns: true, 斩: meat.choppedBird }),
  food(/乌鸡/, '#5b5552', colour => meat.choppedBird(colour, '#a39a92'), { size: 1.1 }),
  food(/鸡丁|鸡胸|鸡肉|鸡丝|鸡/, '#e0b27a', meat.meatChunk, {
    ...meatCuts,
    块: meat.meatChunk,
    斩: meat.choppedBird,
    raw: meat.drumstick('#efc298'),
  }),
  food(/鸭|鹅|鸽/, '#b5723f', colour => meat.choppedBird(colour, mix('#bd8a68', colour, 0.35)), {
    ...meatCuts,
    raw: raw.steak('#c9695a', '#f6dca8'),
  }),
  food(/里脊|瘦肉|猪肉|肉丝|肉片|肉段|肉/, '#b8704c', meat.meatChunk, {
    ...meatCuts,
    raw: raw.steak('#dd8a80'),
  }),

  // Vegetables
  food(/小番茄|圣女果/, '#d8392a', colour => ball(colour), { size: 0.7 }),
  food(/番茄|西红柿/, '#dd4a2c', always(greens.tomatoWedge), {
    // Drawn with the same segments as the citrus slices, but with 6 passed where those leave the
    // default. 小番茄 has its own row above, since this expression would match it too.
    片: () => disc('#cf3422', '#ee6c4e', greens.segments('#f2a068', 6)),
    丁: colour => cube(colour),
    raw: raw.tomato,
  }),
  food(/苦瓜/, '#8fb84e', () => greens.hoop('#74a83f', '#dfeaba')),
  sliced(/黄瓜|青瓜/, '#8fb45e', () => disc('#3f7a35', '#d9e8b0', greens.seeds('#f4f3d2')), {
    // None of the four cuts here takes the row's colour. Shreds show flesh alone, so they get one
    // pale green and no skin.
    丝: () => shred('#9cc46a'),
    // The second colour is the skin, the same '#3f7a35' that rims the slice. Change it in all the
    // cuts together, or the pieces will seem to come from different cucumbers.
    丁: () => cube('#b8d488', '#3f7a35'),
    条: () => stick('#c5dc98', '#3f7a35'),
    // chunk takes flesh first and skin second, while disc takes the rim first; swapping them turns
    // the vegetable inside out.
    块: () => chunk('#c5dc98', '#3f7a35'),
  }),
  sliced(/西葫芦|角瓜/, '#a8c070', () => disc('#6f9a42', '#eef0c4', greens.seeds('#dfe3a0')), {
    // Only the shreds are special. The slice is supplied by sliced, and the other cuts are left to
    // CUTS with the row's colour.
    丝: () => shred('#c9d890'),
  }),
  food(/丝瓜/, '#a9c67a', () => chunk('#dfe9bc', '#7fa84e')),
  root(/冬瓜/, '#e3ead0', () => cube('#f0f3e2', '#a9c48a'), { 片: () => cube('#f0f3e2', '#a9c48a') }),
  root(/西瓜皮/, '#cfe0a2', () => stick('#dce8b8', '#7fae5c')),
  sliced(/胡萝卜/, '#ea8433', () => disc('#d96f22', '#ef9440', brush => brush.dot([0, 0], 0.2, '#f5b063')), {
    // One colour, as a carrot has no skin of another shade to show. The row must come before
    // 白萝卜|萝卜, because 胡萝卜 contains 萝卜.
    块: colour => chunk(colour),
    size: 0.82,
    raw: raw.carrot,
  }),
  food(/樱桃萝卜/, '#d9416a', () => disc('#d02f5c', '#fdf4f0'), { size: 0.85 }),
  root(/白萝卜|萝卜/, '#f4efe0', colour => chunk(colour, '#e2dcc6'), {
    // Uses root and names 片 itself, because sliced would make the disc the plain look as well, and
    // this radish comes as a chunk when no cut is told.
    片: () => disc('#e6e2cc', '#fbf8ee'),
  }),
  food(/荸荠|马蹄/, '#f8f2e2', () => disc('#e3d5b8', '#fdf9ee'), { size: 0.8 }),
  sliced(/莲藕|藕片|糯米藕|藕(?!带)/, '#ead8bc', lotusSlice, { 块: lotusSlice, 条: () => stick('#f6ecd6') }),
  root(/甜菜根/, '#a8325a', colour => chunk(colour, '#7a2440'), {
    raw: raw.tuber('#7a2a40', '#b83a64', 1.1),
  }),
  root(/紫薯/, '#7c5596', colour => cube(colour, '#4f2f62'), { raw: raw.tuber('#6a3f78', '#8f5fa6') }),
  root(/红薯(?!粉条)|地瓜|蜜薯/, '#e9963a', colour => chunk(colour, '#a94f38'), {
    raw: raw.tuber('#a94f45', '#f2a63e'),
  }),
  root(/土豆|马铃薯/, '#efd084', colour => chunk(colour, '#c9a45a'), {
    raw: raw.tuber('#cfa25e', '#f6e0a0', 1.15),
  }),
  sliced(/山药/, '#f6efe0', () => disc('#d9c7a2', '#fcf7ea'), {
    // Needed because the plain look is a disc. The chunk has slightly deeper shades than the
    // slice, in the opposite order.
    块: () => chunk('#fbf5e6', '#dccaa4'),
    raw: raw.tuber('#c9a878', '#fdf9ee', 1.9),
  }),
  root(/芋头|芋艿|芋/, '#e0d0c8', () => chunk('#efe3d6', '#a58a74'), {
    raw: raw.tuber('#7f5f48', '#ece0e0', 1.2),
  }),
  root(/南瓜/, '#eea23a', () => cube('#f0a63c', '#7e8a3c'), { raw: raw.pumpkinWedge }),
  food(/玉米(?!面|淀粉|油)/, '#f5c836', always(greens.cobSlice), {
    // kernels is already a Piece, so the arrow stands in for always. Given bare, it would be
    // called with a colour where it expects a brush.
    末: () => greens.kernels,
    丁: () => greens.kernels,
  }),
  food(/西兰花/, '#5f9440', () => greens.floret('#3f7d36'), { size: 1.1 }),
  food(/花菜|菜花/, '#f0e6c6', () => greens.floret('#f4ecd2', '#dfe0ac'), { size: 1.1 }),
  food(/茄子/, '#8a5a7c', always(greens.aubergine), { raw: raw.aubergineWhole }),
  food(/四季豆|芸豆|扁豆/, '#6a9a3e', colour => greens.pod(colour), { thin: true }),
  food(/姜丝/, '#f2d472', colour => shred(colour, 0.09), { thin: true }),
  food(/酸豆角|豇豆|豆角/, '#7fa044', colour => greens.pod(colour, 0.13), {
    thin: true,
    丁: greens.cutPod,
  }),
  food(/蒜薹|蒜苔/, '#6fa446', colour => greens.pod(colour, 0.12), { thin: true }),
  food(/芦笋/, '#7aa652', colour => greens.pod(colour, 0.16, '#5a7f48'), { thin: true }),
  food(/白灼秋葵/, '#7aa84a', always(greens.okraHalf), { size: 1.1, thin: true }),
  food(/秋葵/, '#7aa84a', always(greens.okraSlice), { size: 0.75 }),
  sliced(/莴笋/, '#9fc87a', () => disc('#8fbd68', '#cfe6ae'), { 丝: () => shred('#a9d07e') }),
  food(/春笋|冬笋|竹笋|笋/, '#efd99a', always(greens.bambooShoot)),
  food(/藕带/, '#f7efd8', always(greens.lotusStem), { thin: true }),
  food(/菱角/, '#f4ead0', always(greens.waterCaltrop)),
  root(/茭白/, '#f4ead0', () => stick('#f7efd8')),
  food(/洋葱/, '#e9c8cf', () => greens.onion()),
  food(/红菜薹/, '#7a4a5c', () => greens.stemLeaf('#5c7a3c', '#9a4f6c')),
  food(/虎皮青椒/, '#5a9a34', colour => greens.pod(colour, 0.26), { size: 1.1, thin: true }),
  food(/青椒/, '#5a9a34', greens.pepper, { 丝: greens.pepperStrip }),
  food(/红椒|彩椒|甜椒/, '#cf3a24', greens.pepper, { 丝: colour => greens.blades(colour, 0.16) }),
  food(/酸菜/, '#aaa648', nuts.frill),
  food(/雪菜|梅菜|榨菜|菜脯|咸菜/, '#a3a04a', colour => crumbs(colour, 0.28)),
  food(/娃娃菜|(?<!小)白菜/, '#dfe6b4', () => greens.cabbage('#dbe6a8'), { size: 1.15 }),
  food(/包菜|卷心菜|圆白菜/, '#cfdf9a', () => greens.cabbage('#bcd688'), { size: 1.1 }),
  food(/生菜/, '#8fc254', () => greens.cabbage('#86bf4c', '#d9ebae'), { size: 1.2 }),
  food(/小白菜|油菜|青菜|上海青|菜心|芥蓝|塌菜|油麦菜/, '#5f9a42', colour => greens.stemLeaf(colour), {
    size: 1.05,
    // 小白菜 reaches this row although 白菜 is listed earlier, because that expression has a lookbehind
    // that refuses a 小 in front.
    末: colour => crumbs(colour, 0.26),
  }),
  food(/韭黄/, '#ecd86a', colour => greens.blades(colour), { thin: true }),
  food(/韭菜|韭花/, '#3f8a36', colour => greens.blades(colour), { thin: true }),
  food(/大葱|葱段|葱爆/, '#dfe6b4', always(greens.leek), { size: 0.85 }),
  food(/嫩姜/, '#f6e4a6', always(greens.youngGinger), { size: 0.8 }),
  food(/蒜苗|芹菜|西芹/, '#86b857', colour => greens.blades(colour, 0.2), { thin: true }),
  food(/草头/, '#5a9a3e', colour => greens.sprig('round', colour), { thin: true }),
  food(/空心菜|马兰头/, '#4a8a3a', colour => greens.sprig('long', colour, '#9cc46e', 0.15), { thin: true }),
  food(/香椿/, '#6a7a34', colour => greens.sprig('long', colour, '#a5564a'), { thin: true }),
  food(/茼蒿|荠菜|艾草/, '#4f8c3c', colour => greens.sprig('toothed', colour), {
    thin: true,
    // Chopped leaves lose their toothed outline and become crumbs in the row's green, at the same
    // 0.26 as the other leafy rows that set this cut.
    末: colour => crumbs(colour, 0.26),
  }),
  food(/木耳菜|苋菜/, '#3d7434', colour => greens.sprig('round', colour, '#b58a8a'), { thin: true }),
  food(/菠菜/, '#3f7d36', colour => greens.sprig('blade', colour, '#c9a5a0', 0.12), {
    thin: true,
    // Chopped, the pinkish stem is no longer drawn. raw, below, is a finished Piece that receives
    // no colour, so it repeats the row's '#3f7d36' and has to be changed along with it.
    末: colour => crumbs(colour, 0.26),
    raw: greens.sprig('blade', '#3f7d36', '#c9a5a0', 0.12),
  }),
  food(/百合/, '#f8f0dc', () => greens.petal(), { size: 0.8 }),
  food(/豆芽/, '#f3ead0', colour => shred(colour), { thin: true }),
  root(/魔芋/, '#b9b2a4', colour => stick(colour)),

  // Dough and grain that lies among other things
  food(/馄饨/, '#f8eed9', always(wonton), { size: 1.15 }),
  food(/水饺|饺子/, '#f8eed9', () => dumpling(), { size: 1.2 }),
  food(/年糕/, '#faf3e2', colour => riceCakeSlice(colour), { size: 0.95 }),
  food(/圆子|汤圆/, '#fdf8ee', colour => ball(colour, 0.9), { size: 0.75 }),
  food(/疙瘩/, '#f7ead0', always(doughDrop)),
  food(/蝴蝶面/, '#f3d893', always(bowtie), { size: 0.9 }),
  food(/粉丝|粉条|米线|粉皮/, '#e6ddc8', colour => shred(colour, 0.09), { size: 1.15, thin: true }),
  food(/西米/, '#f3f0e6', always(nuts.sago)),
  food(/燕麦/, '#e3cfa4', colour => nuts.beans(colour, 0.26), { raw: raw.pile('#e0c592') }),
  food(/藜麦|小米/, '#f0cc62', colour => crumbs(colour, 0.12), { raw: raw.pile('#ecc85a') }),
]

/** Strewn over a dish at its end. */
export const GARNISHES: { words: RegExp; piece: Piece; size: number }[] = [
  { words: /姜丝/, piece: garnish.sliver('#f5d56e'), size: 0.5 },
  { words: /小葱|葱花|香葱/, piece: garnish.scallionRing, size: 0.25 },
  { words: /干辣椒|辣子/, piece: garnish.driedChilli, size: 0.34 },
  { words: /小米辣|剁椒|泡椒|朝天椒|美人椒/, piece: garnish.chilliRing(), size: 0.25 },
  { words: /香菜|薄荷|罗勒|九层塔/, piece: garnish.herb(), size: 0.36 },
  { words: /枸杞/, piece: garnish.gojiBerry, size: 0.23 },
  { words: /芝麻(?!酱|油)/, piece: garnish.grain('#fbf0d4'), size: 0.1 },
  { words: /金沙/, piece: strewn(garnish.grain('#f9d283'), 9, 1.1, 0.2), size: 0.4 },
  { words: /桂花/, piece: garnish.blossom('#f3b42e'), size: 0.2 },
  { words: /蒜蓉|蒜泥|大蒜/, piece: garnish.grain('#f3dfae'), size: 0.13 },
  { words: /豆豉/, piece: garnish.grain('#33241f'), size: 0.17 },
  { words: /花椒/, piece: garnish.grain('#7a3020'), size: 0.12 },
]
