const keyOf = (service: string, account: string) => `secret:${service}/${account}`

/** The browser has no safer place for a page's credentials than the storage of its own address. */
export const secrets = {
  read: async (service: string, account: string): Promise<string | null> =>
    localStorage.getItem(keyOf(service, account)),
  write: async (service: string, account: string, value: string): Promise<void> =>
    localStorage.setItem(keyOf(service, account), value),
  remove: async (service: string, account: string): Promise<void> =>
    localStorage.removeItem(keyOf(service, account)),
}
