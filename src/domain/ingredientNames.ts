import { parseIngredientTextLine } from './ingredientLines'
import {
  ignoreCaseAndNumber,
  toSimplifiedIngredientKind,
  toSimplifiedIngredientName,
} from './ingredientTranslations'
import { INGREDIENT_CATEGORY_ORDER, type IngredientCategory, type RecipeIngredient } from './records'

export { INGREDIENT_CATEGORY_ORDER, parseIngredientTextLine }

/** By category the end of its translation key: `shopping.category.vegetable`. */
export const INGREDIENT_CATEGORY_KEYS = {
  蔬菜: 'vegetable',
  水果: 'fruit',
  肉类: 'meat',
  海鲜: 'seafood',
  蛋奶: 'dairy',
  调料: 'seasoning',
  粮食: 'grain',
  零食: 'snack',
  饮品: 'drink',
  其他: 'other',
} as const satisfies Record<IngredientCategory, string>

export function isIngredientCategory(category: unknown): category is IngredientCategory {
  return INGREDIENT_CATEGORY_ORDER.some(known => known === category)
}

const ALIASES: Record<string, string> = {
  土豆: '马铃薯 洋芋',
  西红柿: '番茄',
  香菜: '芫荽',
  卷心菜: '包菜 洋白菜',
  地瓜: '红薯 番薯',
  蒜: '大蒜',
  姜: '生姜 老姜',
  葱: '大葱 小葱 香葱',
  酱油: '生抽 老抽',
  料酒: '黄酒',
  淀粉: '生粉 玉米淀粉 粟粉',
  鸡精: '味精',
  油: '食用油 色拉油 花生油 葵花籽油 菜籽油',
  醋: '白醋 陈醋 米醋 香醋',
  青椒: '甜椒 彩椒',
  洋葱: '圆葱',
  糖: '白糖 冰糖',
  盐: '食盐',
  鸡蛋: '蛋',
  牛油果: '鳄梨',
  鸡肉: '鸡胸肉 鸡胸',
  白菜: '大白菜',
  青菜: '油菜 小青菜',
}

const CANONICAL_NAMES = new Map(
  Object.entries(ALIASES).flatMap(([name, aliases]) => aliases.split(' ').map(alias => [alias, name])),
)

/** The one name under which the app compares ingredients: 马铃薯 and 土豆 are the same potato. */
export function normalizeIngredientName(name: string): string {
  const trimmed = name.trim()
  return CANONICAL_NAMES.get(trimmed) ?? trimmed
}

/** Bought or kept under a common name, but not the same to the cook. */
const KINDS = new Set('老抽 冰糖 白醋 陈醋 香醋 大葱 味精'.split(' '))

/** As `normalizeIngredientName`, but a recipe that wants both 生抽 and 老抽 means two sauces. */
export function normalizeNameInRecipe(name: string): string {
  return KINDS.has(name.trim()) ? name.trim() : normalizeIngredientName(name)
}

/** As `normalizeIngredientName`, but at home chicken breast is not just any chicken. */
export function normalizePantryIngredientName(name: string): string {
  return ['鸡胸', '鸡胸肉'].includes(name.trim()) ? '鸡胸肉' : normalizeIngredientName(name)
}

/** The same for all names of one ingredient, in any language: 土豆, 洋芋, 馬鈴薯, potato, Potatoes. */
export function ingredientKey(name: string): string {
  return ignoreCaseAndNumber(normalizeIngredientName(toSimplifiedIngredientName(name)))
}

/** As `ingredientKey`, with chicken breast apart from chicken. */
export function pantryIngredientKey(name: string): string {
  return ignoreCaseAndNumber(normalizePantryIngredientName(toSimplifiedIngredientName(name)))
}

const WATER =
  /^(清|饮用|飲用|温|溫|热|熱|凉|涼|冷|冰|(温|溫|凉|涼|冷)?[开開])?水$|^((cold|warm|hot|boiling|ice|tap) )?water$/i

/** Recipes list it, but nobody buys it or keeps it in the pantry: 清水, 温开水, 清水（冰的）, hot water. */
export const isWater = (name: string): boolean => WATER.test(name.replace(/\s*[（(].*$/, '').trim())

interface CategoryWords {
  category: IngredientCategory
  keywords: string[]
  /** Decides only where no keyword matches. */
  hint?: RegExp
}

/** In the display order of the categories: the earlier one wins a tie. 红椒 stands twice and counts twice. */
const CATEGORY_WORDS: CategoryWords[] = [
  {
    category: '蔬菜',
    keywords:
      '西兰花 卷心菜 胡萝卜 豆角 莴笋 莲藕 洋葱 芹菜 菠菜 生菜 冬瓜 南瓜 丝瓜 苦瓜 花菜 韭菜 金针菇 木耳 香菇 松茸 豆芽 黄瓜 茄子 茄 青椒 甜椒 彩椒 小米辣 朝天椒 红线椒 红椒 红椒 红辣椒 辣椒 萝卜 白菜 青菜 油菜 土豆 番茄 西红柿 香菜 地瓜'.split(
        ' ',
      ),
    hint: /[菜瓜豆茄笋芹菇萝卜韭芽藕]$/,
  },
  {
    category: '水果',
    keywords: '猕猴桃 火龙果 牛油果 苹果 香蕉 橙子 葡萄 草莓 西瓜 菠萝 芒果 柠檬 梨 桃 樱桃'.split(' '),
  },
  {
    category: '肉类',
    keywords: '五花肉 鸡胸肉 猪脚 肉丝 肉末 排骨 火腿 培根 猪肉 牛肉 羊肉 鸡肉 鸡胸 鸡 鸭 鹅 猪 牛 羊'.split(
      ' ',
    ),
    hint: /[肉排翅腿腩丸肠脊脚]/,
  },
  {
    category: '海鲜',
    keywords: '蛏子 蛏 文蛤 青口 扇贝 鲍鱼 海螺 虾仁 蛤蜊 花甲 牡蛎 鱿鱼 墨鱼 带鱼 鲈鱼 鱼 虾 蟹 贝'.split(
      ' ',
    ),
    hint: /[鱼虾蟹贝蛤蚝鱿墨甲蛏]/,
  },
  {
    category: '蛋奶',
    keywords: '鸡蛋 鸭蛋 牛奶 酸奶 奶酪 奶油'.split(' '),
    hint: /[蛋奶酪]/,
  },
  {
    category: '调料',
    keywords:
      '松茸鲜 豆瓣酱 番茄酱 蚝油 料酒 淀粉 五香粉 十三香 香叶 花椒 八角 桂皮 辣椒 胡椒 香油 酱油 生抽 老抽 鸡精 味精 盐 糖 醋 油 葱 姜 蒜'.split(
        ' ',
      ),
    hint: /[油酱醋盐精]|料酒|八角|桂皮|椒$/,
  },
  {
    category: '粮食',
    keywords: '大米 面粉 面条 馒头 米饭 红豆 绿豆 糯米 小米 燕麦'.split(' '),
    hint: /[米面麦粮]|豆$/,
  },
  { category: '零食', keywords: '饼干 薯片 坚果 巧克力 糖果 蛋糕 面包'.split(' ') },
  { category: '饮品', keywords: '果汁 茶 咖啡 可乐 豆浆 矿泉水 饮料'.split(' ') },
]

function scoreCategory(name: string, { keywords, hint }: CategoryWords): number {
  let score = 0
  for (const keyword of keywords) {
    if (!name.includes(keyword)) continue
    if (name === keyword) score += 20
    else if (name.startsWith(keyword) || name.endsWith(keyword)) score += keyword.length + 5
    else score += keyword.length
  }
  return score || (hint?.test(name) ? 1 : 0)
}

function findCategory(canonicalName: string): IngredientCategory {
  let category: IngredientCategory = '其他'
  let best = 0
  for (const words of CATEGORY_WORDS) {
    const score = scoreCategory(canonicalName, words)
    if (score > best) {
      best = score
      category = words.category
    }
  }
  return category
}

/** A library names the same ingredients over and over, and finding a category compares some 150 words. */
const knownCategories = new Map<string, IngredientCategory>()

export function inferRecipeIngredientCategory({ name }: Pick<RecipeIngredient, 'name'>): IngredientCategory {
  const category =
    knownCategories.get(name) ?? findCategory(normalizeIngredientName(toSimplifiedIngredientKind(name)))
  knownCategories.set(name, category)
  return category
}

/** The category of a text that may carry an amount, as in 「土豆 2个」. */
export function inferIngredientCategory(text: string): IngredientCategory {
  return inferRecipeIngredientCategory(parseIngredientTextLine(text))
}

/** What the user chose, or else what the name says. */
export function resolveRecipeIngredientCategoryOnSave(
  ingredient: RecipeIngredient,
  chosenCategory?: string,
): string {
  return chosenCategory?.trim() || inferRecipeIngredientCategory(ingredient)
}
