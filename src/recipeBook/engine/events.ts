interface Told<Data, Teller> {
  data: Data
  object: Teller
}

/** Tells those who listen what happens; `Events` holds the data of each event by its name. */
export class EventObject<Events> {
  private readonly callbacks = new Map<keyof Events, ((event: Told<never, this>) => void)[]>()

  on<Name extends keyof Events>(eventName: Name, callback: (event: Told<Events[Name], this>) => void): this {
    this.callbacks.set(eventName, [...(this.callbacks.get(eventName) ?? []), callback])
    return this
  }

  off(event: keyof Events): void {
    this.callbacks.delete(event)
  }

  protected trigger<Name extends keyof Events>(eventName: Name, data: Events[Name]): void {
    for (const callback of this.callbacks.get(eventName) ?? []) {
      callback({ data: data as never, object: this })
    }
  }
}
