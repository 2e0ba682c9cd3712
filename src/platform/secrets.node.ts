/*
 * Keeps credentials in the test phone's map under `service/account`, the key by which a test can
 * set or inspect them.
 */
import { phone } from './testPhone.node'

export const secrets = {
  read: async (service: string, account: string): Promise<string | null> =>
    phone.secrets.get(`${service}/${account}`) ?? null,
  write: async (service: string, account: string, value: string): Promise<void> => {
    phone.secrets.set(`${service}/${account}`, value)
  },
  remove: async (service: string, account: string): Promise<void> => {
    phone.secrets.delete(`${service}/${account}`)
  },
}
