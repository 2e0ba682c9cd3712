import { lookup } from 'node:dns'
import { once } from 'node:events'
import type { IncomingMessage } from 'node:http'
import { request as send } from 'node:https'
import { BlockList, isIP, type LookupFunction } from 'node:net'
import { type Duplex, pipeline, Readable } from 'node:stream'
import { createBrotliDecompress, createGunzip, createInflate } from 'node:zlib'
import type { AskSite } from './outsideSites'

const DECODERS = new Map<string, () => Duplex>([
  ['br', createBrotliDecompress],
  ['gzip', createGunzip],
  ['deflate', createInflate],
])

/** Networks of IPv4 that lead to this machine, its neighbours or nobody. */
const PRIVATE = new BlockList()
for (const network of [
  '0.0.0.0/8',
  '10.0.0.0/8',
  '100.64.0.0/10',
  '127.0.0.0/8',
  '169.254.0.0/16',
  '172.16.0.0/12',
  '192.0.0.0/24',
  '192.0.2.0/24',
  '192.88.99.0/24',
  '192.168.0.0/16',
  '198.18.0.0/15',
  '198.51.100.0/24',
  '203.0.113.0/24',
  '224.0.0.0/3',
]) {
  const [start = '', bits] = network.split('/')
  PRIVATE.addSubnet(start, Number(bits))
}

/** Of IPv6 the public part is small, but for the ranges in it that carry an IPv4 address or are for examples. */
const PUBLIC_6 = new BlockList()
PUBLIC_6.addSubnet('2000::', 3, 'ipv6')
const PRIVATE_6 = new BlockList()
PRIVATE_6.addSubnet('2001::', 23, 'ipv6')
PRIVATE_6.addSubnet('2001:db8::', 32, 'ipv6')
PRIVATE_6.addSubnet('2002::', 16, 'ipv6')
PRIVATE_6.addSubnet('3fff::', 20, 'ipv6')

export function isPublicAddress(address: string): boolean {
  if (isIP(address) === 4) return !PRIVATE.check(address)
  return isIP(address) === 6 && PUBLIC_6.check(address, 'ipv6') && !PRIVATE_6.check(address, 'ipv6')
}

/**
 * Finds a host's addresses for the connection itself, so that none can be swapped after it was checked: a name of
 * the outside may point at this machine's own network.
 */
const lookUpPublic: LookupFunction = (host, options, done) => {
  lookup(host, { ...options, all: true }, (error, addresses) => {
    const [first] = addresses ?? []
    if (error || !first) return done(error ?? new Error(`${host} has no address`), '')
    if (!addresses.every(({ address }) => isPublicAddress(address))) {
      return done(new Error(`${host} is not on the public web`), '')
    }
    return options.all ? done(null, addresses) : done(null, first.address, first.family)
  })
}

export const askPublicSite: AskSite = async (address, { headers, signal }) => {
  if (isIP(address.hostname.replace(/^\[|\]$/g, ''))) throw new Error(`${address.hostname} is not a name`)
  const request = send(address, {
    headers: { ...headers, 'Accept-Encoding': 'br, gzip, deflate' },
    lookup: lookUpPublic,
    // A connection that is kept would be used again without looking the host up.
    agent: false,
    signal,
  })
  // What breaks later also breaks the body, which is where it is noticed.
  request.on('error', () => {}).end()
  const [answer] = (await once(request, 'response')) as [IncomingMessage]
  const { statusCode = 0, headersDistinct } = answer
  const siteHeaders = new Headers(
    Object.entries(headersDistinct).flatMap(([name, values = []]) =>
      values.map((value): [string, string] => [name, value]),
    ),
  )
  return { status: statusCode, headers: siteHeaders, body: decode(answer, siteHeaders) }
}

function decode(answer: IncomingMessage, headers: Headers): Response['body'] {
  const createDecoder = DECODERS.get(headers.get('Content-Encoding')?.toLowerCase() ?? '')
  if (!createDecoder) return asWebStream(answer)
  headers.delete('Content-Encoding')
  headers.delete('Content-Length')
  return asWebStream(pipeline(answer, createDecoder(), () => {}))
}

const asWebStream = (stream: Readable) => Readable.toWeb(stream) as Response['body']
