import type { H5Message } from '@/features/h5/view/message'
import { once } from '@/async/once'
import { bus } from '@/kit/bus'
import { usePage, type Query } from '@/kit/pages'
import { decodeOnce } from '@/utils/routes/decoding'
import { h5PageAddress } from './address'

export { openedWith } from './address'

export type H5Data = H5Message['data']

/** What the app does for an H5 page, by the type of its message. */
export type H5Actions = Record<string, (data: H5Data) => unknown>

/** A text or a number as text; empty for all else that a page may send. */
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''

/** The page around an H5 page: gives it its title, and tells what to load. */
export function useH5Page(query: Query = usePage().query) {
  const page = usePage()
  page.title = decodeOnce(query.title)
  return h5PageAddress({ query, life: page.life })
}

/**
 * Acts on what the H5 page says, and tells it to the page's opener and to whoever else listens; what is `quiet` stays
 * between the two. One action runs at a time: two messages at once would open two pages, or close two.
 */
export function useH5Messages(actions: H5Actions, quiet: H5Actions = {}) {
  const page = usePage()
  const act = once(async ({ type, data }: H5Message) => actions[type]!(data))

  return (message: H5Message): unknown => {
    const { type, data } = message
    if (Object.hasOwn(quiet, type)) return quiet[type]!(data)
    const done = Object.hasOwn(actions, type) ? act.run(message) : undefined
    for (const listeners of [page.channel, bus]) {
      try {
        listeners?.emit('webViewMessage', message)
      } catch (error) {
        console.error('[web-view] webViewMessage', type, error)
      }
    }
    return done
  }
}
