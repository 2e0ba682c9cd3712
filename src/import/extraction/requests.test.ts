import { afterEach, expect, test, vi } from 'vitest'
import type { AnswerChat, ChatRequest } from '../../../server/chat/chat'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { passTimeUntil } from '../../platform/clock.node'
import { extractRecipeFromImagesWithAI, extractRecipeWithAI } from './requests'

let backEnd: RunningBackEnd
afterEach(() => backEnd.close())

/** Starts a back end whose model names these dishes, and gives what the model was asked. */
async function startWithModel(...recipes: object[]): Promise<ChatRequest[]> {
  const asked: ChatRequest[] = []
  const answerChat: AnswerChat = async request => {
    asked.push(request)
    const content = `\`\`\`json\n${JSON.stringify({ recipes })}\n\`\`\``
    return { model: 'test', choices: [{ message: { role: 'assistant', content } }] }
  }
  backEnd = await startBackEnd({ answerChat })
  return asked
}

test('without a model, a pasted text becomes a recipe, and pictures say what is missing', async () => {
  backEnd = await startBackEnd()
  const text = '番茄炒蛋\n食材：番茄2个、鸡蛋3个、盐\n做法：\n1. 番茄切块\n2. 炒熟'
  const recipes = await passTimeUntil(extractRecipeWithAI(text, { recipeCategories: ['早餐', '家常菜'] }))
  expect(recipes).toMatchObject([
    {
      name: '番茄炒蛋',
      category: '家常菜',
      ingredients: ['番茄 2个', '鸡蛋 3个', '盐 适量'],
      steps: ['番茄切块', '炒熟'],
      servings: 1,
    },
  ])
  await expect(
    passTimeUntil(extractRecipeFromImagesWithAI(['https://pictures.example/1.jpg'])),
  ).rejects.toThrow('语言模型')
})

test('of many pictures 18 are sent, and what the model says of them holds for all', async () => {
  const asked = await startWithModel({ name: '甲', image_index: 18 }, { name: '乙', image_index: 2 })
  const images = Array.from({ length: 35 }, (_, index) => `data:image/jpeg,${index + 1}`)
  const expectedRecipeNames = ['甲', '乙']
  const onAccepted = vi.fn()
  const recipes = await passTimeUntil(
    extractRecipeFromImagesWithAI(images, '两道菜', {
      expectedRecipeNames,
      includeCalories: true,
      taskSession: { batchId: '7', onAccepted },
      resultMapping: { coverUrl: 'https://pictures.example/cover.jpg' },
    }),
  )
  expect(recipes.map(({ sourceImageIndex, image }) => [sourceImageIndex, image])).toEqual([
    [35, images[34]],
    [3, images[2]],
  ])
  expect(asked[0]).toMatchObject({ feature: 'recipe_import_vision', useVision: true, maxTokens: 8192 })
  const parts = [asked[0]?.messages[0]?.content ?? []].flat() as Record<string, unknown>[]
  expect(parts).toHaveLength(1 + 2 * 18)
  expect(parts[0]?.text).toMatch(/【可选营养识别已开启】[\s\S]*【页面文字】\n两道菜\n\n【下方为图片】/)
  expect(parts.slice(3, 5)).toEqual([
    { type: 'text', text: '【第 2 张图】' },
    { type: 'image_url', image_url: { url: images[2] } },
  ])
  expect(onAccepted.mock.calls[0]?.[0].resume).toEqual({
    kind: 'vision',
    categories: expect.arrayContaining(['家常菜', '其他']),
    imageUrls: images,
    expectedNames: expectedRecipeNames,
    coverUrl: 'https://pictures.example/cover.jpg',
    includeCalories: true,
  })
})
