import {
  getCurrentInstance,
  inject,
  onBeforeMount,
  onMounted,
  onScopeDispose,
  type ComponentInternalInstance,
  type InjectionKey,
} from 'vue'
import { callSafely, type Page, type PageEvents } from './page'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page around this component. */
export function usePage(): Page {
  const page = inject(pageKey, undefined)
  if (!page) throw new Error('Outside a page')
  return page
}

function listen<Name extends keyof PageEvents>(name: Name, listener: PageEvents[Name]) {
  const page = usePage()
  const set = (page.listeners[name] ??= new Set() as never) as Set<PageEvents[Name]>
  set.add(listener)
  onScopeDispose(() => set.delete(listener))
  if (name === 'load' || name === 'show' || name === 'ready')
    catchUp(page, name, listener as PageEvents[Missable])
}

type Missable = 'load' | 'show' | 'ready'
const missed = new WeakMap<ComponentInternalInstance, Record<Missable, PageEvents[Missable][]>>()

/** A component that joins a page late hears, once it is set up, what it missed: the load before the show. */
function catchUp(page: Page, name: Missable, listener: PageEvents[Missable]) {
  const owner = getCurrentInstance()
  if (!owner || page.stage === 'new') return

  let waiting = missed.get(owner)
  if (!waiting) {
    waiting = { load: [], show: [], ready: [] }
    missed.set(owner, waiting)
    const { load, show, ready } = waiting
    const wasReady = page.stage === 'ready'
    onBeforeMount(() => {
      for (const tellLoad of load) callSafely(tellLoad, [page.query])
      if (page.shown) for (const tellShow of show) callSafely(tellShow, [])
    })
    onMounted(() => {
      if (wasReady) for (const tellReady of ready) callSafely(tellReady, [])
    })
  }
  waiting[name].push(listener)
}

/** Once, with the query as it was written. */
export const onLoad = (listener: PageEvents['load']) => listen('load', listener)
/** At the first show and at each return to the page. */
export const onShow = (listener: PageEvents['show']) => listen('show', listener)
/** After the first render. */
export const onReady = (listener: PageEvents['ready']) => listen('ready', listener)
/** When another page covers this one or the app goes to the background; not when the page is closed. */
export const onHide = (listener: PageEvents['hide']) => listen('hide', listener)
export const onUnload = (listener: PageEvents['unload']) => listen('unload', listener)
export const onPageScroll = (listener: PageEvents['scroll']) => listen('scroll', listener)
/** No page listens yet: their lists load by themselves. */
export const onReachBottom = (listener: PageEvents['reachBottom']) => listen('reachBottom', listener)
/** Return true to stay. */
export const onBackPress = (listener: PageEvents['backPress']) => listen('backPress', listener)
export const onShareAppMessage = (listener: PageEvents['shareMessage']) => listen('shareMessage', listener)
export const onShareTimeline = (listener: PageEvents['shareTimeline']) => listen('shareTimeline', listener)
