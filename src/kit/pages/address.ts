import type { Query } from './page'

/** Splits an address as it is written; nothing is decoded. */
export function splitAddress(address: string): { path: string; query: Query } {
  const mark = address.indexOf('?')
  if (mark < 0) return { path: address, query: {} }

  const query: Query = {}
  for (const pair of address.slice(mark + 1).split('&')) {
    if (!pair) continue
    const equals = pair.indexOf('=')
    if (equals < 0) query[pair] = ''
    else query[pair.slice(0, equals)] = pair.slice(equals + 1)
  }
  return { path: address.slice(0, mark), query }
}

/** The address from the app's root; a relative one starts in the folder of the page that names it. */
export function absoluteAddress(address: string, fromRoute: string) {
  if (address.startsWith('/')) return address
  const parts = `/${fromRoute}`.split('/').slice(0, -1)
  const { path } = splitAddress(address)
  for (const part of path.split('/')) {
    if (part === '..') parts.pop()
    else if (part !== '.') parts.push(part)
  }
  return parts.join('/') + address.slice(path.length)
}

/** The app names its pages here, as keys, so that a path which leads nowhere fails the type check. */
export interface KnownPaths {}

/** A page's path, with or without a query. */
export type PageAddress = keyof KnownPaths | `${keyof KnownPaths}?${string}`
