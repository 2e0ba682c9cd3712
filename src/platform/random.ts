/*
 * Wraps expo-crypto's synchronous calls, so callers get bytes and UUIDs without awaiting.
 */
import { getRandomBytes, randomUUID as newUuid } from 'expo-crypto'

export const randomBytes = (count: number): Uint8Array => getRandomBytes(count)
export const randomUUID = (): string => newUuid()
