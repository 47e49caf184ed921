import { whenIdle } from '@/kit/idle'
import { onNavigated, topPage } from '@/kit/pages'
import { useTokenStore } from '@/store/token'
import { pages } from '.'

/** The packages whose pages people open from a tab; a visitor logs in first. */
const PRELOADED: Record<string, string[]> = {
  'pages/home/index': ['subs/common', 'subs/xiaoheng'],
  'pages/carrier-order/index': ['subs/common'],
  'pages/waybill/index': ['subs/common'],
  'pages/profile/index': ['subs/common'],
  'pages/receive/index': ['subs/common', 'subs/receive'],
}

const VISITOR = ['subs/login/login']

/** Fetches the code of the pages behind a tab while the user looks at it. */
export function preloadBehindTabs() {
  const done = new Set<string>()

  onNavigated(() => {
    const packages = useTokenStore().isLogin ? (PRELOADED[topPage.value?.route ?? ''] ?? []) : VISITOR
    for (const name of packages.filter(name => !done.has(name))) {
      done.add(name)
      for (const page of pages.filter(({ path }) => path.startsWith(`${name}/`)))
        whenIdle(() => page.load().catch(() => {}))
    }
  })
}
