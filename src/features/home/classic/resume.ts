import { ref, watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { clearShipmentDraft, getShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { usePage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'

/** A loading place alone doesn't count: the phone's location may have filled it in. */
const draftHasContent = ({ shippingInfo: places, goodsItemInfo: goods }: PublishFormData) =>
  [places.receiveAddrDetail, places.receiveAddrShortName, goods.goodsName].some(text => text.trim()) ||
  goods.goodsTotalWeight > 0 ||
  goods.pricingTotalQuantity > 0

/** Answers whether a draft is left that is worth going on with. */
export function dropEmptyDraft() {
  const draft = getShipmentDraft()
  if (draft && draftHasContent(draft)) return true
  clearShipmentDraft()
  return false
}

/** The draft shows behind the question, and only a "no" takes it away. A question that was pushed aside comes again. */
export function useResumeQuestion({ form, startAnew }: PublishPageContext) {
  const page = usePage()
  const message = useGlobalMessageStore()
  const { traceGoodsId } = form
  const isSameShipment = () => form.traceGoodsId === traceGoodsId
  /** Stays true until the answer has arrived, a moment after the dialog has closed. */
  const isAsking = ref(false)

  async function ask() {
    if (!isSameShipment()) return stop()
    isAsking.value = true
    const action = await message.choose({
      title: '发货提示',
      msg: '上次有未完成的发货，是否继续发货？',
      closeOnMask: false,
    })
    if (action === 'dismiss') return void (isAsking.value = false)
    stop()
    if (action !== 'cancel' || !isSameShipment()) return
    clearShipmentDraft()
    await startAnew()
  }

  const stop = watch(
    () => page.onTop && !message.message && !isAsking.value,
    isFree => isFree && Promise.resolve().then(ask),
    { immediate: true, flush: 'post' },
  )
}
