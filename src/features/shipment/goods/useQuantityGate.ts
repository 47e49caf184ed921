import { watch } from 'vue'
import type { GoodsItemInfo } from '@/api/shipment/shipment-types'
import { once } from '@/async/once'
import { useCountdown } from '@/async/useCountdown'
import { onHide, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { isQuantityInDoubt } from './quantity-check'

/** Stops a shipment whose quantity nobody has confirmed, and leads to its goods after a countdown. */
export function useQuantityGate(openGoods: () => unknown) {
  const page = usePage()
  const countdown = useCountdown(3)
  watch(
    () => countdown.left,
    left => left && toast.show(`货物信息可能有误，请核对，${left}秒后跳转`, { duration: 3500 }),
  )
  onHide(countdown.stop)

  const redirect = once(async () => {
    // What led here may have loaded after the user had gone on.
    if (!page.onTop) return
    const isOver = await countdown.start()
    toast.close()
    if (isOver) await openGoods()
  })

  /** True stops publishing. It answers when the countdown is over, so that the caller stays busy until then. */
  return async function redirectForQuantityCheck(goods: GoodsItemInfo) {
    if (!isQuantityInDoubt(goods)) return false
    goods._quantityCheckConfirmedSnapshot = null
    await redirect.run()
    return true
  }
}
