import { usePage } from '@/kit/pages'

/**
 * The recruit campaign's face check draws its own title bar. What it goes on to, such as a recognition service, has
 * none, and neither has a failure.
 */
export function useLiveMarketBar(address: string) {
  const page = usePage()
  const { style } = page
  const isLiveMarket = address.includes('/pages/live-market/')
  let loads = 0
  hideBar()

  function hideBar() {
    if (isLiveMarket) page.style = { ...style, bar: 'own' }
  }

  function showBar() {
    if (!isLiveMarket) return
    page.style = style
    page.title = '人脸识别'
  }

  return {
    onLoad: () => (loads++ ? showBar() : hideBar()),
    onError: () => {
      loads = 0
      showBar()
    },
  }
}
