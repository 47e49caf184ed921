import { usePage } from '@/kit/pages'

/**
 * The recruit campaign's face check draws its own title bar. What it goes on to, such as a recognition service, has
 * none, and neither has a failure.
 */
export function useLiveMarketBar(address: string) {
  const page = usePage()
  const { style } = page
  let hasLoaded = false
  if (address.includes('/pages/live-market/')) page.style = { ...style, bar: 'own' }

  function showBar() {
    if (page.style === style) return
    page.style = style
    page.title = '人脸识别'
  }

  function onLoad() {
    if (hasLoaded) showBar()
    hasLoaded = true
  }

  return { onLoad, showBar }
}
