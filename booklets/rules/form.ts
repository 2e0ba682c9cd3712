/*
 * Checks how a recipe is written: its fields and their types, then wording, ingredient lines and
 * what its pack asks for. The type check has to come first and find nothing, because the other
 * rules call string and array methods without looking. Each rule yields its messages and carries
 * on where it can, so a writer sees many faults at once. What differs between packs stands in one
 * table, which the last rule looks up by the recipe's pack.
 */
import { legacyBooklet } from '../../src/curated/packs/legacyBooklets'
import { findUnit } from '../../src/domain/units'
import { ingredientOf } from '../ingredientLine'
import type { BookletRecipe } from '../recipes'

/**
 * Serves twice: a field listed here must be present unless it is optional, and a field not listed
 * is refused. A new recipe field has to be added here first.
 */
const FIELDS =
  'id pack group name category tags difficulty minutes servings tools about yield ingredients notEaten steps picture'.split(
    ' ',
  )
const LISTS = ['tags', 'tools', 'ingredients', 'notEaten', 'steps'] as const
/**
 * These may be left out, but once given they are checked like the others: an empty notEaten is a
 * fault.
 */
const OPTIONAL = ['yield', 'notEaten', 'picture']

/** YAML makes something else of a text that holds ": " or begins with a digit, quietly. The other rules rely on this one. */
export function* shape(recipe: BookletRecipe): Generator<string> {
  for (const field of FIELDS) {
    // Taken as unknown because the declared type says nothing about what the YAML really held.
    const value: unknown = recipe[field as keyof BookletRecipe]
    // Loose equality catches a missing key as well as one with nothing after it, which YAML reads
    // as null.
    if (value == null) {
      if (!OPTIONAL.includes(field)) yield `${field} is missing`
    } else if (LISTS.some(list => list === field)) {
      if (!Array.isArray(value) || value.length === 0) yield `${field} must be a list that holds something`
      else if (value.some(text => typeof text !== 'string')) yield `${field} must hold texts: quote them`
    } else if (field === 'minutes' || field === 'servings') {
      // Number.isInteger does not convert, so a quoted "30" is refused as well as 2.5 and 0.
      if (!Number.isInteger(value) || Number(value) < 1) yield `${field} must be a whole number`
    } else if (typeof value !== 'string') yield `${field} must be a text: quote it`
  }
  for (const field of Object.keys(recipe)) if (!FIELDS.includes(field)) yield `there is no field "${field}"`
}

/**
 * yield is a reserved word inside a generator, hence the name batch. Ingredient lines are not
 * among these texts, since they need the space between name and amount.
 */
function* texts({ name, about, tags, tools, steps, yield: batch = '' }: BookletRecipe): Generator<string> {
  for (const text of [name, about, batch, ...tags, ...tools, ...steps]) {
    if (/\s/.test(text)) yield `"${text}": take out the spaces`
    // A point is allowed only before a digit, so 1.5 passes.
    if (/[,;:!?()"'~]|\.(?!\d)/.test(text)) yield `"${text}": use Chinese punctuation`
    if (/\d(克|毫升|公斤|千克|斤)/.test(text)) yield `"${text}": write g and ml`
    if (/\d+(°C|度|°)/.test(text)) yield `"${text}": write the heat as 200℃`
    if (/适量|少许/.test(text)) yield `"${text}": say how much instead of 适量 or 少许`
  }
  if (!about.endsWith('。')) yield 'end about with 。'
  for (const step of steps) if (!step.endsWith('。')) yield `"${step}": end the step with 。`
  if (steps.length < 2 || steps.length > 8) yield `write 2 to 8 steps, not ${steps.length}`
  for (const list of [tags, tools, steps]) {
    // Finds the first text that already stood earlier: in a list of A, B, A the last has index 2
    // but indexOf gives 0.
    const again = list.find((text, index) => list.indexOf(text) < index)
    if (again) yield `"${again}" stands twice`
  }
}

/**
 * Brackets hold alternatives for one letter: [降去败清]火 covers 降火, 去火, 败火 and 清火.
 */
const CURES =
  /补血|补气|补肾|补脑|益气|活血|化瘀|[祛去除]湿|祛寒|驱寒|散寒|暖宫|暖胃|养[胃颜生肝心阴血]|护[肝胃]|健脾|开胃健|滋[补阴]|美白|排毒|解毒|清热|清肺|润肺|润肠|通便|[降去败清]火|明目|止咳|化痰|消炎|抗癌|防癌|抗衰|免疫|降血[压糖脂]|减肥|瘦身|助眠|安神|益智|长高|长个|[下催通]奶|调理|食疗|功效|疗效|痛经|治疗|增强体质/

function* promises({ name, about, tags, steps }: BookletRecipe): Generator<string> {
  for (const text of [name, about, ...tags, ...steps]) {
    // Only the first match in each text is told.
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
      // Without a parsed name the line never enters names, so a notEaten entry meant for it is
      // reported too.
      continue
    }
    const { name, food, unit, note } = ingredient
    if (names.includes(name)) yield `"${name}" stands twice: join the lines or say in （） what each is for`
    names.push(name)
    // An amount is enough in three cases: a pinch or drop, a unit measured in g or ml, or a note
    // with a figure such as 约300g.
    const weighed =
      /^[撮滴]$/.test(unit) || ['g', 'ml'].includes(findUnit(unit).measure) || /\d(g|ml)/.test(note)
    // Food and unit are joined for the pattern: 鸡蛋 counted in 个 becomes 鸡蛋个 and needs no weight.
    if (!weighed && !COUNTED.test(food + unit)) yield `"${line}": add the weight, such as （约300g）`
  }
  // Runs after the loop, when names is complete. An entry may leave out the bracketed part: 葱 also
  // fits a line named 葱（装饰）.
  for (const name of notEaten)
    if (!names.includes(name) && !names.some(known => known.replace(/（.*/, '') === name))
      yield `notEaten: no line is named "${name}"`
}

interface PackRules {
  /**
   * Allowed categories, parted by single spaces.
   */
  categories: string
  /**
   * Runs after the checks that all packs share.
   */
  tags?: (recipe: BookletRecipe) => Generator<string>
  /** Written for every recipe. */
  yield?: true
}

/** Tags that come before the others by themselves. */
const OWN_TAGS = /^([春夏秋冬]季|家庭烘焙|宝宝辅食|.*个月)$/

const NUTRIENTS = '蛋白质 维生素 膳食纤维 铁 钙 锌 DHA'.split(' ')

/**
 * The keys are the only packs accepted, and each is also the prefix of its recipes' ids.
 */
const PACKS: Record<string, PackRules> = {
  seasonal: { categories: '荤菜 素菜 汤羹 主食 甜品' },
  'dessert-baking': { categories: '甜品', yield: true },
  drinks: {
    categories: '饮品',
    yield: true,
    // The order of the tags matters here: temperature, caffeine, kind. A missing tag is read as
    // empty text and so gets the same message as a wrong one.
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
      // 20 minutes still counts as 快手早餐, 21 as 家常早餐.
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
      // No test for an empty list is needed, as shape has refused it before.
      if (tags.length > 3 || !tags.every(tag => NUTRIENTS.includes(tag)))
        yield `the tags are 1 to 3 of ${NUTRIENTS.join(', ')}`
    },
  },
}

function* packForm(recipe: BookletRecipe): Generator<string> {
  const rules = PACKS[recipe.pack]
  // Yields the message and stops, since everything below needs the pack's rules.
  if (!rules) return yield `there is no pack "${recipe.pack}"`
  if (!recipe.id.startsWith(`${recipe.pack}-`)) yield `the id begins with "${recipe.pack}-"`
  if (!rules.categories.split(' ').includes(recipe.category)) yield `category is one of ${rules.categories}`
  if (!['简单', '中等', '进阶'].includes(recipe.difficulty)) yield 'difficulty is 简单, 中等 or 进阶'
  if (recipe.servings > 99) yield 'servings is 99 at most'
  if (rules.yield && !recipe.yield) yield 'yield is missing: what one batch makes'
  // Of the booklets that the back end serves, the app has a table of ids and groups.
  const known = legacyBooklet(recipe.pack)
  // Packs without a table skip this. Otherwise id and group must agree with it, so changing either
  // in the recipe alone is a fault.
  if (known && known.items.get(recipe.id) !== `legacy:${recipe.group}`)
    yield 'the app knows this id in no group, or in another'
  const own = recipe.tags.find(tag => OWN_TAGS.test(tag))
  if (own) yield `leave out the tag ${own}: it comes by itself`
  if (rules.tags) yield* rules.tags(recipe)
}

/**
 * shape is left out because faultsOf runs it beforehand and goes on to these only if it found
 * nothing.
 */
export const form = [texts, promises, lines, packForm]
