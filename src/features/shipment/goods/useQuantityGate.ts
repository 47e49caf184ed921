import type { GoodsItemInfo } from '@/api/shipment/shipment-types'
import { once } from '@/async/once'
import { onHide, onUnload } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { isQuantityInDoubt } from './quantity-check'

const SECONDS = 3

/** Stops a shipment whose quantity nobody has confirmed, and leads to its goods after a countdown. */
export function useQuantityGate(openGoods: () => unknown) {
  let cancel: (() => void) | undefined

  const hasSecondPassed = () =>
    new Promise<boolean>(resolve => {
      setTimeout(resolve, 1000, true)
      cancel = () => resolve(false)
    })

  const countdown = once(async () => {
    let isWatched = true
    for (let left = SECONDS; left > 0 && isWatched; left--) {
      toast.show(`货物信息可能有误，请核对，${left}秒后跳转`, { duration: 3500 })
      isWatched = await hasSecondPassed()
    }
    toast.close()
    if (isWatched) await openGoods()
  })

  onHide(() => cancel?.())
  onUnload(() => cancel?.())

  /** True stops publishing. It answers when the countdown is over, so that the caller stays busy until then. */
  return async function redirectForQuantityCheck(goods: GoodsItemInfo) {
    if (!isQuantityInDoubt(goods)) return false
    goods._quantityCheckConfirmedSnapshot = null
    await countdown.run()
    return true
  }
}
