import type { BookletRecipe } from '../recipes'
import { type Chance, createChance } from './chance'
import type { Piece } from './foods/cuts'
import { CUTS, type Cut, FOODS, type Food, GARNISHES } from './foods/known'
import { mix } from './light'

/** One food of a dish as it is seen. */
export interface Portion {
  food: Food
  colour: string
  piece: Piece
  size: number
  thin: boolean
  /** Its part of what is seen, all together 1. */
  share: number
}

/** What there is to see of a recipe. */
export interface Dish {
  name: string
  /** Everything the record says, for words that tell of the vessel or the sauce. */
  text: string
  steps: string
  pack: string
  /** Of baby food the age. */
  group: string
  chance: Chance
  portions: Portion[]
  garnishes: { piece: Piece; size: number }[]
}

/** Words that hold the name of another food. */
const MISLEADING =
  /鱼香|蚝油|鱼露|蚂蚁上树|赛螃蟹|虎皮(?!青椒)|牛奶|酸奶|奶油|牛轧|蛋糕|老婆|玉米面|米粉|鸡汤|面包|腐乳|豆豉|肉桂|豆腐脑/g

/** What only gives taste or holds together. */
const UNSEEN = /[粉油酱醋汁酒糖盐精水汤抽]$/

/** How cooking colours what takes on a colour. */
const COOKING: [words: RegExp, colour: string, share: number][] = [
  [/糖醋|锅包|咕[咾噜]|茄汁/, '#c8431f', 0.5],
  [/烧(?!卖|饼)|焖(?!饭)|卤|酱|大盘|宫保|三杯|东坡|可乐|豉油|梅菜|扣肉|腐乳|啤酒|熏|煲/, '#8c4312', 0.6],
  [/炸|煎|烤|椒盐|孜然|盐焗|干煸|避风塘|脆|辣子/, '#bd7128', 0.45],
  [/清|白|蒸|滑|汤|粥|羹|煮|水晶|涮/, '#efd6ae', 0.4],
]

const CUT_WORDS: Record<string, Cut> = {
  丝: '丝',
  条: '条',
  片: '片',
  丁: '丁',
  粒: '丁',
  块: '块',
  段: '块',
  斩: '斩',
  末: '末',
  碎: '末',
  蓉: '末',
  糜: '末',
}

/** How a food is cut, as a name tells ("土豆丝") or else a step ("土豆洗净切丝"). */
function findCut({ words, cuts }: Food, names: string, steps: string): Cut | undefined {
  if (cuts.炸 && /溜肉段|咕[咾噜]|酥肉|椒盐平菇/.test(names)) return '炸'
  const named = new RegExp(`(?:${words.source})(?:肉|软|腿)*([丝条片丁粒块段斩末碎蓉糜])`).exec(names)
  const told = new RegExp(
    `(?:${words.source})[^。；]{0,16}?(?:切|剁|撕|斩|改刀|拍)成?[^。；，、]{0,10}?([丝条片丁粒块段末碎])`,
  ).exec(steps)
  return CUT_WORDS[(named ?? told)?.at(-1) ?? '']
}

/** An ingredient's weight on the plate, "番茄 2个（约300g）"; a guess where it has none. */
function grams(line: string): number {
  const weighed = /(\d+(?:\.\d+)?)(?:g|ml)/.exec(line)
  // What was dried swells.
  if (weighed) return Number(weighed[1]) * (/^干(?!辣椒|米)|（干）/.test(line) ? 6 : 1)
  const [, count = '1', unit = ''] = /([\d.]+)(\S?)/.exec(line.split(' ').at(-1) ?? '') ?? []
  return Number(count) * (/蛋/.test(line) ? 50 : unit === '个' ? 60 : 5)
}

/** "鸡腿（带骨，斩块） 700g" as "鸡腿块 700g": of the notes only a cut matters. */
const withoutNotes = (line: string) =>
  line
    .replace(/（[^）]*?(?:斩|剁|骨切)[块段]）/g, '斩')
    .replace(/（[^）]*?(?:斩|切|剁|撕)成?([丝条片丁块段末])[^）]*）/g, '$1')
    .replace(/（.*?）/g, '')

/** The foods that a text names, each word read once. */
function foodsIn(text: string): Food[] {
  let rest = text.replace(MISLEADING, ' ')
  return FOODS.filter(({ words }) => {
    const found = words.test(rest)
    if (found) rest = rest.replace(new RegExp(words.source, 'g'), ' ')
    return found
  })
}

/** 肉 by itself is pork: where there is none in the list, it is another animal's, such as 虾肉. */
const PORK = /猪(?![肝血])|(?<![鸡牛羊])(?:里脊|肉末)|瘦肉|五花|排骨/

/** What is seen most of, and how much of each. */
function weighFoods(name: string, ingredients: readonly string[]): [Food, number][] {
  const weights = new Map<Food, number>()
  const add = (food: Food, weight: number) => weights.set(food, (weights.get(food) ?? 0) + weight)
  for (const line of ingredients) {
    const food = line.split(' ')[0]?.replace(/（.*/, '') ?? ''
    // An egg that the name doesn't speak of has gone into a batter or a filling, or there is little of it.
    const shown = !/蛋/.test(food) || /蛋/.test(name) ? 1 : /[饼糕派挞酥奶包炸锅丸]/.test(name) ? 0 : 0.5
    if (shown && !UNSEEN.test(food))
      for (const found of foodsIn(food).slice(0, 1)) add(found, grams(line) * shown)
  }
  const heaviest = Math.max(60, ...weights.values())
  // What gives a dish its name is seen, however little there is of it.
  const hasPork = !ingredients.length || PORK.test(ingredients.join())
  for (const food of foodsIn(name)) if (hasPork || !food.words.test('肉末')) add(food, heaviest)
  return [...weights]
    .sort((a, b) => b[1] - a[1])
    .filter(([, weight]) => weight > heaviest * 0.12)
    .slice(0, 5)
}

export function readDish(recipe: BookletRecipe): Dish {
  const name = recipe.picture ?? recipe.name
  const ingredients = recipe.picture ? [] : recipe.ingredients
  const names = [name, ...ingredients.map(withoutNotes)].join(' ')
  const steps = recipe.steps.join('')
  const seen = weighFoods(name, ingredients)
  const total = seen.reduce((sum, [, weight]) => sum + Math.sqrt(weight), 0)
  const [, tone = '', toneShare = 0] = COOKING.find(([words]) => words.test(name)) ?? []

  return {
    name,
    text: [names, ...recipe.tags].join(' '),
    steps,
    pack: recipe.pack,
    group: recipe.group,
    chance: createChance(recipe.id),
    portions: seen.map(([food, weight]) => {
      const colour = food.browns && tone ? mix(food.colour, tone, toneShare) : food.colour
      const cut = findCut(food, names, steps)
      const own = cut && food.cuts[cut]
      const share = Math.sqrt(weight) / total
      const plain = { food, colour, share, piece: food.plain(colour), size: food.size, thin: food.thin }
      if (!cut || !(own || food.solid)) return plain
      const { draw, size, thin = food.thin } = CUTS[cut]
      return { ...plain, piece: (own ?? draw)(colour), size, thin }
    }),
    garnishes: GARNISHES.filter(({ words }) => words.test(names)).slice(0, 2),
  }
}
