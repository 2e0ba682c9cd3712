/*
 * Decides from a dish's pack and name how it is served. Two packs have a Serve of their own; for
 * the others serveAs goes through MENU from the top and takes the first row whose pattern fits, so
 * the order of the rows is part of the result. The rows are built once, when the module loads, and
 * shared by all dishes. What depends on a dish therefore sits in functions: the one given to laid
 * gets the dish and returns the Piece to lay out, often coloured by the dish's portions. The
 * helpers before the table make such pieces and whole servings.
 */
import { custard, friedRice, noodles, porridge, pureed, riceInBroth, soup, withRice } from './bowls'
import { oval } from './brush'
import type { Dish } from './dish'
import { dip, drink } from './drinks'
import * as baking from './foods/baking'
import { cube, disc, type Piece } from './foods/cuts'
import * as dough from './foods/dough'
import * as eggs from './foods/eggsAndTofu'
import * as fruit from './foods/fruit'
import { blossom, grain, sliver } from './foods/garnish'
import * as meat from './foods/meat'
import { redDate } from './foods/mushroomsAndNuts'
import * as sea from './foods/seafood'
import { hoop, lotusHoles, segments } from './foods/vegetables'
import * as whole from './foods/whole'
import { darker, mix } from './light'
import { heaped, inSauce, laid } from './plates'
import { mainColour, type Serve, sauceOf } from './serving'

/** A whole fish across the platter. */
const fish = (back: string, belly: string, sauce?: string): Serve =>
  laid(() => brush => sea.wholeFish(back, belly)(brush.part([-0.09, 0])), {
    count: 1,
    size: 3.5,
    in: 'platter',
    turn: 0,
    colour: back,
    under: sauce ? inSauce(sauce, 0.94) : undefined,
    garnish: true,
  })

/**
 * The colours come in the order of the portions, and from leaves out the first ones: with three
 * portions, from = 1 gives the last two. A dish without portions gives an empty list. Callers have
 * to reckon with short lists: the row for 米糕 reads the second colour by its index, which is
 * undefined for a dish with one portion, so cakeSquare then gets no third colour.
 */
const coloursOf = ({ portions }: Dish, from = 0) => portions.slice(from).map(({ colour }) => colour)

/** Batter with what the dish is made of in it. */
const batter = (dish: Dish, bits = true): Piece =>
  dough.pancake(
    mix('#efc878', mainColour(dish), 0.35),
    bits ? coloursOf(dish).map(colour => darker(colour, 0.12)) : [],
  )

/** A piece with the dish's foods on it. */
const topped =
  (base: Piece, reach = 0.34, size = 0.3): ((dish: Dish) => Piece) =>
  ({ portions }) =>
  brush =>
    base(brush) +
    portions
      .slice(0, 2)
      .map((portion, at) => whole.strewn(portion.piece, at ? 4 : 5, reach, size * portion.size)(brush))
      .join('')

/**
 * Flattens a piece to 0.55 of its height without moving it. The scale works from the top of the
 * picture, not from the piece, so on its own it would pull the piece upwards; the translate, which
 * SVG applies after the scale, makes up for the lost 0.45. At brush.y = 400 the scale leads to 220
 * and the translate adds 180, which is 400 again. The flattening follows the picture's height and
 * not the piece's own turn, so it suits pieces lying across, as in the row for 秋刀鱼 with its turn
 * of 0.
 */
const slender =
  (piece: Piece): Piece =>
  brush =>
    `<g transform="translate(0 ${Math.round(brush.y * 0.45)}) scale(1 .55)">${piece(brush)}</g>`

/**
 * Sets four copies side by side along a loaf, a little above its middle line. Each x serves twice,
 * as the position and as the turn in radians: the outer two lean about 44 degrees to either side,
 * the inner two about 15, so the row fans out evenly from the middle. A changed position therefore
 * changes the lean as well. The size is a share of the brush's own, 0.36 for the discs on the
 * icing and 0.42 for the banana slices.
 */
const topWith =
  (piece: Piece, size: number): Piece =>
  brush =>
    [-0.76, -0.26, 0.26, 0.76].map(x => piece(brush.part([x, -0.02], x, size))).join('')

/**
 * The patch has to come before the discs, or it would cover them. Its upper edge is nearly level,
 * while the lower one goes up and down: it reaches 0.28 at x 0.5, 0.3 at -0.1 and 0.24 at -0.74,
 * with about 0.1 between them, which makes the drips. The outline runs from -1 to 1 in the units
 * of the brush that cutLoaf hands over, so it belongs to the loaf's shape and has to change along
 * with it.
 */
const icing: Piece = brush =>
  brush.patch(
    '-1 -.2, -.3 -.28, .5 -.26, 1 -.18, .96 .12, .62 .1, .5 .28, .2 .12, -.1 .3, -.4 .12, -.74 .24, -.98 .1',
    '#fffaf0',
    0.95,
  ) + topWith(disc('#eec43a', '#fbf2c8', segments('#f6dc62')), 0.36)(brush)

/** 油条 in rice */
const riceRoll: Piece = brush =>
  brush.body('-.9 -.3, 0 -.36, .9 -.3, 1 0, .9 .3, 0 .36, -.9 .3, -1 0', '#fbf5e6', { height: 0.16 }) +
  whole.strewn(grain('#ffffff'), 40, 0.36, 0.07)(brush) +
  whole.strewn(grain('#fffdf4'), 20, 0.3, 0.07)(brush.part([0.5, 0])) +
  brush.part([0.86, 0]).body('-.1 -.2, .1 -.16, .14 0, .1 .16, -.1 .2', '#c9862e', { height: 0.04 })

/** Strips of pastry crossing each other. */
const lattice: Piece = brush =>
  [-0.34, -0.17, 0, 0.17, 0.34]
    .map(at => {
      // Half the length of a strip at this distance from the middle, so that all strips end on one
      // circle whose radius squared is 0.2, about 0.447. The middle strip reaches 0.447 to each
      // side, those at 0.34 only 0.29, from the root of 0.2 - 0.1156. A distance beyond the radius
      // would give NaN, so further strips need a larger circle. Each step draws one upright and
      // one level strip, and both lie over the strips of the steps before.
      const half = Math.sqrt(0.2 - at * at)
      return (
        brush.line(
          [
            [at, -half],
            [at, half],
          ],
          '#f3cf8a',
          0.06,
        ) +
        brush.line(
          [
            [-half, at],
            [half, at],
          ],
          '#f6d898',
          0.06,
        )
      )
    })
    .join('')

/**
 * Takes its arguments in two rounds, first the colours and then the decoration, and only the
 * second call gives a Serve. That is why the row for 马拉糕 ends in an empty pair of brackets:
 * without it MENU would hold a function that still waits for a decoration. The top colour is also
 * handed to laid as the colour of the whole dish, so the two stay the same.
 */
const sponge =
  (top: string, side = '#e8c27c') =>
  (decorate?: Piece) =>
    laid(() => whole.cutRound(top, side, decorate), { count: 1, size: 4.3, turn: 0, colour: top })

/** How a dish is served, by its name: the first that fits. */
const MENU: [words: RegExp, serve: Serve][] = [
  // Dumplings, buns and other things of dough
  [/蛋饺/, laid(() => dough.dumpling('#f3c24a'), { count: 8, size: 1.34, petals: true })],
  [
    /煎饺|冰花/,
    laid(() => dough.dumpling('#f6e6c4', true), {
      count: 8,
      size: 1.34,
      petals: true,
      in: 'pan',
      under: inSauce('#d9a04c', 0.9),
    }),
  ],
  [/酸汤水饺/, soup],
  [/饺/, laid(() => dough.dumpling(), { count: 8, size: 1.38, petals: true })],
  [/馄饨|圆子汤|酒酿圆子|疙瘩/, soup],
  [/包子/, laid(() => dough.bun, { count: 6, size: 1.62, in: 'steamer' })],
  [/烧卖/, laid(() => dough.shaomai(), { count: 7, size: 1.5, in: 'steamer' })],
  [/青团/, laid(() => dough.dome('#5d8a3a'), { count: 6, size: 1.75 })],
  [/抹馒头/, laid(topped(dough.dome()), { count: 4, size: 2.1 })],
  [/馒头/, laid(() => dough.dome(), { count: 5, size: 1.7, in: 'steamer' })],
  [/窝头/, laid(() => dough.corncone, { count: 7, size: 1.5, in: 'steamer' })],
  [/盒子/, laid(() => dough.dumpling('#e9bd6c', true), { count: 4, size: 1.95, petals: true })],
  [/春卷/, laid(() => dough.crispRoll(), { count: [1, 5], size: 2.1, turn: 0.1 })],
  [
    /肠粉/,
    laid(() => dough.riceSheet, {
      count: [1, 4],
      size: 2.5,
      turn: 0,
      in: 'platter',
      under: inSauce('#7a4420', 0.8),
      garnish: true,
    }),
  ],
  [/粽/, laid(() => dough.zongzi, { count: 3, size: 1.75 })],
  [/春饼|卷饼/, laid(dish => dough.wrap(coloursOf(dish)), { count: [1, 3], size: 2.9, turn: -0.12 })],
  [
    /三明治/,
    laid(dish => dough.sandwich(['#8fc254', ...coloursOf(dish).slice(0, 3)]), {
      count: [2, 1],
      size: 1.7,
      in: 'board',
      turn: -0.12,
      beside: true,
    }),
  ],
  [
    /夹馍|夹蛋|汉堡/,
    laid(dish => dough.filledBun(mainColour(dish), '#e8bd76', '#7fae4a'), {
      count: [2, 1],
      size: 2.4,
      in: 'board',
      turn: 0,
      beside: true,
    }),
  ],
  [/法式吐司/, laid(() => dough.toast('#e3a548', '#9c5c22'), { count: 3, size: 2.3 })],
  [/(?<!牛奶)吐司$/, laid(topped(dough.toast(), 0.32, 0.36), { count: [2, 1], size: 2.1, in: 'board' })],
  [/粢饭团/, laid(() => riceRoll, { count: [1, 3], size: 2, turn: 0.1 })],
  [/包饭/, laid(dish => dough.rollSlice(coloursOf(dish)), { count: 7, size: 1.6 })],
  [/饭团/, laid(topped(dough.riceTriangle, 0.2, 0.22), { count: 3, size: 2 })],
  [/松饼/, laid(dish => topped(batter(dish, false), 0.24, 0.3)(dish), { count: 3, size: 2.6 })],
  [
    /老婆饼|枣泥酥|肉馅饼|小馅饼/,
    laid(() => baking.glazedBun('#dc9a42', '#f6e6bd'), { count: 6, size: 1.8 }),
  ],
  [
    /葱油饼|鸡蛋饼|糊塌子|土豆丝煎饼|手抓饼|菜脯煎蛋/,
    laid(dish => whole.wedges(batter(dish)), { count: 1, size: 4.4 }),
  ],
  [/煎蛋角/, laid(() => dough.dumpling('#f3c24a', true), { count: 5, size: 1.7, petals: true })],
  [/蛋卷|厚蛋烧/, laid(() => eggs.eggRoll, { count: 7, size: 1.6 })],
  [
    /饼条/,
    laid(
      dish => brush =>
        brush.body('-1 -.18, 1 -.18, 1 .18, -1 .18', mix('#efc878', mainColour(dish), 0.3), {
          height: 0.1,
          corners: 0.08,
        }),
      { count: [1, 5], size: 1.6, turn: 0.1 },
    ),
  ],
  [/糯米饼|软饼|小饼|肉饼|鱼饼|菜饼|土豆饼|鱼排/, laid(dish => batter(dish), { count: 5, size: 1.8 })],

  // From the oven
  [
    /戚风|海绵/,
    sponge('#e9b765')(
      brush =>
        whole.dusting('#fffaf0')(brush) +
        brush.dot([0, 0], 0.1, '#f0e8dc') +
        brush.dot([0.006, 0.012], 0.088, '#c9b9a4'),
    ),
  ],
  [/巴斯克/, sponge('#7a4423', '#f0d8a0')(brush => whole.dusting('#5a2d16')(brush))],
  [
    /芝士蛋糕|乳酪蛋糕/,
    sponge('#e8ac52', '#fbeabc')(brush => brush.line('-.3 -.16, -.05 -.3, .2 -.28', '#fff', 0.03, 0.5)),
  ],
  [/蛋糕卷/, laid(() => baking.spiralSlice('#8a5434', '#fdf4e2'), { count: 5, size: 2 })],
  [/面包卷/, laid(() => baking.spiralSlice('#e8b765', '#6f9a42'), { count: 5, size: 2 })],
  [
    /磅蛋糕/,
    laid(() => whole.cutLoaf('#d99a45', baking.loafSlice('#f8df8c', '#c4803a'), icing), {
      count: 1,
      size: 2.5,
      in: 'board',
      turn: 0,
    }),
  ],
  [
    /香蕉核桃蛋糕/,
    laid(
      () =>
        whole.cutLoaf(
          '#a8672e',
          baking.loafSlice('#eecb84', '#a8672e', '#8a5a2e'),
          topWith(fruit.bananaSlice, 0.42),
        ),
      { count: 1, size: 2.5, in: 'board', turn: 0 },
    ),
  ],
  [/马拉糕/, sponge('#c98a42', '#d9a055')()],
  [
    /发糕/,
    laid(() => whole.wholeRound('#8f5530', '#a9683c', whole.strewn(redDate, 8, 0.4, 0.16)), {
      count: 1,
      size: 4.4,
      in: 'steamer',
    }),
  ],
  [
    /布朗尼/,
    laid(() => dough.cakeSquare('#4f2c1c', undefined, '#c99a62'), {
      count: [4, 3],
      size: 1.35,
      in: 'paper',
      turn: 0,
    }),
  ],
  [
    /生巧/,
    laid(() => brush => dough.cakeSquare('#7f9a45')(brush) + whole.dusting('#c3d18a', 0.46)(brush), {
      count: [5, 4],
      size: 1.02,
      in: 'paper',
      turn: 0,
    }),
  ],
  [
    /麦芬/,
    laid(() => baking.muffin('#e3ae5c', fruit.berry('#3d4a86', 0.9)), { count: 5, size: 2, in: 'tin' }),
  ],
  [/玛德琳/, laid(() => baking.madeleine, { count: 8, size: 1.6, in: 'paper' })],
  [/瓦片/, laid(() => baking.cookie('#e2ac5a', '#f7e3b8', 0.24), { count: [4, 3], size: 1.45, in: 'paper' })],
  [/手指饼干/, laid(() => baking.fingerBiscuit, { count: [3, 6], size: 1.1, in: 'paper', turn: 0 })],
  [
    /方饼/,
    laid(() => baking.barCookie('#a9bd62', '#e9edbf'), { count: [4, 4], size: 1.25, in: 'paper', turn: 0 }),
  ],
  [/黄油曲奇/, laid(() => baking.pipedCookie(), { count: [4, 3], size: 1.36, in: 'paper' })],
  [/椰香/, laid(() => baking.cookie('#f0cf8c', '#fdf8ec', 0.14), { count: [5, 4], size: 1.06, in: 'paper' })],
  [/巧克力豆/, laid(() => baking.cookie('#d9a055', '#4a2b1c'), { count: 6, size: 1.75, in: 'paper' })],
  [/桃酥/, laid(() => baking.cookie('#e8b04c', '#3a2a1e', 0.08), { count: 7, size: 1.6 })],
  [
    /燕麦.*饼干/,
    laid(() => baking.roughCookie('#c98f48', '#f0d7a4', '#5a2a2a'), { count: 7, size: 1.55, in: 'paper' }),
  ],
  [
    /饼干|曲奇/,
    laid(() => baking.barCookie('#efcd8c', '#b3283a'), { count: [4, 4], size: 1.25, in: 'paper', turn: 0 }),
  ],
  [
    /牛奶吐司/,
    laid(() => whole.cutLoaf('#c9863a', baking.loafSlice('#fdf1d4', '#c9863a'), whole.humps('#d08f42')), {
      count: 1,
      size: 2.5,
      in: 'board',
      turn: 0,
    }),
  ],
  [
    /全麦/,
    laid(
      () =>
        whole.cutLoaf('#8a5429', baking.loafSlice('#c99a62', '#7a4a24', '#6a3f22'), whole.slashes('#dcb888')),
      { count: 1, size: 2.5, in: 'board', turn: 0 },
    ),
  ],
  [
    /软欧/,
    laid(
      () =>
        whole.wholeRound(
          '#a5642c',
          '#7d4a22',
          brush =>
            [0, 0.785, 1.57, 2.356]
              .map(turn => brush.part([0, 0], turn).patch('-.42 0, 0 -.05, .42 0, 0 .05', '#f0d9b0'))
              .join('') + whole.strewn(fruit.berry('#6a2434'), 9, 0.4, 0.1)(brush),
        ),
      { count: 1, size: 4, in: 'board' },
    ),
  ],
  [
    /佛卡夏/,
    laid(
      () =>
        whole.wholeRound(
          '#e6b45c',
          '#c98d3c',
          brush =>
            whole.strewn(sliver('#4f7038'), 16, 0.42, 0.06)(brush) +
            whole.strewn(part => part.dot([0, 0], 0.5, '#b97a2c', 0.6), 14, 0.4, 0.07)(brush),
        ),
      { count: 1, size: 4.2, in: 'board' },
    ),
  ],
  [/餐包|小面包/, laid(() => baking.glazedBun('#c9782c'), { count: 6, size: 1.95, in: 'tin' })],
  [/蛋挞/, laid(() => baking.tartlet('#f6c747', '#7d4118'), { count: 6, size: 1.9 })],
  [/苹果派/, laid(() => whole.cutRound('#e3a648', '#c98a3a', lattice), { count: 1, size: 4.2, turn: 0.2 })],
  [
    /南瓜派/,
    sponge(
      '#d9812a',
      '#d9a55a',
    )(
      brush =>
        whole.rimmed(part => part.dot([0, 0], 0.5, '#e9bd74'), 34, 0.46, 0.075)(brush) +
        whole.strewn(fruit.cream, 1, 0.01, 0.2)(brush),
    ),
  ],
  [
    /柠檬挞/,
    laid(() => whole.cutRound('#f7d645', '#d9a55a', whole.rimmed(blossom('#fff8ea'), 9, 0.4, 0.12)), {
      count: 1,
      size: 4.5,
      turn: 0,
    }),
  ],
  [
    /挞/,
    laid(
      dish => topped(baking.tartlet(/坚果/.test(dish.name) ? '#b5702e' : mainColour(dish)), 0.24, 0.26)(dish),
      { count: 5, size: 2.1 },
    ),
  ],
  [/蛋黄酥/, laid(() => baking.glazedBun('#d78a32', '#2a1c14'), { count: 6, size: 1.85 })],
  [/绿豆糕/, laid(() => dough.cakeSquare('#d6cf86', '#b3aa5c'), { count: [3, 3], size: 1.25, turn: 0 })],
  [
    /米糕|蒸糕|松糕|小方|红枣糕|粉糕|小糕|米饭小方/,
    laid(
      dish =>
        dough.cakeSquare(
          mix('#faf0d8', mainColour(dish), 0.45),
          undefined,
          /桂花/.test(dish.name) ? '#eba92a' : coloursOf(dish)[1],
        ),
      { count: [3, 3], size: 1.28, turn: 0 },
    ),
  ],

  // Sweet and cold
  [/双皮奶|奶冻|布丁|牛奶炖蛋/, custard('#fdf6e6')],
  [
    /提拉米苏/,
    laid(() => brush => dough.cakeSquare('#6b3f28', '#f7e8c8')(brush) + whole.dusting('#3a2014')(brush), {
      count: [2, 2],
      size: 1.9,
      turn: 0,
    }),
  ],
  [/慕斯/, laid(dish => whole.moulded('#fdf3dc', mainColour(dish)), { count: 3, size: 2.5 })],
  [/杨枝甘露|西米露|银耳|甜汤|糖水|芋头羹/, soup],

  // Fish and what else is served whole
  [/松鼠鱼|糖醋鲤鱼/, fish('#d98a3a', '#f3cf9a', '#cf4420')],
  [/鱼头/, laid(() => whole.fishHead, { count: 1, size: 4.2, turn: 0, colour: '#b9ab94', garnish: true })],
  [
    /秋刀鱼/,
    laid(() => slender(sea.wholeFish('#7c8794', '#e6dccb')), {
      count: [1, 3],
      size: 2.6,
      in: 'platter',
      turn: 0,
    }),
  ],
  [/清蒸.*[鱼鲈](?!柳)|清蒸鳜鱼/, fish('#87867a', '#e9e2cf', '#a9743c')],
  [/(红烧|干烧).*(?<!带)鱼/, fish('#a9683a', '#e0b078', '#7c3a18')],
  [/(?<!赛)螃蟹|大闸蟹/, laid(() => sea.crab(), { count: 3, size: 1.9, in: 'steamer' })],
  [/炒蟹/, laid(() => sea.crab(), { count: 3, size: 1.85, under: inSauce('#c9702c'), garnish: true })],
  [/扇贝/, laid(() => sea.scallop, { count: 6, size: 1.7, garnish: true })],
  [
    /开背虾|白灼虾|大虾|椒盐虾|炒虾$/,
    laid(() => sea.prawn(), {
      count: 8,
      size: 1.5,
      // Whether there is sauce is only known once a dish comes in, while this row is built
      // beforehand, so the test sits inside the function. Where sauceOf finds one, inSauce() makes
      // its drawing function, which is called at once with the same dish and reach; otherwise the
      // empty string leaves the plate bare. Rows such as 东坡肉 hand over inSauce() itself and so
      // leave out this test.
      under: (dish, reach) => (sauceOf(dish) ? inSauce()(dish, reach) : ''),
      garnish: true,
    }),
  ],
  [
    /白切鸡|葱油鸡|豉油鸡/,
    laid(dish => meat.choppedBird(/豉油/.test(dish.name) ? '#a9602c' : '#efc75c'), {
      count: [2, 7],
      size: 1.85,
      turn: 0.05,
      garnish: true,
    }),
  ],
  [
    /盐焗鸡|八宝鸭/,
    laid(dish => whole.wholeBird(/鸭/.test(dish.name) ? '#a8552a' : '#dd9c40'), {
      count: 1,
      size: 3.6,
      in: 'platter',
      turn: 0,
    }),
  ],
  [/东坡肉/, laid(() => meat.porkBelly('#9a3f20'), { count: 4, size: 1.95, under: inSauce() })],
  [
    /四喜丸子/,
    laid(() => meat.meatball('#a35a34'), { count: 4, size: 2.05, under: inSauce(), garnish: true }),
  ],
  [/蹄髈/, laid(() => meat.trotter('#9c4522'), { count: 1, size: 4, under: inSauce(), garnish: true })],
  [
    /珍珠丸子/,
    laid(
      () => brush =>
        brush.body(oval(1), '#f7efdc', { height: 0.12 }) +
        whole.strewn(grain('#fffaf0'), 26, 0.42, 0.16)(brush),
      { count: 7, size: 1.5, in: 'steamer' },
    ),
  ],
  [
    /扣肉|白肉$|酱牛肉/,
    laid(
      dish =>
        /牛/.test(dish.name)
          ? meat.meatSlice('#7c3f2a', '#b87a54')
          : meat.meatSlice(/白肉/.test(dish.name) ? '#dcae98' : '#9c4522', '#f6e2c2'),
      { count: [2, 7], size: 1.75, turn: 0.05, garnish: true },
    ),
  ],
  [
    /糯米藕/,
    laid(() => disc('#9c5a34', '#d99a66', lotusHoles('#fbf0d8')), {
      count: 8,
      size: 1.75,
      under: inSauce('#b5652c'),
      garnish: true,
    }),
  ],
  [
    /苦瓜酿肉/,
    laid(
      () => brush =>
        hoop('#74a83f', '#b5764c')(brush) +
        brush.dot([0, 0], 0.34, '#b5764c') +
        brush.dot([-0.06, -0.06], 0.22, '#c98d62', 0.7),
      { count: 9, size: 1.5 },
    ),
  ],
  [/酿青椒/, laid(() => whole.stuffedPepper, { count: 6, size: 1.8 })],
  [/虎皮青椒/, laid(() => whole.wholePepper(), { count: [1, 6], size: 2.1, turn: 0 })],
  [/蜜薯/, laid(() => whole.roastedRoot(), { count: [1, 3], size: 2.5, in: 'paper', turn: -0.2 })],
  [/红烧荷包蛋/, laid(() => eggs.friedEgg, { count: 5, size: 2, under: inSauce() })],
  [
    /茶叶蛋|鹌鹑蛋/,
    laid(dish => eggs.wholeEgg(/茶叶/.test(dish.name) ? '#b57a48' : '#e0a658'), { count: 8, size: 1.5 }),
  ],
  [/皮冻/, laid(() => cube('#e3c79a'), { count: [4, 4], size: 1.2, turn: 0, garnish: true })],
  [
    /丸$|软丸|小丸$/,
    laid(dish => meat.meatball(mix('#e9c8a4', mainColour(dish), 0.4)), { count: 7, size: 1.5 }),
  ],

  // By what it is eaten from
  [/拼盘/, heaped('steamer')],
  [/豆腐脑/, custard('#fbf5e8')],
  [/粥|燕麦糊|麦片碗|燕麦杯/, porridge],
  [/蛋羹|蒸蛋|水蛋|炖蛋|蒸水蛋/, custard()],
  [/泥$|糊$|蓉$|昔$/, pureed],
  [/泡饭/, riceInBroth],
  [/炒饭|焖饭|炒软饭|豌豆饭/, friedRice],
  [/饭$/, withRice],
  [/[拌炒凉冷焖干酱]面$|意面|炒米粉/, noodles('dry')],
  [/面$|米线|面碎$/, noodles('soup')],
  [/(?<!上)汤|羹|腌笃鲜|涮|白肉锅|酸菜鱼|水煮/, soup],
  [/砂锅|煲/, heaped('pot')],
  [/干锅/, heaped('pan')],
]

/**
 * Looks only at name and pack, so a change to the ingredients never leads to another row, though
 * it may change the colours and pieces within it. What comes back is the Serve itself, not a
 * drawing: the caller still has to call it with the dish.
 */
export function serveAs({ name, pack }: Dish): Serve {
  // The pack is asked before MENU because names of drinks fit rows meant for food. One ending in 昔
  // would otherwise be served by pureed, and not in the cup or glass that drink chooses.
  if (pack === 'drinks') return drink
  // The same holds for sauces, which are often named after what is dipped in them: 饺子蘸料 would fit
  // the row for 饺 and become eight dumplings.
  if (pack === 'dipping-sauces') return dip
  // A narrow pattern has to stand above a wider one that fits the same name: 蛋饺 gets its yellow
  // wrapper only because its row comes before 饺, and 炒饭 would end up with withRice if 饭$ came
  // first. Some patterns make way by themselves: 牛奶吐司 is kept out of the earlier row for 吐司 and
  // reaches its own further down. A name that fits nothing, such as 赛螃蟹, is heaped. The patterns
  // are shared between calls, so they must not get the g flag, with which test would remember its
  // last position.
  return MENU.find(([words]) => words.test(name))?.[1] ?? heaped()
}
