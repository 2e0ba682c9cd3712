import { type AnswerChat, type ChatRequest, readText } from '../chat'
import { pairPantryNames } from './pantryPairs'
import { writeRecipes } from './recipeReader/writeRecipes'
import { planMeals } from './weekPlan'

/** What can be worked out by rules alone, by the name of the app's feature that asks. */
const ANSWERS: Record<string, (text: string, request: ChatRequest) => string> = {
  plan_ai: planMeals,
  recipe_import_text: writeRecipes,
  pantry_recipe_match: (_, { messages }) => pairPantryNames(String(messages.at(-1)?.content)),
}

/** Answers without a language model: plainly, the same each time, and under a model name that says so. */
export const answerLocally: AnswerChat = async request => {
  if (request.useVision) throw new Error('识别图片需要连接能看图的语言模型，本机没有。请粘贴文字')
  const text = readText(request)
  const content = (ANSWERS[request.feature] ?? describeRequest)(text, request)
  return { model: 'local-rules', choices: [{ message: { role: 'assistant', content } }] }
}

const describeRequest = (text: string) =>
  `本机没有连接语言模型，无法回答这个请求（共 ${text.length} 字）：${text.trim().slice(0, 60)}`
