import { expect, test } from 'vitest'
import { pairPantryNames } from './pantryPairs'
import { planMeals } from './weekPlan'

const LONG = 100_000

const RECIPES = [
  '番茄炒蛋 [家常菜] 食材:番茄 2个、鸡蛋 3个',
  '红烧肉 [下饭菜] 食材:五花肉 500克、冰糖',
  '清炒西兰花 [素菜] 食材:西兰花 1棵、蒜',
  '小米粥 [粥类] 食材:小米 100克',
  '香菜牛肉 [家常菜] 食材:牛肉 300克、芫荽',
  '宫保鸡丁 [川菜] 食材:鸡胸肉、花生',
  '提拉米苏 [甜品] 食材:奶酪、咖啡',
]

function plan(wishes: string) {
  const request = `【日期列表】（须为每一天安排）
- 2026-03-02
- 2026-03-03

【餐次列表】
- breakfast（早餐）
- lunch（午餐）
- night-1（夜宵）

【输出示例（结构示例，id请按上方餐次列表替换）】
{"plans":{"2026-03-02":{"breakfast":[]}}}

【菜谱列表】
${RECIPES.map((recipe, index) => `- id:${index} ${recipe}`).join('\n')}

【用户需求】
${wishes}`
  const { plans } = JSON.parse(planMeals(request)) as { plans: Record<string, Record<string, number[]>> }
  const days = Object.values(plans).map(meals =>
    Object.values(meals).map(ids => ids.map(id => RECIPES[id]?.split(' ')[0])),
  )
  return { plans, days, dishes: days.flat(2) }
}

test('a plan fills every meal of every day, and no dish comes twice a day', () => {
  const { plans, days } = plan('均衡搭配，口味多样')
  expect(Object.keys(plans)).toEqual(['2026-03-02', '2026-03-03'])
  for (const meals of Object.values(plans))
    expect(Object.keys(meals)).toEqual(['breakfast', 'lunch', 'night-1'])
  for (const day of days) {
    expect(day[0]).toEqual(['小米粥'])
    expect(day[1]).toHaveLength(2)
    expect(day[2]).toEqual(['提拉米苏'])
    expect(new Set(day.flat()).size).toBe(4)
  }
  expect(days[0]?.[1]).not.toEqual(days[1]?.[1])
})

test.each([
  ['用餐人数：2人；补充要求：不吃香菜、茄子', ['香菜牛肉']],
  ['我对花生过敏', ['宫保鸡丁']],
  ['补充要求：忌口西红柿', ['番茄炒蛋']],
  ['口味偏好：素食', ['红烧肉', '香菜牛肉', '宫保鸡丁']],
])('%s keeps out %j', (wishes, refused) => {
  const { dishes } = plan(wishes)
  expect(dishes.length).toBeGreaterThan(4)
  for (const dish of refused) expect(dishes).not.toContain(dish)
})

test.each([
  ['digits', '9'.repeat(LONG)],
  ['a meal of brackets', `\n【餐次列表】\n- ${'（'.repeat(LONG)}`],
  ['a dish of brackets', `\n【菜谱列表】\n- id:1 ${' ['.repeat(LONG)}`],
])("a long text doesn't hold up the service: %s", { timeout: 4000 }, (_, text) => {
  planMeals(`【用户需求】${text}`)
})

test.each([
  ['鸡肉', '去骨带皮鸡腿肉', 'confirm'],
  ['番茄', '西红柿', 'confirm'],
  ['豆腐', '嫩豆腐', 'confirm'],
  ['土豆', '土豆丝', 'prep'],
  ['鸡蛋', '蛋清', 'prep'],
  ['大米', '米饭', 'make'],
  ['番茄', '番茄酱', null],
  ['牛肉', '牛油', null],
  ['鸡腿', '鸡翅', null],
  ['鸡肉', '鸡肉', null],
])('%s for %s: %s', (owned, required, relation) => {
  const pairs = JSON.parse(pairPantryNames(JSON.stringify({ owned: [owned], required: [required] })))
  expect(pairs).toEqual(relation ? [[owned, required, relation]] : [])
})
