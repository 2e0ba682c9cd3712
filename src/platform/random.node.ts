/*
 * Draws random bytes and UUIDs from Node's crypto, with the Buffer copied into a plain Uint8Array.
 */
import { randomBytes as nodeBytes, randomUUID } from 'node:crypto'

export const randomBytes = (count: number): Uint8Array => new Uint8Array(nodeBytes(count))
export { randomUUID }
