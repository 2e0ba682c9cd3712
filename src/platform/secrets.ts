import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store'

/** The phone's storage for credentials. A secret is named by its service and the account in it. */
export const secrets = {
  read: (service: string, account: string): Promise<string | null> =>
    getItemAsync(account, { keychainService: service }),
  write: (service: string, account: string, value: string): Promise<void> =>
    setItemAsync(account, value, { keychainService: service }),
  remove: (service: string, account: string): Promise<void> =>
    deleteItemAsync(account, { keychainService: service }),
}
