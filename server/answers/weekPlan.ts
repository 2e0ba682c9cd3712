import { inferRecipeIngredientCategory, normalizeIngredientName } from '../../src/domain/ingredientNames'

interface Dish {
  id: number
  /** Name and ingredients, for looking up words. */
  text: string
  kind: 'meat' | 'vegetables' | 'soup' | 'staple'
  forBreakfast: boolean
  sweet: boolean
}

interface Meal {
  id: string
  kind: 'breakfast' | 'snack' | 'main'
}

const BREAKFAST =
  /粥|豆浆|包子|馒头|花卷|煎饼|蛋饼|吐司|三明治|面包|燕麦|麦片|鸡蛋羹|早餐|porridge|oat|toast|pancake|breakfast/i
const SWEET = /甜品|蛋糕|布丁|饼干|糖水|奶昔|冰淇淋|dessert|cake|cookie/i

/** Wishes that make some dishes fit better than others. */
const WISHES = [
  {
    said: /清淡|低卡|少油|低脂|light|low calorie|less oil|low fat/i,
    avoided: /炸|红烧|五花|肥|油焖|干锅|麻辣|fried/i,
  },
  { said: /控糖|sugar control/i, avoided: /糖|蜜|甜/ },
  { said: /低盐|low sodium/i, avoided: /腌|咸|腊|酱/ },
  { said: /微辣|spicy/i, liked: /辣|椒|麻婆|川菜|湘菜|spicy/i },
  { said: /高蛋白|增肌|high protein|muscle/i, liked: /鸡胸|牛肉|鱼|虾|蛋|豆腐|chicken|beef|fish|egg/i },
]

/**
 * Fills the asked meals from the listed recipes: what was cooked least comes first, no dish comes twice a day,
 * and the dishes of a meal differ in kind.
 */
export function planMeals(request: string): string {
  const dates = lines(request, '日期列表').filter(line => /^\d{4}-\d{2}-\d{2}$/.test(line))
  const meals = lines(request, '餐次列表').flatMap(readMeal)
  const wishes = request.slice(request.indexOf('【用户需求】'))
  const dishes = lines(request, '菜谱列表').flatMap(readDish).filter(allowedBy(wishes))
  const people = Number(/(\d+)\s*人/.exec(wishes)?.[1] ?? 2)
  const timesPlanned = new Map<Dish, number>()

  const planDay = () => {
    const today = new Set<Dish>()
    const planMeal = (meal: Meal) => {
      const chosen: Dish[] = []
      const cost = (dish: Dish) =>
        (timesPlanned.get(dish) ?? 0) * 10 +
        (suits(dish, meal) ? 0 : 25) +
        (chosen.some(({ kind }) => kind === dish.kind) ? 12 : 0) +
        tasteCost(dish, wishes)
      const size = meal.kind !== 'main' ? 1 : people > 3 ? 3 : 2
      while (chosen.length < size) {
        const left = dishes.filter(dish => !today.has(dish))
        const [first, ...others] = left
        if (!first) break
        const best = others.reduce((best, dish) => (cost(dish) < cost(best) ? dish : best), first)
        chosen.push(best)
        today.add(best)
        timesPlanned.set(best, (timesPlanned.get(best) ?? 0) + 1)
      }
      return chosen.map(({ id }) => id)
    }
    return Object.fromEntries(meals.map(meal => [meal.id, planMeal(meal)]))
  }
  return JSON.stringify({ plans: Object.fromEntries(dates.map(date => [date, planDay()])) })
}

/** The listed lines under a heading such as 【日期列表】, without their "- ". */
function lines(request: string, heading: string): string[] {
  const [, block = ''] = request.split(`【${heading}】`)
  return (block.split('\n【')[0] ?? '')
    .split('\n')
    .flatMap(line => (line.startsWith('- ') ? [line.slice(2)] : []))
}

function readMeal(line: string): Meal[] {
  const [, id, name = ''] = /^(.+?)（(.*)）$/.exec(line) ?? []
  if (!id) return []
  const text = `${id} ${name}`
  if (/早|breakfast/i.test(text)) return [{ id, kind: 'breakfast' }]
  return [{ id, kind: /茶|点心|加餐|夜宵|宵夜|snack|tea/i.test(text) ? 'snack' : 'main' }]
}

function readDish(line: string): Dish[] {
  const [, id, name = '', category = '', ingredients = ''] =
    /^id:(\d+) (.*) \[([^\]]*)\](?: 食材:(.*))?$/.exec(line) ?? []
  if (!id) return []
  const text = `${name} ${category} ${ingredients}`
  return [
    {
      id: Number(id),
      text,
      kind: dishKind(text, ingredients),
      forBreakfast: BREAKFAST.test(text),
      sweet: SWEET.test(text),
    },
  ]
}

function dishKind(text: string, ingredients: string): Dish['kind'] {
  if (/汤|羹|soup/i.test(text)) return 'soup'
  if (/主食|粥|饭|面条|拌面|炒面|汤面|饼|饺|粉丝|noodle|rice/i.test(text)) return 'staple'
  const [name = ''] = text.split(' ')
  return [name, ...ingredients.split('、')].some(isMeat) ? 'meat' : 'vegetables'
}

const isMeat = (name: string) =>
  ['肉类', '海鲜'].includes(inferRecipeIngredientCategory({ name: name.split(' ')[0] ?? '' }))

function suits(dish: Dish, { kind }: Meal): boolean {
  if (kind === 'breakfast') return dish.forBreakfast
  return kind === 'snack' ? dish.sweet || dish.kind === 'soup' : !dish.sweet && !dish.forBreakfast
}

function tasteCost({ text }: Dish, wishes: string): number {
  return WISHES.reduce((cost, { said, avoided, liked }) => {
    if (!said.test(wishes)) return cost
    return cost + (avoided?.test(text) ? 15 : 0) - (liked?.test(text) ? 8 : 0)
  }, 0)
}

/** Keeps out what someone must not eat. */
function allowedBy(wishes: string): (dish: Dish) => boolean {
  const refused = [...wishes.matchAll(/(?:不吃|不能吃|别吃|不要|忌口|忌|过敏)[：:\s]*([^。；;\n]+)/g)]
    .flatMap(([, foods = '']) => foods.split(/[，,、和]/))
    .concat([...wishes.matchAll(/([^\s，,、。；;：:对]{1,8})过敏/g)].map(([, food = '']) => food))
    .map(food => food.trim().replace(/^[的放加用有]+|等$/g, ''))
    .filter(Boolean)
    .flatMap(food => [food, normalizeIngredientName(food)])
  const vegetarian = /素食|吃素|vegetarian/i.test(wishes)
  return dish => {
    const names = dish.text.split(/[、\s]/)
    if (vegetarian && names.some(isMeat)) return false
    return !refused.some(
      food => dish.text.includes(food) || names.some(name => normalizeIngredientName(name) === food),
    )
  }
}
