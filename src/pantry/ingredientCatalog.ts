import { parseIngredientTextLine } from '../domain/ingredientLines'
import {
  INGREDIENT_CATEGORY_KEYS,
  inferIngredientCategory,
  isIngredientCategory,
  normalizePantryIngredientName,
  pantryIngredientKey,
} from '../domain/ingredientNames'
import { INGREDIENT_CATEGORY_ORDER, type IngredientCategory, type RecipeIngredient } from '../domain/records'

/** By category the end of the translation key of its label: `shopping.category.vegetable`. */
export const pantryCategoryKey = INGREDIENT_CATEGORY_KEYS

/** One ingredient to pick. */
export interface PantryCatalogEntry {
  canonicalName: string
  category: IngredientCategory
  /** Every name that means this ingredient, the one that brought it first. */
  aliases: string[]
}

/** What names ingredients: recipes, pantry items, names typed in. */
export interface PantryCatalogSource {
  ingredients?: Pick<RecipeIngredient, 'name'>[]
  ingredientCategories?: (string | undefined)[]
}

const namesIn = (text: string) => text.trim().split(/\s+/)

export const PANTRY_CATALOG_SEEDS: Record<IngredientCategory, string[]> = {
  蔬菜: namesIn(`
    西红柿 番茄 土豆 马铃薯 胡萝卜 白萝卜 青萝卜 黄瓜 茄子 青椒 甜椒 彩椒 红椒 西兰花 花菜 卷心菜 包菜
    白菜 大白菜 小白菜 青菜 油菜 生菜 菠菜 芹菜 韭菜 莴笋 油麦菜 空心菜 茼蒿 西葫芦 冬瓜 南瓜 丝瓜 苦瓜
    莲藕 竹笋 茭白 芦笋 秋葵 豆角 豇豆 荷兰豆 豌豆 毛豆 豆芽 玉米 洋葱 紫甘蓝 香菇 口蘑 金针菇 平菇
    杏鲍菇 木耳 银耳 芋头 山药 红薯 地瓜 荸荠 榨菜`),
  水果: namesIn(`
    苹果 香蕉 橙子 橘子 柚子 柠檬 梨 桃 葡萄 草莓 蓝莓 樱桃 猕猴桃 火龙果 芒果 菠萝 西瓜 哈密瓜 木瓜
    牛油果 百香果 龙眼 荔枝 石榴 山楂 枣`),
  肉类: namesIn(`
    猪肉 五花肉 猪里脊 猪蹄 排骨 猪肝 猪耳 牛肉 牛腩 牛腱 牛排 羊肉 羊排 鸡肉 鸡胸肉 鸡腿 鸡翅 鸡爪
    鸡胗 鸭肉 鸭腿 鸭翅 鹅肉 培根 火腿 香肠 午餐肉 肉末 肉丸`),
  海鲜: namesIn(`
    虾 虾仁 小龙虾 蟹 三文鱼 鳕鱼 鲈鱼 带鱼 鲫鱼 草鱼 鲤鱼 黄花鱼 鲳鱼 鱿鱼 墨鱼 章鱼 蛤蜊 花甲 扇贝
    青口 牡蛎 鲍鱼 蛏子 海螺 虾皮 干贝`),
  蛋奶: namesIn(`
    鸡蛋 鸭蛋 鹌鹑蛋 咸鸭蛋 皮蛋 牛奶 酸奶 奶酪 奶油 黄油 奶粉 炼乳`),
  调料: namesIn(`
    葱 小葱 大葱 姜 生姜 蒜 大蒜 香菜 紫苏 罗勒 薄荷 迷迭香 百里香 盐 食盐 糖 白糖 冰糖 红糖 蜂蜜 油
    食用油 橄榄油 香油 酱油 生抽 老抽 醋 陈醋 白醋 料酒 蚝油 豆瓣酱 黄豆酱 甜面酱 番茄酱 辣椒酱 沙拉酱
    芝麻酱 咖喱 鸡精 胡椒粉 黑胡椒 花椒 八角 桂皮 香叶 干辣椒 小米辣 辣椒粉 五香粉 十三香 孜然 淀粉
    酵母 泡打粉`),
  粮食: namesIn(`
    大米 糯米 小米 黑米 燕麦 薏米 藜麦 面粉 全麦面粉 玉米面 糯米粉 粘米粉 面条 米粉 粉丝 粉条 馒头 米饭
    饺子皮 馄饨皮 年糕 红豆 绿豆 黑豆 黄豆 鹰嘴豆 莲子 芡实`),
  零食: namesIn(`
    面包 吐司 饼干 苏打饼干 巧克力 核桃 腰果 杏仁 花生 瓜子 松子 开心果 葡萄干 蔓越莓干 红枣 椰蓉 芝麻`),
  饮品: namesIn(`
    矿泉水 苏打水 豆浆 椰奶 椰子水 果汁 橙汁 苹果汁 咖啡 红茶 绿茶 乌龙茶 可乐 啤酒 红酒 白葡萄酒`),
  其他: namesIn(`
    豆腐 豆干 豆皮 腐竹 千张 素鸡 油豆腐 冻豆腐 魔芋 海带 紫菜 裙带菜 酸菜 泡菜 酸豆角 梅干菜`),
}

/** The common ingredients, then the names that only the sources bring. Other words for one ingredient fold into it. */
export function buildPantryIngredientCatalog(sources: PantryCatalogSource[]): PantryCatalogEntry[] {
  const catalog = new Map<string, PantryCatalogEntry>()
  const known = new Set<string>()
  const add = (name: string, categoryOf: () => IngredientCategory) => {
    if (known.has(name)) return
    known.add(name)
    const key = pantryIngredientKey(name)
    const entry = catalog.get(key)
    if (entry) entry.aliases.push(name)
    else {
      const canonicalName = normalizePantryIngredientName(name)
      catalog.set(key, { canonicalName, category: categoryOf(), aliases: [name] })
    }
  }
  for (const category of INGREDIENT_CATEGORY_ORDER) {
    for (const name of PANTRY_CATALOG_SEEDS[category]) add(name, () => category)
  }
  for (const { ingredients = [], ingredientCategories = [] } of sources) {
    for (const [index, ingredient] of ingredients.entries()) {
      const name = ingredient.name.trim()
      const stored = ingredientCategories[index]
      if (name) add(name, () => (isIngredientCategory(stored) ? stored : inferIngredientCategory(name)))
    }
  }
  return [...catalog.values()]
}

/** The entry of an ingredient, whatever it is called. */
export function findCatalogEntry(
  catalog: PantryCatalogEntry[],
  name: string,
): PantryCatalogEntry | undefined {
  const key = pantryIngredientKey(name)
  return catalog.find(({ canonicalName }) => pantryIngredientKey(canonicalName) === key)
}

/**
 * The entries of a category, or of "all", whose names hold the search text. An amount at its end doesn't count.
 * `namesInView` lists what the reader calls an entry.
 */
export function filterPantryIngredientCatalog(
  catalog: PantryCatalogEntry[],
  searchText: string,
  category: IngredientCategory | 'all',
  namesInView: (canonicalName: string) => string[] = () => [],
): PantryCatalogEntry[] {
  const query = parseIngredientTextLine(searchText).name.toLowerCase()
  return catalog.filter(
    entry =>
      (category === 'all' || entry.category === category) &&
      [entry.canonicalName, ...entry.aliases, ...namesInView(entry.canonicalName)].some(name =>
        name.toLowerCase().includes(query),
      ),
  )
}
