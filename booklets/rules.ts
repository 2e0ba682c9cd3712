import legacyBooklets from '../src/curated/packs/legacyBooklets.json'
import { weigh } from './foods'
import { ingredientOf } from './ingredientLine'
import type { BookletRecipe } from './recipes'

/** What a rule finds wrong with a recipe, told to its writer. */
type Rule = (recipe: BookletRecipe) => Generator<string>

const FIELDS =
  'id pack group name category tags difficulty minutes servings tools about yield ingredients notEaten steps picture'.split(
    ' ',
  )
const LISTS = ['tags', 'tools', 'ingredients', 'notEaten', 'steps'] as const
const OPTIONAL = ['yield', 'notEaten', 'picture']

/** YAML makes something else of a text that holds ": " or begins with a digit, quietly. The other rules rely on this one. */
function* shape(recipe: BookletRecipe): Generator<string> {
  for (const field of FIELDS) {
    const value: unknown = recipe[field as keyof BookletRecipe]
    if (value == null) {
      if (!OPTIONAL.includes(field)) yield `${field} is missing`
    } else if (LISTS.some(list => list === field)) {
      if (!Array.isArray(value) || value.length === 0) yield `${field} must be a list that holds something`
      else if (value.some(text => typeof text !== 'string')) yield `${field} must hold texts: quote them`
    } else if (field === 'minutes' || field === 'servings') {
      if (!Number.isInteger(value) || Number(value) < 1) yield `${field} must be a whole number`
    } else if (typeof value !== 'string') yield `${field} must be a text: quote it`
  }
  for (const field of Object.keys(recipe)) if (!FIELDS.includes(field)) yield `there is no field "${field}"`
}

function* texts({ name, about, tags, tools, steps, yield: batch = '' }: BookletRecipe): Generator<string> {
  for (const text of [name, about, batch, ...tags, ...tools, ...steps]) {
    if (/\s/.test(text)) yield `"${text}": take out the spaces`
    if (/[,;:!?()"'~]|\.(?!\d)/.test(text)) yield `"${text}": use Chinese punctuation`
    if (/\d(克|毫升|公斤|千克|斤)/.test(text)) yield `"${text}": write g and ml`
    if (/\d+(°C|度|°)/.test(text)) yield `"${text}": write the heat as 200℃`
    if (/适量|少许/.test(text)) yield `"${text}": say how much instead of 适量 or 少许`
  }
  if (!about.endsWith('。')) yield 'end about with 。'
  for (const step of steps) if (!step.endsWith('。')) yield `"${step}": end the step with 。`
  if (steps.length < 2 || steps.length > 8) yield `write 2 to 8 steps, not ${steps.length}`
  for (const list of [tags, tools, steps]) {
    const again = list.find((text, index) => list.indexOf(text) < index)
    if (again) yield `"${again}" stands twice`
  }
}

const CURES =
  /补血|补气|补肾|补脑|益气|活血|化瘀|[祛去除]湿|祛寒|驱寒|散寒|暖宫|暖胃|养[胃颜生肝心阴血]|护[肝胃]|健脾|开胃健|滋[补阴]|美白|排毒|解毒|清热|清肺|润肺|润肠|通便|[降去败清]火|明目|止咳|化痰|消炎|抗癌|防癌|抗衰|免疫|降血[压糖脂]|减肥|瘦身|助眠|安神|益智|长高|长个|[下催通]奶|调理|食疗|功效|疗效|痛经|治疗|增强体质/

function* promises({ name, about, tags, steps }: BookletRecipe): Generator<string> {
  for (const text of [name, about, ...tags, ...steps]) {
    const found = CURES.exec(text)
    if (found) yield `"${text}": promises a cure (${found[0]})`
  }
}

/** Foods whose pieces the food values know by weight. */
const COUNTED = /^(鸡蛋.*个|大蒜.*瓣|生姜.*片|(小葱|大葱).*根|(干辣椒|花椒|八角|红枣).*)$/

function* lines({ ingredients, notEaten = [] }: BookletRecipe): Generator<string> {
  if (ingredients.length > 20) yield 'write at most 20 ingredient lines'
  const names: string[] = []
  for (const line of ingredients) {
    const ingredient = ingredientOf(line)
    if (!ingredient) {
      yield `"${line}": write a name, one space and an amount with a unit, such as "番茄 2个（约300g）"`
      continue
    }
    const { name, food, unit, note } = ingredient
    if (names.includes(name)) yield `"${name}" stands twice: join the lines or say in （） what each is for`
    names.push(name)
    const weighed = /^(g|ml|茶匙|汤匙|小匙|勺|匙|撮|滴)$/.test(unit) || /\d(g|ml)/.test(note)
    if (!weighed && !COUNTED.test(food + unit)) yield `"${line}": add the weight, such as （约300g）`
  }
  for (const name of notEaten)
    if (!names.includes(name) && !names.some(known => known.replace(/（.*/, '') === name))
      yield `notEaten: no line is named "${name}"`
}

interface PackRules {
  categories: string
  tags?: (recipe: BookletRecipe) => Generator<string>
  /** Written for every recipe. */
  yield?: true
}

/** Tags that come before the others by themselves. */
const OWN_TAGS = /^([春夏秋冬]季|家庭烘焙|宝宝辅食|.*个月)$/

const NUTRIENTS = '蛋白质 维生素 膳食纤维 铁 钙 锌 DHA'.split(' ')

const PACKS: Record<string, PackRules> = {
  seasonal: { categories: '荤菜 素菜 汤羹 主食 甜品' },
  'dessert-baking': { categories: '甜品', yield: true },
  drinks: {
    categories: '饮品',
    yield: true,
    *tags({ tags }) {
      if (!/^(热饮|冰饮|冷饮)$/.test(tags[0] ?? '')) yield 'begin the tags with 热饮, 冰饮 or 冷饮'
      if (!/^[含无]咖啡因$/.test(tags[1] ?? '')) yield 'the second tag is 含咖啡因 or 无咖啡因'
      if (!/^(茶|咖啡|奶饮|果饮|谷物)$/.test(tags[2] ?? ''))
        yield 'the third tag is 茶, 咖啡, 奶饮, 果饮 or 谷物'
    },
  },
  festival: { categories: '凉菜 荤菜 素菜 汤羹 主食 甜品' },
  'quick-breakfast': {
    categories: '主食 粥 蛋类 小食',
    *tags({ tags, minutes }) {
      const first = minutes <= 20 ? '快手早餐' : '家常早餐'
      if (tags[0] !== first) yield `with ${minutes} minutes the first tag is ${first}`
      if (!tags[1]) yield 'the second tag says which kind of breakfast it is'
    },
  },
  'dipping-sauces': {
    categories: '蘸料',
    *tags({ tags }) {
      if (!/^(不辣|微辣|辣)$/.test(tags[1] ?? '')) yield 'the second tag is 不辣, 微辣 or 辣'
    },
  },
  'home-cooking': { categories: '荤菜 素菜 水产 蛋类 主食' },
  'period-warm-food': { categories: '汤羹 甜汤' },
  'baby-food': {
    categories: '辅食',
    *tags({ tags }) {
      if (tags.length > 3 || !tags.every(tag => NUTRIENTS.includes(tag)))
        yield `the tags are 1 to 3 of ${NUTRIENTS.join(', ')}`
    },
  },
}

/** Of the booklets that the back end serves, the app has a table of ids and groups. */
function isInPlace({ pack, group, id }: BookletRecipe): boolean {
  const { groups, items } = legacyBooklets[pack as keyof typeof legacyBooklets]
  return items.some(([recipeId, place]) => recipeId === id && groups[Number(place)] === group)
}

function* packForm(recipe: BookletRecipe): Generator<string> {
  const rules = PACKS[recipe.pack]
  if (!rules) return yield `there is no pack "${recipe.pack}"`
  if (!recipe.id.startsWith(`${recipe.pack}-`)) yield `the id begins with "${recipe.pack}-"`
  if (!rules.categories.split(' ').includes(recipe.category)) yield `category is one of ${rules.categories}`
  if (!['简单', '中等', '进阶'].includes(recipe.difficulty)) yield 'difficulty is 简单, 中等 or 进阶'
  if (recipe.servings > 99) yield 'servings is 99 at most'
  if (rules.yield && !recipe.yield) yield 'yield is missing: what one batch makes'
  if (recipe.pack in legacyBooklets && !isInPlace(recipe))
    yield 'the app knows this id in no group, or in another'
  const own = recipe.tags.find(tag => OWN_TAGS.test(tag))
  if (own) yield `leave out the tag ${own}: it comes by itself`
  if (rules.tags) yield* rules.tags(recipe)
}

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
/** Small, round and firm: safe only once the steps have made something else of them. */
const ROUND = /豌豆|毛豆|黄豆|红豆|绿豆|黑豆|蚕豆|芸豆|鹰嘴豆|玉米粒|蓝莓|葡萄|提子|樱桃|圣女果|小番茄/
const MADE_SMALL = /泥|糊|蓉|碎|末|压|碾|磨|捣|打成|搅打|料理机|切|对半|一半|捏/
const EATEN_COOKED = /蛋(?!糕)|肉|鸡|鸭|鱼|虾|肝|蛤|贝|蟹/
const HEAT = /煮|蒸|煎|炒|烤|焯|炖|焖|烫|熬|煲|炸|烙/

function* babyFood({ pack, group, ingredients, steps }: BookletRecipe): Generator<string> {
  if (pack !== 'baby-food') return
  const method = steps.join('')
  for (const line of ingredients) {
    const { name, food } = ingredientOf(line) ?? { name: line, food: line }
    for (const refusal of BABY_REFUSALS)
      if (
        refusal.food.test(food) &&
        !refusal.unless?.test(name) &&
        (!refusal.untilOne || group !== '12–24个月')
      )
        yield `"${line}": ${refusal.why}`
    if (ROUND.test(food) && !MADE_SMALL.test(name + method))
      yield `"${line}": have it mashed or cut in the steps`
    if (EATEN_COOKED.test(food) && !HEAT.test(method)) yield `"${line}": have it cooked through in the steps`
  }
}

/** The last word on a line's food is its kind: 去骨鸡腿肉 is a 肉, 食用油 an 油. */
function isMentioned(food: string, text: string): boolean {
  const pairs = [...food].slice(1).map((letter, index) => food[index] + letter)
  return text.includes(food.slice(-1)) || pairs.some(pair => text.includes(pair))
}

function* unused({ ingredients, steps }: BookletRecipe): Generator<string> {
  const method = steps.join('')
  if (/(所有|全部|其余|其他|剩下|剩余)的?(材料|食材|调料|原料|配料|蔬菜|粉类)|材料全部|调料/.test(method))
    return
  for (const line of ingredients) {
    const food = ingredientOf(line)?.food
    if (food && !isMentioned(food, method)) yield `"${line}": no step uses it`
  }
}

/** What steps like to use and lists like to forget: how steps call it, and how a line may. */
const FORGOTTEN: [inSteps: RegExp, inLines: RegExp][] = [
  [/(?<![不别免再另])[加放撒下倒]入?[^，。、无]{0,3}盐(?!水)/, /盐/],
  [/(?<![不别免再另])[加放撒下倒]入?[^，。、无]{0,3}糖/, /糖|蜂蜜/],
  [/生抽/, /生抽/],
  [/老抽/, /老抽/],
  [/蚝油/, /蚝油/],
  [/料酒/, /料酒|黄酒/],
  [/[陈香米白]醋/, /醋/],
  [/淀粉(?!水)/, /淀粉/],
  [/(芝麻|香)油/, /(芝麻|香)油/],
  [/胡椒/, /胡椒/],
  [/(?<![不别免再另])[倒放加刷]入?[^，。、]{0,3}油(?!锅|温)/, /油|五花|肥/],
  [/姜[片丝末]/, /姜/],
  [/蒜[末蓉片泥]/, /蒜/],
  [/葱[花段白丝末]/, /葱/],
  [/香菜/, /香菜/],
  [/黄油/, /黄油/],
  [/牛奶/, /牛奶/],
  [/蛋[液黄白清]|鸡蛋/, /蛋/],
]

function* unlisted({ ingredients, steps }: BookletRecipe): Generator<string> {
  const listed = ingredients.join('')
  for (const [inSteps, inLines] of FORGOTTEN) {
    const used = inSteps.exec(steps.join(''))
    if (used && !inLines.test(listed)) yield `the steps say "${used[0]}": which line is it?`
  }
}

function* unknown({ ingredients, notEaten = [] }: BookletRecipe): Generator<string> {
  for (const line of ingredients)
    if (!weigh(line) && !notEaten.includes(ingredientOf(line)?.name ?? ''))
      yield `"${line}": foods.csv knows no such food, or no weight for it`
}

function* time({ minutes, steps }: BookletRecipe): Generator<string> {
  const spans = [...steps.join('').matchAll(/(\d+(?:\.\d+)?)(?:[-～到至]\d+)?(?:个)?(分钟|小时)/g)]
  const longest = Math.max(0, ...spans.map(([, count, unit]) => Number(count) * (unit === '小时' ? 60 : 1)))
  if (longest > minutes) yield `a step takes ${longest} minutes, the whole dish only ${minutes}`
}

const found = (rules: Rule[], recipe: BookletRecipe): string[] => rules.flatMap(rule => [...rule(recipe)])

/** What has to be mended. */
export function faultsOf(recipe: BookletRecipe): string[] {
  const misshapen = found([shape], recipe)
  return misshapen.length ? misshapen : found([texts, promises, lines, packForm, babyFood], recipe)
}

/** What a script can't be sure of: a person looks at it. */
export function doubtsOf(recipe: BookletRecipe): string[] {
  return found([shape], recipe).length ? [] : found([unused, unlisted, unknown, time], recipe)
}

/** One food under two names, in names of dishes. */
const SAME_FOOD: [RegExp, string][] = [
  [/西红柿/g, '番茄'],
  [/马铃薯|洋芋/g, '土豆'],
  [/地瓜|番薯/g, '红薯'],
  [/卷心菜|圆白菜|洋白菜/g, '包菜'],
  [/菜花/g, '花菜'],
  [/青瓜/g, '黄瓜'],
  [/花甲|蛤蜊/g, '花蛤'],
  [/鸡蛋/g, '蛋'],
  [/奶酪|芝士/g, '乳酪'],
  [/莲藕/g, '藕'],
  [/蒜泥/g, '蒜蓉'],
  [/凤梨/g, '菠萝'],
  [/熘/g, '溜'],
]

/** The same for 番茄炒鸡蛋 and 蛋炒西红柿. */
const dishKey = (name: string): string =>
  [...SAME_FOOD.reduce((key, [names, one]) => key.replace(names, one), name)].sort().join('')

/** What no two recipes share, in whichever booklets they stand. */
const OWN: [keyOf: (recipe: BookletRecipe) => string, fault: string][] = [
  [({ id }) => id, 'has the same id'],
  [({ name }) => dishKey(name), 'is the same dish'],
  [({ about }) => about, 'has the same about'],
]

/** What two recipes wrongly share, told of each of them. */
export function* repeatsAmong(recipes: BookletRecipe[]): Generator<[BookletRecipe, string]> {
  for (const [keyOf, fault] of OWN) {
    const known = new Map<string, BookletRecipe>()
    for (const recipe of recipes) {
      const other = known.get(keyOf(recipe))
      if (other) {
        yield [recipe, `${other.id} ${other.name} ${fault}`]
        yield [other, `${recipe.id} ${recipe.name} ${fault}`]
      } else known.set(keyOf(recipe), recipe)
    }
  }
}
