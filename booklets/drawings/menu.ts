/*
 * Decides how a dish is drawn when served: which piece, in what arrangement, on which vessel and
 * with what over it. `serveAs` looks at the pack first and then tries the name against the tables,
 * which are joined in the order dough, sweets, laid out, by vessel. The first pattern that fits
 * wins, so the order of rows and of tables is part of the meaning: particular names stand before
 * the general words they contain. The helpers build pieces that take their colours from the dish's
 * portions.
 */
import { one, petals, piled, ring, rows } from './arrange'
import { feed } from './babies'
import {
  afloat,
  creamSoup,
  custard,
  friedRice,
  glassful,
  noodles,
  onBeltNoodles,
  porridge,
  riceInBroth,
  soup,
  withRice,
} from './bowls'
import { dip } from './dips'
import type { Dish } from './dish'
import { drink } from './drinks'
import * as baking from './foods/baking'
import * as cakes from './foods/cakes'
import { ball, chunk, crumbs, disc, type Piece, shred } from './foods/cuts'
import * as dough from './foods/dough'
import * as eggs from './foods/eggsAndTofu'
import { berry } from './foods/fruit'
import { driedChilli, gingerDip, grain, scallionRing, sliver } from './foods/garnish'
import * as meat from './foods/meat'
import * as sea from './foods/seafood'
import * as filled from './foods/stuffed'
import { pepper, segments } from './foods/vegetables'
import * as whole from './foods/whole'
import * as birds from './foods/wholeBird'
import * as fishes from './foods/wholeFish'
import { darker, mix } from './light'
import {
  beside,
  covered,
  explained,
  heaped,
  laid,
  opened,
  sauced,
  sprinkled,
  strewnWith,
  upon,
} from './plates'
import { type Choice, choose, drawAt, mainColour, type Serve } from './serving'

/**
 * Shared by the two fish dishes that have a slice set beside them.
 */
const lemon = disc('#eec43a', '#fbf2c8', segments('#f6dc62'))

/**
 * One colour for each portion, in the order of the portions. The list may be shorter than a caller
 * hopes for, so an entry picked by index can be undefined.
 */
const coloursOf = ({ portions }: Dish) => portions.map(({ colour }) => colour)
/**
 * Tests the text of each food's own pattern, not the name of the dish: `/蛋/` drops the portions
 * whose pattern mentions 蛋 and keeps the colours of the rest. An empty list vanishes in `flatMap`,
 * which makes this filter and map in one. Pass a pattern without the `g` flag, because `test`
 * would then remember its position from one portion to the next.
 */
const coloursBut = (words: RegExp, { portions }: Dish) =>
  portions.flatMap(({ food, colour }) => (words.test(food.words.source) ? [] : colour))

/** Batter with what the dish is made of in it. */
const batter = (dish: Dish): Piece => {
  // Darkened because the batter is itself tinted with the main colour, and bits of that same
  // colour would hardly stand out.
  const bits = coloursOf(dish).map(colour => darker(colour, 0.12))
  // About a third of the way from batter to main colour: `#5f9f3c` turns `#efc878` into `#bdba63`.
  // If the text of the dish mentions 葱, green takes the place of the first portion's colour, and
  // the others keep theirs.
  return dough.pancake(
    mix('#efc878', mainColour(dish), 0.35),
    /葱/.test(dish.text) ? ['#4f9a3a', ...bits.slice(1)] : bits,
  )
}

/** As wide as the pan, cut into wedges, with rings of scallion in it. */
const withScallion = (colour: string, bits: Piece = () => ''): Serve =>
  laid(
    whole.wedges(
      brush =>
        dough.pancake(colour)(brush) + bits(brush) + whole.strewn(scallionRing, 52, 0.44, 0.036)(brush),
    ),
    one(4.4),
  )

/** A piece with the dish's foods on it. */
const topped =
  (base: Piece, { portions }: Dish, reach = 0.34, size = 0.3, count = 5): Piece =>
  brush =>
    base(brush) +
    portions
      .slice(0, 2)
      .map((portion, at) =>
        whole.strewn(portion.piece, at ? count - 1 : count, reach, size * portion.size)(brush),
      )
      .join('')

/** A cake of shreds that hold together. */
const shredded = (dish: Dish): Piece => {
  // Worked out once, outside the returned piece, so that the base and the shreds are tinted from
  // the same colour however often the piece is drawn.
  const colour = mainColour(dish)
  const base = dough.pancake(mix('#e6bd68', colour, 0.35))
  // The shreds go over the base and are mixed with a different gold than it, so that they can be
  // told apart. Their middles stay within 0.43 of the centre. The result serves at two sizes: one
  // as wide as the pan and cut into wedges, or six small ones in a ring.
  return brush => base(brush) + whole.strewn(shred(mix(colour, '#d9a040', 0.3)), 70, 0.43, 0.085)(brush)
}

/**
 * A height of 1 leaves the fish as high as it is; `stretched` is used here for its shift of -0.09.
 * The fish reaches from -0.98 at the mouth to 1.16 at the tail, so its middle is at 0.09 and would
 * otherwise lie off the centre of the platter.
 */
const fish = (back: string, belly: string, sauce: string) =>
  laid(fishes.stretched(fishes.wholeFish(back, belly), 1), one(2.56), 'platter', sauced(sauce), sprinkled)

/** Under threads of ginger and scallion. */
const steamedFish = laid(
  fishes.stretched(fishes.wholeFish('#87867a', '#e9e2cf'), 1.1),
  one(2.56),
  'platter',
  sauced('#a9743c'),
  strewnWith(sliver('#f2d683'), 12, 0.42, 0.5),
  strewnWith(sliver('#5f9f3c'), 30, 0.42, 0.55),
)

/**
 * Pairs of a pattern and a way to serve. The rows are built once, when the module loads, and are
 * shared by all dishes that match them, so nothing taken from one dish may be kept in them. A row
 * that needs colours or portions is therefore written as a function of the dish, which builds its
 * serving and at once applies it to that dish.
 */
type Menu = Choice<Serve>

/**
 * General words stand below the names that contain them. 南瓜糯米饼 also fits the last row and would
 * become plain batter if that row came first; 粢饭团 would be caught by 饭团 and drawn as a triangle
 * with toppings; 蛋饺 and 煎饺 have to precede 饺. In a name like 鸡蛋卷饼 both 卷饼 and 蛋卷 fit, and the wrap
 * wins because it is higher up. The whole table must come before the vessels, since 汤圆 and 酸汤水饺
 * contain 汤 and would be served as soup.
 */
const DOUGH: Menu = [
  [/蛋饺/, laid(dough.dumpling('#f3c24a'), petals(8, 1.34))],
  [
    /煎饺|冰花/,
    laid(dough.dumpling('#f9eccf', '#c98430'), petals(8, 1.3), 'pan', upon(dough.crispLace, 4.7), sprinkled),
  ],
  [/酸汤水饺/, afloat(dough.dumpling(), 7, 1.3)],
  [/饺/, laid(dough.dumpling(), petals(8, 1.38))],
  [/馄饨/, afloat(dough.wonton, 9, 1.25)],
  [/汤圆/, afloat(ball('#fdf8ee', 1), 9, 1.05)],
  [/圆子/, afloat(ball('#fdf8ee', 1), 16, 0.66)],
  [/烧卖/, laid(dough.shaomai(), ring(7, 1.5), 'steamer')],
  [/青团/, laid(dough.dome('#5d8a3a'), ring(6, 1.55))],
  [/盒子/, laid(dough.turnover, rows(1, 4, 2.1, 3.06))],
  [/煎蛋角/, laid(dough.foldedEgg, rows(2, 3, 1.6, -0.16))],
  [/春卷/, laid(dough.crispRoll(), rows(1, 5, 2.1, 0.1))],
  [/肠粉/, laid(dough.riceSheet, rows(1, 4, 2.3), 'platter', sauced('#7a4420'), sprinkled)],
  [/粽/, laid(dough.zongzi, ring(3, 1.75))],
  [/春饼|卷饼/, dish => laid(dough.wrap(coloursOf(dish)), rows(1, 3, 2.7, -0.12))(dish)],
  [
    /三明治/,
    dish =>
      laid(
        dough.sandwich(['#8fc254', ...coloursOf(dish).slice(0, 3)]),
        rows(2, 1, 1.8, -0.12),
        'board',
        explained,
      )(dish),
  ],
  [
    /夹馍|夹蛋|汉堡/,
    dish =>
      laid(
        dough.filledBun(mainColour(dish), '#e8bd76', '#7fae4a'),
        rows(2, 1, 2.4),
        'board',
        explained,
      )(dish),
  ],
  [/法式吐司/, laid(dough.toast('#e3a548', '#9c5c22'), ring(3, 2.1))],
  [/牛油果.*吐司/, laid(filled.avocadoToast, rows(2, 1, 2.4), 'board')],
  [/花生酱.*吐司/, laid(filled.bananaToast, rows(2, 1, 2.4), 'board')],
  [/芝士.*吐司/, laid(filled.cheeseToast, rows(2, 1, 2.4), 'board')],
  [/粢饭团/, laid(filled.riceRoll, rows(1, 3, 2, 0.1))],
  [/海苔肉松饭团/, laid(filled.noriBall, ring(8, 1.5), 'plate', opened(filled.riceBallHalf, 1.45))],
  [/饭团/, dish => laid(topped(dough.riceTriangle, dish, 0.2, 0.22), ring(3, 2))(dish)],
  [
    /松饼/,
    dish =>
      laid(topped(dough.pancake(mix('#efc878', mainColour(dish), 0.3)), dish, 0.24), ring(3, 2.5))(dish),
  ],
  [/馅饼/, laid(baking.glazedBun('#dc9a42', '#f6e6bd'), ring(6, 1.65))],
  [/老婆饼/, laid(baking.slashedPastry, ring(7, 1.6))],
  [/枣泥酥/, laid(baking.datePastry, rows(3, 4, 1.5), 'paper')],
  [/手抓饼/, dish => laid(dough.folded(['#8fc254', ...coloursOf(dish)]), rows(1, 2, 2.5, 0.08))(dish)],
  [/糊塌子/, dish => laid(whole.wedges(shredded(dish)), one(4.4))(dish)],
  [/土豆丝煎饼/, dish => laid(shredded(dish), ring(6, 1.9))(dish)],
  [/菜脯煎蛋/, withScallion('#f3c545', whole.strewn(grain('#a8742e'), 70, 0.45, 0.03))],
  [/葱花鸡蛋饼/, withScallion('#f3d070')],
  [/葱油饼/, withScallion('#ecc988')],
  [/蛋卷|厚蛋烧/, dish => laid(eggs.eggRoll(coloursBut(/蛋/, dish)[0]), ring(7, 1.5))(dish)],
  [/南瓜糯米饼/, laid(dough.pancake('#eea63a', ['#fdf2d6']), ring(7, 1.6))],
  [/糯米饼|软饼|小饼|肉饼|鱼饼|菜饼|土豆饼|小鱼排/, dish => laid(batter(dish), ring(5, 1.8))(dish)],
]

/**
 * The rows for 挞, 布丁, 糕 and 饼干 catch what the named ones above them leave over, so a new kind
 * belongs above its general row. 巴斯克芝士蛋糕 fits two named rows and takes the earlier. The lookbehind
 * before 糕 keeps 年糕 from being drawn as squares of cake; only 煎年糕 has a row here. That general row
 * passes on the second portion's colour, which is undefined if there is just one portion. For 双皮奶
 * the skin is drawn after the custard, at the centre, so that it lies on top.
 */
const SWEETS: Menu = [
  [
    /煎年糕/,
    laid(dough.riceCakeSlice('#e9b45c'), rows(2, 6, 1.7, 0.1), 'plate', sauced('#8a4420'), sprinkled),
  ],
  [/戚风/, laid(cakes.chiffon, one(4.3))],
  [/巴斯克/, laid(cakes.basqueCheesecake, one(4.3))],
  [/芝士蛋糕|乳酪蛋糕/, laid(cakes.cheesecake, one(4.3))],
  [/马拉糕/, laid(cakes.malayCake, one(4.2), 'steamer')],
  [/红糖发糕/, laid(cakes.steamedCake('#8f5530'), one(4.2), 'steamer')],
  [/蛋糕卷/, laid(baking.spiralSlice('#8a5434', '#fdf4e2'), ring(5, 1.95))],
  [/肉松面包卷/, laid(baking.flossRoll, rows(1, 4, 2.1, 0.06))],
  [/磅蛋糕/, laid(cakes.lemonLoaf, one(2.36), 'board')],
  [/香蕉核桃蛋糕/, laid(cakes.bananaLoaf, one(2.36), 'board')],
  [/牛奶吐司/, laid(cakes.milkLoaf, one(2.36), 'board')],
  [/全麦/, laid(cakes.countryLoaf, one(4), 'board')],
  [/软欧/, laid(cakes.raisinLoaf, rows(1, 2, 2.5, -0.06), 'board')],
  [/佛卡夏/, laid(cakes.focaccia, one(4.2), 'board')],
  [/蜜豆小面包/, laid(baking.beanSwirl, ring(7, 1.75), 'tin')],
  [/小餐包/, laid(baking.glazedBun('#c9782c'), rows(3, 3, 1.62), 'paper')],
  [/麦芬/, laid(baking.muffin('#e3ae5c', berry('#3d4a86', 0.9)), ring(5, 2), 'tin')],
  [/布朗尼/, laid(cakes.brownie, rows(4, 3, 1.35), 'paper')],
  [/生巧/, laid(cakes.matchaTruffle, rows(5, 4, 1.02), 'paper')],
  [/提拉米苏/, laid(cakes.tiramisu, rows(2, 2, 1.9))],
  [/玛德琳/, laid(baking.madeleine, rows(3, 3, 1.4, 0.5), 'paper')],
  [/瓦片/, laid(baking.cookie('#e2ac5a', '#f7e3b8', 0.24), rows(4, 3, 1.45), 'paper')],
  [/手指饼干/, laid(baking.fingerBiscuit, rows(3, 6, 1.1), 'paper')],
  [/方饼/, laid(baking.barCookie('#a9bd62'), rows(4, 4, 1.25), 'paper')],
  [/黄油曲奇/, laid(baking.pipedCookie(), rows(4, 3, 1.36), 'paper')],
  [/椰香/, laid(baking.cookie('#f0cf8c', '#fdf8ec', 0.14), rows(5, 4, 1.06), 'paper')],
  [/巧克力豆/, laid(baking.cookie('#d9a055', '#4a2b1c'), ring(6, 1.75), 'paper')],
  [/桃酥/, laid(baking.cookie('#e8b04c', '#3a2a1e', 0.08), ring(7, 1.5))],
  [/燕麦.*饼干/, laid(baking.roughCookie('#c98f48', '#f0d7a4', '#5a2a2a'), ring(7, 1.55), 'paper')],
  [/饼干|曲奇/, laid(baking.barCookie('#efcd8c', '#b3283a'), rows(4, 4, 1.25), 'paper')],
  [/蛋挞/, laid(baking.tartlet('#f6c747', '#7d4118'), ring(6, 1.75))],
  [/苹果派/, laid(cakes.applePie, one(4.2, 0.2))],
  [/南瓜派/, laid(cakes.pumpkinPie, one(4.2))],
  [/柠檬挞/, laid(cakes.lemonTart, one(4.3))],
  [/坚果挞/, laid(cakes.nutTart, one(4.3))],
  [
    /紫薯挞/,
    laid(baking.tartlet('#f1d590', '#c98a3a'), ring(5, 1.8), 'plate', opened(baking.halfYamTartlet, 1.75)),
  ],
  [/卡仕达挞/, dish => laid(topped(baking.tartlet('#f8d878'), dish, 0.26, 0.34, 4), ring(5, 2))(dish)],
  [/挞/, dish => laid(topped(baking.tartlet(mainColour(dish)), dish, 0.24, 0.26), ring(5, 2))(dish)],
  [
    /蛋黄酥/,
    laid(baking.glazedBun('#d78a32', '#2a1c14'), ring(5, 1.7), 'plate', opened(baking.yolkPastryHalf, 1.6)),
  ],
  [/酸奶蛋糕/, laid(cakes.yoghurtCake, one(4.3))],
  [/绿豆糕/, laid(baking.pressedCake('#d9d08a'), ring(8, 1.45))],
  [/桂花米糕/, laid(dough.cakeSquare('#f8eed8', undefined, '#eba92a'), rows(3, 3, 1.28))],
  [
    /(?<!年)糕|小方/,
    dish =>
      laid(
        dough.cakeSquare(mix('#faf0d8', mainColour(dish), 0.45), undefined, coloursOf(dish)[1]),
        rows(3, 3, 1.28),
      )(dish),
  ],
  [/慕斯/, laid(cakes.mangoMousse, one(4.2))],
  [/鸡蛋布丁/, custard()],
  [/奶冻/, custard('#f5b9ae')],
  [/双皮奶/, dish => custard('#fdf6e6')(dish) + drawAt(dish, eggs.milkSkin, one(4.4)(dish.chance, [0, 0]))],
  [/布丁/, custard('#fdf6e6')],
]

/**
 * The general rows for fish come after the fishes that have their own. The lookahead in the 清蒸 row
 * turns away names in which 柳 follows, as in 清蒸龙利鱼柳, because a fillet is not a whole fish. The
 * lookbehind in the 红烧 row does the same for 带鱼: 红烧带鱼 fits no later row either and ends up heaped.
 * 白肉 is tied to the end of the name, so that 酸菜白肉锅 goes on to the soups. 干烧鲫鱼 must stay above the
 * 干烧 row, or it would lose its two fish and its crumbs.
 */
const LAID_OUT: Menu = [
  [
    /松鼠鱼/,
    laid(fishes.stretched(fishes.squirrelFish, 1.2), one(2.56), 'platter', sauced('#cf4420'), sprinkled),
  ],
  [
    /上海熏鱼/,
    laid(fishes.fishRound('#4f2714', '#8a4a22'), piled(11, 1.45), 'plate', sauced('#5f2c12'), sprinkled),
  ],
  [
    /干烧鲫鱼/,
    laid(
      fishes.stretched(fishes.wholeFish('#9a5a30', '#d9a064'), 0.95),
      rows(1, 2, 2.2, -0.04),
      'platter',
      sauced('#b5401c'),
      strewnWith(crumbs('#7c3a1c', 0.24), 12, 0.62),
      sprinkled,
    ),
  ],
  [/糖醋鲤鱼/, fish('#d98a3a', '#f3cf9a', '#cf4420')],
  [/鲳鱼/, laid(fishes.pomfret('#a9683a', '#e0b078'), one(2.9), 'platter', sauced('#7c3a18'), sprinkled)],
  [/剁椒鱼头/, laid(fishes.fishHead, one(3.1, 0.12), 'plate', sauced('#b5742f'), sprinkled)],
  [/秋刀鱼/, laid(fishes.stretched(fishes.friedSauries, 1.2), one(2.5), 'platter', beside(lemon, 0.95))],
  [/清蒸(?!.*柳).*鱼|清蒸鲈鱼$/, steamedFish],
  [/(红烧|干烧).*(?<!带)鱼/, fish('#a9683a', '#e0b078', '#7c3a18')],
  [/大闸蟹/, laid(sea.crab(), ring(3, 1.9), 'steamer')],
  [/扇贝/, laid(sea.scallop, ring(6, 1.7), 'plate', sprinkled)],
  [/开背虾/, laid(sea.openedPrawn, petals(8, 1.1), 'plate', sprinkled)],
  [
    /避风塘/,
    laid(
      sea.prawn('#d9662e'),
      piled(13, 1.3),
      'plate',
      strewnWith(crumbs('#e6b155', 0.2), 52, 0.46, 0.85),
      sprinkled,
    ),
  ],
  [/茄汁大虾|油焖大虾|白灼虾/, laid(sea.prawn(), ring(8, 1.5), 'plate', sauced(), sprinkled)],
  [
    /煎三文鱼/,
    dish =>
      laid(
        sea.fillet(mainColour(dish), '#fff3e4'),
        rows(1, 2, 2.3, 0.06),
        'plate',
        beside(lemon, 0.95),
        strewnWith(grain('#2f2420'), 26, 0.07, 0.7),
      )(dish),
  ],
  [/豉油鸡/, laid(birds.choppedWholeBird('#a5521f', '#f0d9b8'), one(4.2, -0.5), 'plate', sauced('#7a3c18'))],
  [
    /口水鸡/,
    laid(
      birds.slicedBird('#efcf78'),
      one(4.3, -0.5),
      'plate',
      sauced('#c2401c'),
      strewnWith(meat.chilliOil, 20, 0.5),
      strewnWith(crumbs('#d9a566'), 9, 0.6),
      sprinkled,
    ),
  ],
  [
    /葱油鸡/,
    laid(birds.choppedWholeBird('#f0d283'), one(4.2, -0.5), 'plate', strewnWith(sliver('#5f9f3c'), 46, 0.5)),
  ],
  [/白切鸡/, laid(birds.choppedWholeBird('#f2d480'), one(4.2, -0.5), 'plate', beside(gingerDip, 1.3))],
  [
    /辣子鸡/,
    laid(
      meat.meatChunk('#b5702f'),
      piled(32, 0.8),
      'plate',
      strewnWith(driedChilli, 34, 0.46, 0.84),
      strewnWith(grain('#fbf0d4'), 30, 0.1, 0.8),
    ),
  ],
  [
    /照烧鸡腿/,
    laid(birds.slicedBird('#98451a', '#f0d9b8'), one(4.2, -0.5), 'plate', sauced('#6d3414'), sprinkled),
  ],
  [/盐焗鸡/, laid(birds.wholeBird('#dd9c40'), one(2.8), 'platter')],
  [/八宝鸭/, laid(birds.wholeBird('#a8552a'), one(2.8), 'platter', sauced())],
  [/酱牛肉/, laid(meat.shankSlice, rows(2, 7, 1.5), 'plate', sprinkled)],
  [/白肉$/, laid(meat.meatSlice('#dcae98', '#f9e6cc'), rows(2, 7, 1.75), 'plate', sprinkled)],
  [/扣肉/, laid(meat.meatSlice('#9c4522', '#f6e2c2'), rows(2, 7, 1.75), 'plate', sauced(), sprinkled)],
  [/东坡肉/, laid(meat.porkBelly('#9a3f20'), ring(4, 1.95), 'plate', sauced())],
  [
    /京酱肉丝/,
    laid(
      eggs.foldedTofuSkin,
      petals(7, 1.5),
      'plate',
      strewnWith(shred('#f1f2d6', 0.12), 34, 0.62, 0.52),
      strewnWith(shred('#9cc46a', 0.12), 20, 0.62, 0.52),
      strewnWith(shred('#7c3a1c', 0.17), 64, 0.72, 0.4),
    ),
  ],
  [
    /锅包肉/,
    laid(
      meat.crispSlice,
      piled(13, 1.4),
      'plate',
      sauced('#dc9a3c'),
      strewnWith(sliver('#ea8433'), 12, 0.5),
      strewnWith(sliver('#f3e3b0'), 8, 0.5),
      sprinkled,
    ),
  ],
  [/糖醋里脊/, laid(meat.battered('#cf4c22', 0.5), piled(26, 1.15), 'plate', sauced(), sprinkled)],
  [/软炸里脊/, laid(meat.battered('#dfa347', 0.5), piled(26, 1.15), 'plate')],
  [/拔丝/, laid(chunk('#e3a43c', '#b5701e'), piled(20, 1.1), 'plate', sauced('#c9781e'))],
  [/四喜丸子/, laid(meat.meatball('#a35a34'), ring(4, 2.05), 'plate', sauced(), sprinkled)],
  [/蹄髈/, laid(meat.hock('#98401c'), one(4.5, -0.4), 'plate', sauced(), sprinkled)],
  [/珍珠丸子/, laid(filled.riceBall, ring(7, 1.5), 'steamer')],
  [/糯米藕/, laid(filled.riceLotus, ring(8, 1.6), 'plate', sauced('#b5652c'), sprinkled)],
  [/糯米鸡/, laid(filled.leafOfRice, one(4.9), 'steamer', covered(0.3))],
  [/马兰头/, laid(filled.pressedGreens, one(3.3))],
  [/苦瓜酿肉/, laid(filled.bitterMelon, ring(9, 1.4))],
  [/酿青椒/, laid(filled.pepperHalf, rows(2, 4, 1.55))],
  [/虎皮青椒/, laid(whole.charredPepper, rows(1, 6, 2.1), 'plate', sprinkled)],
  [/蜜薯/, laid(whole.roastedRoot(), rows(1, 3, 2.4, -0.2), 'paper')],
  [/姜汁荷包蛋/, afloat(eggs.friedEgg, 3, 1.6)],
  [/红烧荷包蛋/, laid(eggs.braisedEgg, ring(5, 1.68), 'plate', sauced(), sprinkled)],
  [/茶叶蛋/, laid(eggs.wholeEgg('#d6ab7c', '#6a3a1e'), ring(8, 1.4))],
  [
    /虎皮鹌鹑蛋/,
    laid(
      eggs.wholeEgg('#e0a658', '#c68c42'),
      piled(22, 0.95),
      'plate',
      sauced(),
      strewnWith(pepper('#5a9a34'), 6, 0.6, 0.8),
    ),
  ],
  [/皮冻/, laid(meat.aspic, rows(3, 4, 1.24), 'plate')],
]

/**
 * These rows go by the kind of food or vessel, so they come last of all. Within them the narrow
 * still precedes the wide: 炒面 is caught as dry before `面$` makes noodles in soup of the rest, and
 * 汤面 counts as noodles because that row stands above 汤. Likewise 炒饭 and 泡饭 precede `饭$`, and 鲈鱼姜丝汤
 * gets pieces of fish where the next row would float a whole one. The lookbehind before 汤 lets
 * 上汤娃娃菜 pass through to be heaped.
 */
const BY_VESSEL: Menu = [
  [/拼盘|粉蒸/, heaped('steamer')],
  [/豆腐脑/, custard('#fbf5e8')],
  [/浓汤/, creamSoup],
  [/鲈鱼姜丝汤/, afloat(fishes.fishInPieces('#98968a', '#f0ead9'), 1, 2.35)],
  [/(?:鲫鱼|鲈鱼|鱼头).*汤/, afloat(fishes.wholeFish('#8d8b80', '#ece6d6'), 1, 2.05)],
  [/蚂蚁上树/, noodles('dry')],
  [/大盘鸡/, onBeltNoodles],
  [/杯$/, glassful],
  [/粥|燕麦糊|麦片碗/, porridge],
  [/蛋羹|蒸蛋|水蛋|炖蛋/, custard()],
  [/泡饭/, riceInBroth],
  [/炒饭|焖饭|炒软饭|豌豆饭|糯饭/, friedRice],
  [/饭$/, withRice],
  [/[拌炒凉冷焖干酱]面$|意面|炒米粉/, noodles('dry')],
  [/面$|米线|面碎$/, noodles('soup')],
  [/(?<!上)汤|羹|面片|甘露|西米露|糖水|腌笃鲜|涮|砂锅|白肉锅|煲|炖(?!蛋)|酸菜鱼|水煮|煮带鱼/, soup],
  [/干锅/, heaped('pan')],
]

/** How a dish is served, by its name: the first that fits. */
const MENU = [...DOUGH, ...SWEETS, ...LAID_OUT, ...BY_VESSEL]

export function serveAs({ name, pack }: Dish): Serve {
  // The pack outranks the name: for these three packs the tables are not consulted, so a drink
  // with 糕 or 汤 in its name is still served as a drink.
  if (pack === 'baby-food') return feed
  if (pack === 'drinks') return drink
  if (pack === 'dipping-sauces') return dip
  // A name that fits no row, such as 宫保鸡丁, is heaped on the default vessel. 酸菜鱼 passes the first
  // three tables, since no fish row there fits it, and is found among the soups.
  return choose(MENU, name, heaped())
}
