import type { AnswerChat, ChatMessage } from './chat'

type Part = Exclude<ChatMessage['content'], string>[number]

/** Reads the picture at an address as "data:image/jpeg;base64,…"; null when there is none. */
export type ReadPicture = (address: string, signal: AbortSignal) => Promise<string | null>

const UNREADABLE = { type: 'text', text: '（这张图无法读取）' }

/**
 * Sends pictures to a language model as data: it can't fetch from this server, and many fetch nothing at all. One that
 * is gone leaves a word in its place, so that the others keep their numbers.
 */
export function sendPicturesAsData(answer: AnswerChat, readPicture: ReadPicture): AnswerChat {
  return async (request, signal) => {
    let read = 0
    async function withData(part: Part): Promise<Part> {
      if (part.type !== 'image_url') return part
      const { url } = (part.image_url ?? {}) as { url?: unknown }
      const data = await readPicture(String(url), signal)
      if (data === null) return UNREADABLE
      read += 1
      return { ...part, image_url: { url: data } }
    }
    const messages = await Promise.all(
      request.messages.map(async ({ role, content }) => ({
        role,
        content: typeof content === 'string' ? content : await Promise.all(content.map(withData)),
      })),
    )
    if (request.useVision && read === 0) throw new Error('图片无法读取，请重试')
    return answer({ ...request, messages }, signal)
  }
}
