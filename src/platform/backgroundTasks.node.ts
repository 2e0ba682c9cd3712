import { phone } from './testPhone.node'

export function defineBackgroundTask(name: string, work: () => Promise<unknown>): void {
  phone.backgroundTasks.set(name, { work })
}

export async function registerBackgroundTask(name: string, minimumMinutes: number): Promise<boolean> {
  const task = phone.backgroundTasks.get(name)
  if (!task) throw new Error(`Nobody has defined the task ${name}`)
  task.everyMinutes ??= minimumMinutes
  return true
}
