import type { IncomingMessage } from 'node:http'
import { pipeline } from 'node:stream/promises'
import { ApiError, type Call, type Routes, readChunks, serverAddress } from '../http'
import { isSameText, type Sign } from '../signing'
import type { Blob, Blobs } from './blobs'

const HOUR = 60 * 60 * 1000
// A large library on a slow line takes its time, and the app asks for all its addresses at once.
const UPLOAD_LIFETIME = 12 * HOUR
const DOWNLOAD_LIFETIME = HOUR

export interface BlobAddresses {
  routes: Routes
  /** An address that takes exactly this blob, without any other sign of who sends it. */
  upload(request: IncomingMessage, accountId: string, blob: Blob): { url: string; expiresIn: number }
  download(request: IncomingMessage, accountId: string, blob: Blob): string
}

export function createBlobAddresses(blobs: Blobs, sign: Sign, now: () => number): BlobAddresses {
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
    return `${serverAddress(request)}${path}?${new URLSearchParams({ size, expires, signature })}`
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

  return {
    upload: (request, accountId, blob) => ({
      url: address(request, 'PUT', accountId, blob, UPLOAD_LIFETIME),
      expiresIn: UPLOAD_LIFETIME / 1000,
    }),
    download: (request, accountId, blob) => address(request, 'GET', accountId, blob, DOWNLOAD_LIFETIME),
    routes: {
      'PUT /api/blobs/:account/:sha256': (call, accountId, sha256) =>
        blobs.keep(accountId, readAddress(call, accountId, sha256), readChunks(call.request)),
      async 'GET /api/blobs/:account/:sha256'(call, accountId, sha256) {
        const { size_bytes } = readAddress(call, accountId, sha256)
        const content = await blobs.read(accountId, sha256)
        call.response.writeHead(200, {
          'Content-Type': 'application/octet-stream',
          'Content-Length': size_bytes,
          'Cache-Control': 'no-store',
        })
        await pipeline(content, call.response)
      },
    },
  }
}
