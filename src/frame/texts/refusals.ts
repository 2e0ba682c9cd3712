import { readRefusalDetail } from '../../domain/refusalDetail'
import type { TextKey } from '.'
import { backEndTexts } from './backEnd'

/** Refused requests tell the status and the whole answer: "503: {"detail":"…"}". */
export function messageOfRefusal(error: string): string {
  const [, body] = /^(?:视频识别任务创建失败: )?\d{3}(?:: | - )(.*)$/s.exec(error) ?? []
  if (body === undefined) return error
  const { message } = readRefusalDetail(body)
  return typeof message === 'string' ? message : body
}

const SENTENCES = Object.entries(backEndTexts).map(([key, { zh }]) => ({
  key: key as keyof typeof backEndTexts,
  pattern: new RegExp(`^${zh.replace('{0}', '(\\d+)')}$`),
}))

/** The back end speaks Simplified Chinese to people. Gives the text that it means, with its values. */
export function findRefusalText(error: unknown): [key: TextKey, ...values: string[]] | undefined {
  const message = error instanceof Error ? messageOfRefusal(error.message) : ''
  for (const { key, pattern } of SENTENCES) {
    const found = pattern.exec(message)
    if (found) return [key, ...found.slice(1)]
  }
}

/** Whether the back end takes no more questions for now. `failureText` says until when. */
export function isQuestionLimit(error: unknown): boolean {
  const [key] = findRefusalText(error) ?? []
  return key === 'backEnd.questionsUsedUp' || key === 'backEnd.tooManyCalls'
}
