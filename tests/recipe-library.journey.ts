import { expect, test } from 'vitest'
import { runDatabaseTransaction } from '../src/data/database'
import { insertRecipe } from '../src/data/recipeRows'
import { testRecipe } from '../src/domain/testRecipes'
import { openApp } from './app'
import { hold } from './finger'

test('a dish is found among thousands by its name, its ingredients, its category and the time it takes, is planned and deleted', async () => {
  await runDatabaseTransaction(async () => {
    await insertRecipe(testRecipe('番茄牛腩', { ingredients: ['番茄 1个', '牛腩'], duration: '5分钟' }), {
      notify: false,
    })
    await insertRecipe(testRecipe('番茄炒蛋', { ingredients: ['番茄 1个', '鸡蛋'], category: '川菜' }), {
      notify: false,
    })
    for (let index = 1; index <= 5000; index++) {
      await insertRecipe(testRecipe(`家常小炒 ${index}`, { ingredients: ['青椒'] }), { notify: false })
    }
  })
  const { page, button, reload } = await openApp({ language: 'zh' })
  const cards = page.getByRole('button', { name: /，更多操作$/ })
  const firstCard = cards.first()
  const search = page.getByRole('textbox')

  await expect.poll(() => firstCard.getAttribute('aria-label')).toBe('家常小炒 5000，更多操作')
  expect(await cards.count()).toBeLessThan(40)
  // The first letter takes the list back to its top; the field must not lose the others by it.
  await cards.last().scrollIntoViewIfNeeded()
  await search.pressSequentially('小炒4321', { delay: 60 })
  await expect.poll(() => cards.count()).toBe(1)
  await search.fill('鲍鱼')
  await page.getByText('未找到相关食谱').waitFor()
  await search.fill('番茄，鸡蛋')
  await expect.poll(() => firstCard.getAttribute('aria-label')).toBe('番茄炒蛋，更多操作')
  expect(await cards.count()).toBe(2)

  await search.fill('')
  await button('排序').click()
  const quickest = page.getByRole('radio', { name: '烹饪时间：最短' })
  await quickest.click()
  await quickest.waitFor({ state: 'detached' })
  await expect.poll(() => firstCard.getAttribute('aria-label')).toBe('番茄牛腩，更多操作')
  await page.getByRole('radio', { name: '川菜' }).click()
  await expect.poll(() => cards.count()).toBe(1)

  // A long touch opens the menu and nothing else.
  const planning = page.getByRole('menuitem', { name: '添加到计划' })
  await hold(page.getByText('番茄 1个'), planning)
  await planning.click()
  await page.getByRole('radio', { name: '晚餐' }).click()
  await button('加入计划').click()
  await button('加入计划').waitFor({ state: 'detached' })
  await page.getByText('川菜 · 点过1次').waitFor()

  await firstCard.click()
  await page.getByRole('menuitem', { name: '删除' }).click()
  await page.getByText('它已加入 1 个计划').waitFor()
  await button('删除').click()
  await page.getByText('未找到相关食谱').waitFor()
  await page.getByRole('radio', { name: '全部' }).click()

  await button('切换布局').click()
  await cards.first().waitFor({ state: 'detached' })
  // Can be pressed again once the change is done.
  await button('切换布局').click({ trial: true })
  await reload()
  await page.getByText('家常小炒 5000').waitFor()
  expect(await cards.count()).toBe(0)
})
