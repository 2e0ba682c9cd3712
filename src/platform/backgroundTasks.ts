import {
  BackgroundTaskResult,
  BackgroundTaskStatus,
  getStatusAsync,
  registerTaskAsync,
} from 'expo-background-task'
import { defineTask, isAvailableAsync, isTaskDefined } from 'expo-task-manager'

/**
 * Says what a task does. The system may start the app for it without a screen and looks for it as soon as the app's
 * code has loaded: whoever defines one must be imported by the app's first file.
 */
export function defineBackgroundTask(name: string, work: () => Promise<unknown>): void {
  if (isTaskDefined(name)) return
  defineTask(name, () =>
    work().then(
      () => BackgroundTaskResult.Success,
      () => BackgroundTaskResult.Failed,
    ),
  )
}

/**
 * Has the system run the task now and then, the app open or not, from now on. False where there is no such thing.
 */
export async function registerBackgroundTask(name: string, minimumMinutes: number): Promise<boolean> {
  if (!(await isAvailableAsync()) || (await getStatusAsync()) !== BackgroundTaskStatus.Available) return false
  await registerTaskAsync(name, { minimumInterval: minimumMinutes })
  return true
}
