import { formatLocalPlanDate } from '../../src/domain/planDates'
import type { Store } from '../store'
import type { AnswerChat } from './chat'

/** Lets a language model answer only so many questions a day: somebody pays for each, and anybody can ask. */
export function limitQuestions(
  answer: AnswerChat,
  questionsADay: number,
  { store, now }: { store: Store; now: () => number },
): AnswerChat {
  store.exec('CREATE TABLE IF NOT EXISTS asked_questions (day TEXT PRIMARY KEY, count INTEGER NOT NULL)')
  return async (request, signal) => {
    const today = formatLocalPlanDate(new Date(now()))
    store.run('DELETE FROM asked_questions WHERE day <> ?', today)
    store.run('INSERT OR IGNORE INTO asked_questions VALUES (?, 0)', today)
    const isOneLeft = store.run('UPDATE asked_questions SET count = count + 1 WHERE count < ?', questionsADay)
    if (!isOneLeft) throw new Error('今天的 AI 次数已用完，请明天再试')
    return answer(request, signal)
  }
}
