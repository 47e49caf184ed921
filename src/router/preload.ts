import { whenIdle } from '@/kit/idle'
import { onNavigated, topPage } from '@/kit/pages'
import { useTokenStore } from '@/store/token'
import { pages } from '.'

/** How the paths begin that people go on to from a tab; a visitor logs in first. */
const PRELOADED: Record<string, string[]> = {
  'pages/home/index': [
    'subs/shipment/publish-v2/index',
    'pages/waybill/index',
    'pages/receive/index',
    'pages/carrier-order/index',
    'pages/profile/index',
    'subs/common/',
    'subs/xiaoheng/',
  ],
  'pages/carrier-order/index': ['subs/common/'],
  'pages/waybill/index': ['subs/waybill/waybill-detail/', 'subs/common/'],
  'pages/profile/index': ['subs/common/'],
  'pages/receive/index': ['subs/common/', 'subs/receive/'],
}

const VISITOR = ['subs/login/login/index']

/** Fetches the code of the pages behind a tab while the user looks at it. */
export function preloadBehindTabs() {
  const done = new Set<string>()

  function preload() {
    const { isLogin } = useTokenStore()
    // A visitor's page waits for no data, so nothing is held up by loading at once.
    const inTime = isLogin ? whenIdle : (task: () => void) => task()
    const beginnings = isLogin ? (PRELOADED[topPage.value?.route ?? ''] ?? []) : VISITOR
    for (const beginning of beginnings.filter(beginning => !done.has(beginning))) {
      done.add(beginning)
      for (const page of pages.filter(({ path }) => path.startsWith(beginning)))
        inTime(() => page.load().catch(() => {}))
    }
  }
  preload()
  onNavigated(preload)
}
