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
