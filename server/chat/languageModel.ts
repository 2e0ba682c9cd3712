import type { AnswerChat, ChatAnswer } from './chat'

export interface LanguageModel {
  /** Base address of a server that speaks the common chat-completions form, such as "http://127.0.0.1:11434/v1". */
  address: string
  key?: string
  model: string
  /** For requests with pictures; the same model when left out. */
  visionModel?: string
}

const PATIENCE = 5 * 60 * 1000

export function askLanguageModel({ address, key, model, visionModel }: LanguageModel): AnswerChat {
  return async ({ messages, maxTokens, useVision }, signal) => {
    const response = await fetch(`${address.replace(/\/+$/, '')}/chat/completions`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...(key ? { Authorization: `Bearer ${key}` } : {}) },
      body: JSON.stringify({
        model: (useVision && visionModel) || model,
        messages,
        max_tokens: maxTokens,
      }),
      signal: AbortSignal.any([signal, AbortSignal.timeout(PATIENCE)]),
    }).catch(error => fail('AI 服务无法连接，请稍后重试', error))
    const body = await response.text().catch(error => fail('AI 服务的回答中断了，请重试', error))
    if (!response.ok) return fail(`AI 服务出错（${response.status}），请稍后重试`, body.slice(0, 1000))
    const answer = readAnswer(body)
    return answer ?? fail('AI 服务的回答无法识别', body.slice(0, 1000))
  }
}

function readAnswer(body: string): ChatAnswer | null {
  try {
    const { model, choices } = JSON.parse(body)
    // Some models think aloud before they answer.
    const content = String(choices[0].message.content ?? '').replace(/^\s*<think>.*?<\/think>\s*/s, '')
    return { model: String(model), choices: [{ message: { role: 'assistant', content } }] }
  } catch {
    return null
  }
}

/** The app's user gets a plain sentence; who runs the server finds the cause in its console. */
function fail(message: string, cause: unknown): never {
  console.error(`[language model] ${message}`, cause)
  throw new Error(message)
}
