import type { IngredientCategory } from '../../domain/records'
import type { Text, Texts } from './text'

/** The words of posters and printed pages of recipes and plans. Counts stand before their words. */
export const SHARE_DOCUMENT_COPY = {
  'shareDocument.brand': { zh: 'Quorvel', en: 'Quorvel' },
  'shareDocument.completeRecipe': { zh: '完整食谱', en: 'Complete Recipe', hant: '完整食譜' },
  'shareDocument.mealPlan': { zh: '用餐计划', en: 'Meal Plan', hant: '用餐計劃' },
  'shareDocument.weeklyPlan': { zh: '一周菜单', en: 'Weekly Menu', hant: '一週菜單' },
  'shareDocument.weeklyEditorialTitle': { zh: '一周食谱', en: 'A Week at the Table', hant: '一週食譜' },
  'shareDocument.dailyEditorialTitle': { zh: '今日餐桌', en: 'Today at the Table' },
  'shareDocument.generated': { zh: '生成于', en: 'Generated', hant: '生成於' },
  'shareDocument.category': { zh: '分类', en: 'Category', hant: '分類' },
  'shareDocument.duration': { zh: '用时', en: 'Time', hant: '用時' },
  'shareDocument.difficulty': { zh: '难度', en: 'Difficulty', hant: '難度' },
  'shareDocument.servings': { zh: '份量', en: 'Servings' },
  'shareDocument.ingredients': { zh: '食材清单', en: 'Ingredients', hant: '食材清單' },
  'shareDocument.steps': { zh: '制作步骤', en: 'Directions', hant: '製作步驟' },
  'shareDocument.schedule': { zh: '菜单安排', en: 'Menu schedule', hant: '菜單安排' },
  'shareDocument.shopping': { zh: '购物清单', en: 'Shopping list', hant: '購物清單' },
  'shareDocument.dailyShoppingSavedHint': {
    zh: '来自今日购物清单 · 已购项目不列入',
    en: "From today's shopping list · purchased items omitted",
    hant: '來自今日購物清單 · 已購項目不列入',
  },
  'shareDocument.dailyShoppingFallbackHint': {
    zh: '今日购物清单为空，已按菜谱食材汇总',
    en: 'No saved list for today; generated from recipe ingredients',
    hant: '今日購物清單為空，已按食譜食材彙總',
  },
  'shareDocument.dailyShoppingDone': {
    zh: '今日待购物品已全部完成',
    en: "Everything on today's shopping list is purchased",
    hant: '今日待購物品已全部完成',
  },
  'shareDocument.shoppingSavedHint': {
    zh: '来自本周购物清单 · 已购项目不列入',
    en: "From this week's shopping list · purchased items omitted",
    hant: '來自本週購物清單 · 已購項目不列入',
  },
  'shareDocument.shoppingFallbackHint': {
    zh: '本周购物清单为空，已按菜谱食材汇总',
    en: 'No saved list for this week; generated from recipe ingredients',
    hant: '本週購物清單為空，已按食譜食材彙總',
  },
  'shareDocument.shoppingDone': {
    zh: '本周待购物品已全部完成',
    en: "Everything on this week's shopping list is purchased",
    hant: '本週待購物品已全部完成',
  },
  'shareDocument.recipeDetails': { zh: '完整做法附录', en: 'Full recipe appendix', hant: '完整做法附錄' },
  'shareDocument.recipeCount': { zh: '道菜', en: '{0|recipe|recipes}' },
  'shareDocument.ingredientCount': { zh: '项食材', en: '{0|ingredient|ingredients}', hant: '項食材' },
  'shareDocument.mealCount': { zh: '餐', en: '{0|meal|meals}' },
  'shareDocument.dayCount': { zh: '天', en: '{0|day|days}' },
  'shareDocument.noIngredients': {
    zh: '暂未记录食材',
    en: 'No ingredients recorded',
    hant: '暫未記錄食材',
  },
  'shareDocument.noSteps': {
    zh: '暂未记录制作步骤',
    en: 'No directions recorded',
    hant: '暫未記錄製作步驟',
  },
  'shareDocument.checklistHint': {
    zh: '可打印后逐项勾选',
    en: 'Print and check off items as you shop',
    hant: '可列印後逐項勾選',
  },
  'shareDocument.appendixHint': {
    zh: '以下菜谱按菜单首次出现顺序排列',
    en: 'Recipes follow the order of their first appearance in the plan',
    hant: '以下食譜按菜單首次出現順序排列',
  },
} satisfies Texts

export const SHARE_CATEGORY_LABELS = {
  'shareDocument.category.蔬菜': { zh: '蔬菜', en: 'Vegetables' },
  'shareDocument.category.水果': { zh: '水果', en: 'Fruit' },
  'shareDocument.category.肉类': { zh: '肉类', en: 'Meat', hant: '肉類' },
  'shareDocument.category.海鲜': { zh: '海鲜', en: 'Seafood', hant: '海鮮' },
  'shareDocument.category.蛋奶': { zh: '蛋奶', en: 'Eggs and dairy' },
  'shareDocument.category.调料': { zh: '调料', en: 'Seasonings', hant: '調料' },
  'shareDocument.category.粮食': { zh: '粮食', en: 'Grains', hant: '糧食' },
  'shareDocument.category.零食': { zh: '零食', en: 'Snacks' },
  'shareDocument.category.饮品': { zh: '饮品', en: 'Drinks', hant: '飲品' },
  'shareDocument.category.其他': { zh: '其他', en: 'Other' },
} satisfies Record<`shareDocument.category.${IngredientCategory}`, Text>
