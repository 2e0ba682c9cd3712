import type { ServerResponse } from 'node:http'

/** What goes wrong with a request that would otherwise be answered. */
export interface Fault {
  /** Answers with this status instead of handling the request. */
  status?: number
  /** The machine-readable reason of the refusal, for example "CLOUD_BACKUP_VERSION_CONFLICT". */
  code?: string
  retryAfterSeconds?: number
  /** Happens while the request is under way, and holds up its answer. */
  meanwhile?: () => Promise<unknown>
  /** The connection is cut: before the request takes effect, or when only its answer is missing. */
  cut?: 'before' | 'after'
  /** The file that the request fetches breaks off half-way, or arrives at its full length with a wrong byte in it. */
  file?: 'cut' | 'damaged'
  /** How many requests meet the fault; one when left out. */
  times?: number
}

export interface Faults {
  /** Lets the next requests to "METHOD /path" meet a fault; a "*" stands for any part of the path. */
  add(on: string, fault: Fault): void
  take(method: string, path: string): Fault | undefined
}

export function createFaults(): Faults {
  const waiting: { pattern: RegExp; fault: Fault; left: number }[] = []
  return {
    add(on, fault) {
      const pattern = on.split('*').map(part => part.replace(/[.?+^$()[\]{}|\\]/g, '\\$&'))
      waiting.push({ pattern: new RegExp(`^${pattern.join('.*')}$`), fault, left: fault.times ?? 1 })
    },
    take(method, path) {
      const next = waiting.find(({ pattern, left }) => left > 0 && pattern.test(`${method} ${path}`))
      if (next) next.left -= 1
      return next?.fault
    },
  }
}

/** Spoils the file that this answer is about to bring. */
export function spoilFile(response: ServerResponse, how: NonNullable<Fault['file']>) {
  const { socket } = response
  const write: (piece: Buffer, whenSent?: () => void) => boolean = response.write.bind(response)
  response.write = (piece: Buffer) => {
    response.write = write as typeof response.write
    const middle = Math.floor(piece.length / 2)
    if (how === 'cut') return write(piece.subarray(0, middle), () => socket?.destroy())
    return write(Buffer.from(piece.map((byte, place) => (place === middle ? byte ^ 1 : byte))))
  }
}
