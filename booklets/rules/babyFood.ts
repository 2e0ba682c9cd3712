/*
 * Checks recipes against what babies may not eat and yields one message for each problem, so a
 * sound recipe yields nothing. The honey warning is asked of recipes from any pack, while the rest
 * applies to the baby-food pack alone. There each ingredient line goes through the table of
 * refusals, then the salt, choking and cooking tests, and can earn several messages.
 */
import { ingredientOf } from '../ingredientLine'
import type { BookletRecipe } from '../recipes'

/** Refused in food for babies: the name of an ingredient, unless what makes it safe is said. */
const BABY_REFUSALS: { food: RegExp; unless?: RegExp; why: string; untilOne?: true }[] = [
  {
    food: /盐|糖|酱油|生抽|老抽|豉|蚝油|鱼露|料酒|黄酒|味精|鸡精|味噌|豆瓣|腐乳|甜面酱|黄豆酱|咖喱|沙拉酱|番茄酱|醋|浓汤宝|榨菜|火腿|香肠|培根|腊|咸/,
    unless: /无盐|无糖|低糖|无添加/,
    why: 'no salt, sugar or seasoning in the first year',
    untilOne: true,
  },
  { food: /果汁|橙汁|苹果汁/, why: 'no juice in the first year', untilOne: true },
  { food: /蜂蜜/, why: 'no honey: cooking does not make it safe for babies', untilOne: true },
  { food: /料酒|黄酒|米酒|酒酿|咖啡|茶叶|辣椒|花椒|味精|鸡精/, why: 'not for babies' },
  { food: /金枪鱼|剑鱼|旗鱼|鲨鱼|马鲛/, why: 'too much mercury: take 鳕鱼, 三文鱼, 龙利鱼, 鲈鱼 or 黄花鱼' },
  { food: /爆米花|果冻|汤圆|糯米|年糕|魔芋/, why: 'babies choke on it' },
  {
    food: /花生|核桃|杏仁|腰果|松子|榛子|开心果|瓜子|板栗|芝麻|坚果/,
    unless: /酱|粉|泥|油/,
    why: 'babies choke on nuts and seeds: use a thin smooth paste',
  },
]
const MOST_SALT_G = 0.3

/** Small, round and firm: safe only once the steps have made something else of them. */
const ROUND = /豌豆|毛豆|黄豆|红豆|绿豆|黑豆|蚕豆|芸豆|鹰嘴豆|玉米粒|蓝莓|葡萄|提子|樱桃|圣女果|小番茄/
const MADE_SMALL = /泥|糊|蓉|碎|末|压|碾|磨|捣|打成|搅打|料理机|切|对半|一半|捏/
/**
 * The lookahead keeps 蛋糕 from counting as egg.
 */
const EATEN_COOKED = /蛋(?!糕)|肉|鸡|鸭|鱼|虾|肝|蛤|贝|蟹/
const HEAT = /煮|蒸|煎|炒|烤|焯|炖|焖|烫|熬|煲|炸|烙/

/** Households with a baby cook from every booklet. */
export function* honey({ about, ingredients }: BookletRecipe): Generator<string> {
  // The warning counts when 蜂蜜 and 岁 both stand in about, in either order.
  if (ingredients.some(line => line.startsWith('蜂蜜')) && !/蜂蜜.*岁|岁.*蜂蜜/.test(about))
    yield 'end about with 有蜂蜜，一岁以下的宝宝不能吃。'
}

export function* babyFood({ pack, group, ingredients, steps }: BookletRecipe): Generator<string> {
  if (pack !== 'baby-food') return
  const method = steps.join('')
  for (const line of ingredients) {
    // A line that can't be parsed is tested whole, as name and food alike.
    const { name = line, food = line, quantity } = ingredientOf(line) ?? {}
    // For 12–24个月 the untilOne entries are passed over, the others still hold: 料酒 then gets one
    // message instead of two.
    for (const refusal of BABY_REFUSALS)
      if (
        refusal.food.test(food) &&
        !refusal.unless?.test(name) &&
        (!refusal.untilOne || group !== '12–24个月')
      )
        yield `"${line}": ${refusal.why}`
    // Exactly 0.3 passes.
    if (food === '盐' && Number(quantity) > MOST_SALT_G) yield `"${line}": at most ${MOST_SALT_G}g of salt`
    if (ROUND.test(food) && !MADE_SMALL.test(name + method))
      yield `"${line}": have it mashed or cut in the steps`
    if (EATEN_COOKED.test(food) && !HEAT.test(method)) yield `"${line}": have it cooked through in the steps`
  }
}
