/*
 * Compares what the steps say with the ingredient lines, the food table and the stated minutes,
 * and yields a doubt wherever they seem to disagree. The checks match words in the joined steps,
 * so their results are hints rather than proof. They share no state and can run in any order, but
 * they expect a recipe whose lists and texts have the right types.
 */
import { weigh } from '../foods'
import { ingredientOf } from '../ingredientLine'
import type { BookletRecipe } from '../recipes'

/** The last word on a line's food is its kind: 去骨鸡腿肉 is a 肉, 食用油 an 油. */
function isMentioned(food: string, text: string): boolean {
  // Since slice(1) shifts the index by one, food[index] is the letter before: 鸡腿肉 gives 鸡腿 and 腿肉.
  const pairs = [...food].slice(1).map((letter, index) => food[index] + letter)
  return text.includes(food.slice(-1)) || pairs.some(pair => text.includes(pair))
}

function* unused({ ingredients, steps }: BookletRecipe): Generator<string> {
  const method = steps.join('')
  // Steps that speak of all the ingredients, or of 调料, name nothing singly, so no line can be
  // called unused.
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
    // Holds the words as the steps have them, for the message: 加入少许盐 matches, 不加盐 does not.
    const used = inSteps.exec(steps.join(''))
    if (used && !inLines.test(listed)) yield `the steps say "${used[0]}": which line is it?`
  }
}

function* unknown({ ingredients, notEaten = [] }: BookletRecipe): Generator<string> {
  for (const line of ingredients)
    if (!weigh(line) && !notEaten.includes(ingredientOf(line)?.name ?? ''))
      yield `"${line}": foods.csv knows no such food, or no weight for it`
}

/**
 * Spans are compared one by one, not added up. 1.5小时 counts as 90 minutes, and 10-15分钟 as 10, the
 * lower end. A step exactly as long as minutes passes.
 */
function* time({ minutes, steps }: BookletRecipe): Generator<string> {
  const spans = [...steps.join('').matchAll(/(\d+(?:\.\d+)?)(?:[-～到至]\d+)?(?:个)?(分钟|小时)/g)]
  const longest = Math.max(0, ...spans.map(([, count, unit]) => Number(count) * (unit === '小时' ? 60 : 1)))
  if (longest > minutes) yield `a step takes ${longest} minutes, the whole dish only ${minutes}`
}

/** What a script can't be sure of. */
export const doubts = [unused, unlisted, unknown, time]
