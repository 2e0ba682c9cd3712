/** The first failure of those who work on the same thing. It keeps them all from beginning anything more. */
export interface Trouble {
  first?: { error: unknown }
}

/**
 * Works through the list, several at a time. After a failure nobody begins anything more, here or wherever else the
 * same trouble is looked at; what is under way runs to its end, and only then the failure is raised.
 */
export async function forEachInviteImageTask<Item>(
  items: Item[],
  workers: number,
  trouble: Trouble,
  work: (item: Item) => Promise<void>,
): Promise<void> {
  const waiting = items.values()
  const workOn = async () => {
    while (!trouble.first) {
      const { done, value } = waiting.next()
      if (done) return
      await work(value).catch(error => {
        trouble.first ??= { error }
      })
    }
  }
  await Promise.all(items.slice(0, workers).map(workOn))
  if (trouble.first) throw trouble.first.error
}
