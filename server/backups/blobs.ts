import { createHash, randomUUID } from 'node:crypto'
import { mkdir, open, rename, rm } from 'node:fs/promises'
import type { IncomingMessage } from 'node:http'
import { join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { ApiError, type Call, type Routes, readChunks } from '../http'
import { isSameText, type Sign } from '../signing'
import type { Store } from '../store'

const HOUR = 60 * 60 * 1000
// A large library on a slow line takes its time, and the app asks for all its addresses at once.
const UPLOAD_LIFETIME = 12 * HOUR
const DOWNLOAD_LIFETIME = HOUR

export interface Blob {
  sha256: string
  size_bytes: number
}

/** The contents of an account's backups, each kept once under its digest. No account can see another's. */
export interface Blobs {
  routes: Routes
  /** The sizes of the account's blobs by their digest. */
  held(accountId: string): Map<string, number>
  /** An address that takes exactly this blob, without any other sign of who sends it. */
  uploadAddress(request: IncomingMessage, accountId: string, blob: Blob): { url: string; expiresIn: number }
  downloadAddress(request: IncomingMessage, accountId: string, blob: Blob): string
  keep(accountId: string, blob: Blob, content: AsyncIterable<Uint8Array> | Uint8Array[]): Promise<void>
  remove(accountId: string, digests: string[]): Promise<void>
}

export async function createBlobs(
  folder: string,
  { store, sign, now }: { store: Store; sign: Sign; now: () => number },
): Promise<Blobs> {
  store.exec(`
    CREATE TABLE IF NOT EXISTS blobs (
      account_id TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
      sha256 TEXT NOT NULL,
      size_bytes INTEGER NOT NULL,
      PRIMARY KEY (account_id, sha256)
    );`)
  const arrivals = join(folder, 'arriving')
  await rm(arrivals, { recursive: true, force: true })
  await mkdir(arrivals, { recursive: true })
  const fileOf = (accountId: string, sha256: string) => join(folder, 'blobs', accountId, sha256)

  function address(
    request: IncomingMessage,
    method: string,
    accountId: string,
    blob: Blob,
    lifetime: number,
  ) {
    const path = `/api/blobs/${accountId}/${blob.sha256}`
    const size = String(blob.size_bytes)
    const expires = String(now() + lifetime)
    const signature = sign(`${method} ${path} ${size} ${expires}`)
    const { host, 'x-forwarded-proto': protocol } = request.headers
    return `${protocol === 'https' ? 'https' : 'http'}://${host}${path}?${new URLSearchParams({ size, expires, signature })}`
  }

  /** The blob that the address was made for. */
  function readAddress({ request, query }: Call, accountId: string, sha256: string): Blob {
    const [size, expires, signature] = ['size', 'expires', 'signature'].map(name => query.get(name) ?? '')
    const signed = sign(`${request.method} /api/blobs/${accountId}/${sha256} ${size} ${expires}`)
    if (!isSameText(signature ?? '', signed) || Number(expires) <= now()) {
      throw new ApiError(403, 'The address is not valid any more')
    }
    return { sha256, size_bytes: Number(size) }
  }

  async function keep(
    accountId: string,
    { sha256, size_bytes }: Blob,
    content: AsyncIterable<Uint8Array> | Uint8Array[],
  ) {
    const arrival = join(arrivals, randomUUID())
    const file = await open(arrival, 'wx')
    try {
      const hash = createHash('sha256')
      let size = 0
      for await (const chunk of content) {
        size += chunk.length
        if (size > size_bytes) break
        hash.update(chunk)
        await file.writeFile(chunk)
      }
      if (size !== size_bytes) throw new ApiError(400, 'The content has another size than announced')
      if (hash.digest('hex') !== sha256)
        throw new ApiError(400, 'The content has another digest than announced')
      await file.sync()
      await mkdir(join(folder, 'blobs', accountId), { recursive: true })
      await rename(arrival, fileOf(accountId, sha256))
      store.run('INSERT OR REPLACE INTO blobs VALUES (?, ?, ?)', accountId, sha256, size_bytes)
    } finally {
      await file.close()
      await rm(arrival, { force: true })
    }
  }

  return {
    held: accountId =>
      new Map(
        store
          .all<Blob>('SELECT sha256, size_bytes FROM blobs WHERE account_id = ?', accountId)
          .map(({ sha256, size_bytes }) => [sha256, size_bytes]),
      ),
    uploadAddress: (request, accountId, blob) => ({
      url: address(request, 'PUT', accountId, blob, UPLOAD_LIFETIME),
      expiresIn: UPLOAD_LIFETIME / 1000,
    }),
    downloadAddress: (request, accountId, blob) =>
      address(request, 'GET', accountId, blob, DOWNLOAD_LIFETIME),
    keep,
    async remove(accountId, digests) {
      for (const sha256 of digests) {
        store.run('DELETE FROM blobs WHERE account_id = ? AND sha256 = ?', accountId, sha256)
        await rm(fileOf(accountId, sha256), { force: true })
      }
    },
    routes: {
      'PUT /api/blobs/:account/:sha256': (call, accountId, sha256) =>
        keep(accountId, readAddress(call, accountId, sha256), readChunks(call.request)),
      async 'GET /api/blobs/:account/:sha256'(call, accountId, sha256) {
        const { size_bytes } = readAddress(call, accountId, sha256)
        const file = await open(fileOf(accountId, sha256)).catch(() => null)
        if (!file) throw new ApiError(404, 'The content is gone')
        call.response.writeHead(200, {
          'Content-Type': 'application/octet-stream',
          'Content-Length': size_bytes,
          'Cache-Control': 'no-store',
        })
        await pipeline(file.createReadStream(), call.response)
      },
    },
  }
}
