export interface OutsideRequest {
  headers?: Record<string, string>
  signal?: AbortSignal
}

/** An answer whose body hasn't been read. */
export interface OpenAnswer {
  status: number
  headers: Headers
  url: string
  body: ReadableStream<Uint8Array> | null
}

/** Android refuses http, and the sites that people share from all speak https. */
export const sendOutside = (url: string, { headers, signal }: OutsideRequest): Promise<OpenAnswer> =>
  fetch(url.trim().replace(/^http:/i, 'https:'), { headers, signal })
