import { readRefusalDetail } from '../../domain/refusalDetail'
import { backEndTexts } from './backEnd'

/** Refused requests tell the status and the whole answer: "503: {"detail":"…"}". */
export function messageOfRefusal(error: string): string {
  const [, body] = /^(?:视频识别任务创建失败: )?\d{3}(?:: | - )(.*)$/s.exec(error) ?? []
  if (body === undefined) return error
  const { message } = readRefusalDetail(body)
  return typeof message === 'string' ? message : body
}

const LIMITS: string[] = [backEndTexts['backEnd.questionsUsedUp'].zh, backEndTexts['backEnd.tooManyCalls'].zh]

/** Whether the back end takes no more questions for now. `failureText` says until when. */
export const isQuestionLimit = (error: unknown): boolean =>
  error instanceof Error && LIMITS.includes(messageOfRefusal(error.message))
