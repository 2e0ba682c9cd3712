import { expect, it } from 'vitest'
import type { BookletRecipe } from '../recipes'
import { besideOf, partingOf } from './babies'
import { holdBrush } from './brush'
import { createChance } from './chance'
import { readDish } from './dish'
import type { Piece } from './foods/cuts'
import { softened } from './softened'

const read = (recipe: Partial<BookletRecipe>) =>
  readDish({
    id: '',
    name: '一碗',
    pack: 'baby-food',
    group: '12–24个月',
    tags: [],
    ingredients: [],
    steps: [],
    ...recipe,
  } as unknown as BookletRecipe)

const draw = (piece: Piece) => piece(holdBrush({ x: 0, y: 0, turn: 0, size: 1 }, createChance('')))

it.each([
  ['土豆切成2厘米的块，蒸熟。放温，切成手指粗的条。', '条'],
  ['南瓜切成条。饼煎熟，剪成两半，让他自己抓。', '两半'],
  ['切成小段。每个再掰成四小块，捏一捏。', '块'],
])('cuts a dish as its steps do in the end: %s', (steps, parting) => {
  expect(partingOf(steps)).toBe(parting)
})

it.each([
  ['7个月', ''],
  ['10个月', '胡萝卜'],
  ['12–24个月', '胡萝卜 豌豆'],
])('leaves no more in bits than a baby can manage: %s', (group, bits) => {
  const { portions } = softened(
    read({ group, ingredients: ['胡萝卜 40g', '豌豆 40g', '花生 40g', '红枣 40g'] }),
  )
  const seen = ['胡萝卜', '豌豆', '花生', '红枣'].filter(name =>
    portions.some(({ food }) => food.words.test(name)),
  )
  expect(seen.join(' ')).toBe(bits)
})

it.each([
  ...['花生', '腰果', '核桃', '板栗', '红枣', '桂圆', '黄豆', '红豆', '豌豆', '毛豆', '蚕豆'],
  ...['葡萄', '蓝莓', '樱桃', '小番茄', '西梅', '鹌鹑蛋', '鱼丸', '木耳'],
])('lays nothing beside the bowl that would choke a baby: %s', name => {
  const dish = read({ ingredients: [`${name} 40g`] })
  const [whole] = dish.portions.map(({ food }) => draw(food.plain(food.colour)))
  expect(whole).toBeDefined()
  expect(besideOf(dish).map(draw)).not.toContain(whole)
})

it.each([
  ['虾肉小丸汤', ['鲜虾仁 70g', '娃娃菜叶 60g'], false],
  ['鸡肉碎面', ['鸡胸肉 30g'], false],
  ['番茄牛肉末', ['牛里脊肉 30g'], false],
  ['白菜肉卷', ['瘦猪肉末 60g', '大白菜叶 70g'], true],
  ['青椒肉丝', ['猪里脊 200g', '青椒 150g'], true],
])('takes 肉 for pork only where there is some: %s', (name, ingredients, pork) => {
  const { portions } = read({ name, ingredients })
  expect(portions.some(({ food }) => food.words.test('肉末'))).toBe(pork)
})
