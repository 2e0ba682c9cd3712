import { expect, test } from 'vitest'
import { parseForbiddenIngredientHints, recipeViolatesForbiddenHints } from './forbiddenIngredients'

test.each([
  ['不吃香菜、葱。想吃牛肉', ['香菜', '葱']],
  // What is wished for after a taste isn't forbidden.
  ['不吃香菜；想吃牛肉', ['香菜']],
  ['不吃香菜;想吃牛肉', ['香菜']],
  ['不吃香菜；想吃牛肉，不吃花生', ['香菜', '花生']],
  ['不吃辣，想吃牛肉、鱼，花生', ['辣', '花生']],
  ['不吃香菜、可以放葱', ['香菜']],
  ['不吃香菜，不吃葱', ['香菜', '葱']],
  ['我对花生过敏，想吃鱼', ['花生']],
  ['我对花生过敏，牛奶不过敏', ['花生']],
  ['我對花生過敏。別吃辣，但我喜歡牛肉', ['辣', '花生']],
  ['不吃鸡蛋', ['鸡蛋']],
  ['鸡蛋过敏', ['鸡蛋', '蛋']],
  ['忌口香菜', ['香菜', '口香菜']],
  ['不要放辣椒等', ['辣椒']],
  ['不吃辣，多放蔬菜', ['辣', '多放蔬菜']],
  [`不吃${'辣'.repeat(33)}，葱`, ['葱']],
  ['No seafood please', ['seafood']],
  ["I'm allergic to peanuts and shrimp", ['peanuts', 'shrimp', '蚝油', '鱼露', '虾酱']],
  ["No fish, no onions. We don't like mushrooms", ['fish', 'onions', 'mushrooms']],
  ['Nut allergy, dairy-free', ['Nut', 'dairy']],
  ['我不敢吃香菜', ['香菜']],
  ['Vegetarian, no onions', ['onions', '肉类', '海鲜', '鱼']],
  ['全素，不吃香菜', ['香菜', '肉类', '海鲜', '鱼']],
  ['不吃蛋奶素', ['蛋奶素']],
  ['清淡一点', []],
  ['', []],
])('「%s」 forbids %j', (text, hints) => {
  expect(parseForbiddenIngredientHints(text)).toEqual(hints)
})

test.each([
  ['番茄', '西红柿炒蛋', '', true],
  ['番茄', '炒蛋', '番茄', true],
  ['鸡蛋', '汤', '蛋', true],
  ['蚝油', '青菜', '油', false],
  ['葱', '炒牛肉', '洋葱', false],
  ['葱姜蒜', '青菜', '蒜末', true],
  ['海鲜和豆制品', '家常菜', '北豆腐', true],
  ['和牛', '炒牛肉', '牛肉', false],
  ['太油腻', '青菜', '油', false],
  ['海鲜', '清蒸', '鳕鱼肉', true],
  ['海鮮', '清蒸', '石斑魚', true],
  ['seafood', 'Pasta', 'Salmon fillet', true],
  ['猪肉', '汤', '排骨', true],
  ['猪肉', '红烧蹄髈', '蹄髈（带骨）', true],
  ['辣', '回锅肉', '郫县豆瓣酱', true],
  ['内脏', '爆炒猪肝', '猪肝', true],
  ['内脏', '爆炒鱿鱼', '鱿鱼（去内脏）', false],
  ['牛肉', '沙拉', '牛油果', false],
  ['鱼', '鱼香肉丝', '猪肉', false],
  ['nuts', 'Salad', 'Walnuts', true],
  ['nuts', 'Pad Thai', 'roasted peanuts, crushed', true],
  ['nuts', 'Soup', 'butternut squash', false],
  ['mushrooms', 'Risotto', 'portobello mushrooms', true],
  ['dairy', 'Curry', 'Coconut milk', false],
  ['meat', 'Salad', 'Avocados', false],
  ['肉类', 'Soup', 'low-sodium chicken broth', true],
  ['肉类', '烩素鸡', '羊肚菌', false],
  ['肉类', '炒麵腸', '麵腸', false],
  ['肉类', '貢丸湯', '貢丸', true],
  ['牛肉', '青菜', '猪肉', false],
  [' ', '青菜', '猪肉', false],
])('a hint of %s, the recipe %s with %s: %j', (hint, name, ingredient, violates) => {
  const recipe = { name, ingredients: [{ name: ingredient }] }
  expect(recipeViolatesForbiddenHints(recipe, [hint])).toBe(violates)
})
