import { setImmediate } from 'node:timers'
import { guardWith, now } from './engine'
import type { Host } from './host'
import { screen } from './views'

interface Task {
  /** Gives what is left of it. */
  work?: (isLate: boolean) => Task['work'] | null
}

const FRAMES_OF_REST = 5
let latestFrame = 0

/** Whether the app has drawn all that there is to draw. */
export const isAtRest = () => screen.frame - latestFrame > FRAMES_OF_REST

/** What React draws by. As on a phone, all else goes on between two tasks, even if they never end. */
export function schedulerOn(host: Host) {
  const begin = (task: Task) => void setImmediate(perform, task)
  const perform = guardWith(host)((task: Task) => {
    task.work = task.work?.(false) ?? undefined
    if (task.work) begin(task)
  })
  return {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback(_priority: number, work: Task['work']): Task {
      latestFrame = screen.frame
      const task = { work }
      begin(task)
      return task
    },
    unstable_cancelCallback(task: Task) {
      task.work = undefined
    },
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: now,
  }
}
