import { shallowReactive, type Component } from 'vue'
import type { ChannelEnd } from './channel'

export type Query = Record<string, string>

export interface PageStyle {
  title?: string
  /** 'own': the page draws its own bar. */
  bar?: 'own' | 'kit'
  background?: string
  /** false: the page itself doesn't scroll. */
  scroll?: boolean
  bounce?: boolean
  landscape?: boolean
  keyboardResizes?: boolean
  shareable?: boolean
  /** How far from its end the page counts as scrolled to the end, in px. */
  reachBottomDistance?: number
}

export interface PageDef {
  /** Without a leading "/". */
  path: string
  /** Further paths that open it. */
  aliases?: string[]
  tab?: number
  style?: PageStyle
  load: () => Promise<{ default: Component }>
}

export interface ShareContent {
  title: string
  path?: string
  query?: string
  imageUrl?: string
}

/** What a page can listen to, with what each listener gets. */
export interface PageEvents {
  load: (query: Query) => unknown
  show: () => unknown
  ready: () => unknown
  hide: () => unknown
  unload: () => unknown
  scroll: (position: { scrollTop: number }) => unknown
  reachBottom: () => unknown
  /** True keeps the page open. */
  backPress: (from: { from: 'user' | 'code' }) => unknown
  shareMessage: (from: { from: 'menu' | 'button' }) => ShareContent | Promise<ShareContent>
  shareTimeline: () => ShareContent | Promise<ShareContent>
}

export interface Page {
  readonly id: number
  /** Without a leading "/". */
  readonly route: string
  /** With a leading "/" and the query as it was written. */
  readonly fullPath: string
  readonly query: Query
  /** Replaced as a whole when the page changes its looks. */
  style: PageStyle
  readonly isTab: boolean
  readonly component: Component
  /** The way to the opener; absent when the page was opened by address. */
  readonly channel?: ChannelEnd
  title: string
  /** On top of the others. */
  onTop: boolean
  /** On top while the app is in the foreground: between its show and its hide. */
  shown: boolean
  /** What it shows belongs to an account that has gone: once covered, it falls asleep. */
  outdated: boolean
  /** Its component is gone until the page shows again. */
  asleep: boolean
  /** Grows when its component is made anew. */
  life: number
  /** How far its life has come. */
  stage: 'new' | 'loaded' | 'ready' | 'closed'
  /** The element that scrolls. */
  scroller?: HTMLElement
  readonly listeners: { [Name in keyof PageEvents]?: Set<PageEvents[Name]> }
  /** Called when the page has been drawn. */
  drawn: () => void
}

let lastId = 0

export function createPage(
  def: PageDef,
  address: { fullPath: string; query: Query },
  component: Component,
  channel: ChannelEnd | undefined,
  drawn: () => void,
): Page {
  return shallowReactive<Page>({
    id: ++lastId,
    route: def.path,
    fullPath: address.fullPath,
    query: address.query,
    style: def.style ?? {},
    isTab: def.tab !== undefined,
    component,
    channel,
    title: def.style?.title ?? '',
    onTop: true,
    shown: false,
    outdated: false,
    asleep: false,
    life: 0,
    stage: 'new',
    listeners: {},
    drawn,
  })
}

/** Tells every listener; one that fails doesn't keep the event from the others. Gives their answers. */
export function tell<Name extends keyof PageEvents>(
  page: Page,
  name: Name,
  ...args: Parameters<PageEvents[Name]>
): ReturnType<PageEvents[Name]>[] {
  const listeners = [...(page.listeners[name] ?? [])] as ((...args: unknown[]) => unknown)[]
  return listeners.map(listener => callSafely(listener, args)) as ReturnType<PageEvents[Name]>[]
}

export function callSafely(listener: (...args: never[]) => unknown, args: unknown[]) {
  try {
    const answer = listener(...(args as never[]))
    if (answer instanceof Promise) answer.catch(reportFailure)
    return answer
  } catch (error) {
    reportFailure(error)
    return undefined
  }
}

function reportFailure(error: unknown) {
  console.error('[page]', error)
}
