import { computed, ref, watch, type Ref } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { clearShipmentDraft, getShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { topPage, usePage } from '@/kit/pages'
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

/**
 * Asked about the draft of last time, and about an order by whoever comes back to it from another tab: an order locks
 * the form, and nothing else leads out of it. The draft shows behind the question, and only a "no" takes it away. A
 * question that was pushed aside comes again.
 */
export function useResumeQuestion(
  { form, startAnew }: PublishPageContext,
  hasDraft: boolean,
  isOrderComing: Readonly<Ref<boolean>>,
) {
  const page = usePage()
  const message = useGlobalMessageStore()
  /** The shipment in doubt, by its trace. */
  const doubted = ref(hasDraft ? form.traceGoodsId : undefined)
  const isSameShipment = () => form.traceGoodsId === doubted.value
  /** Stays true until the answer has arrived, a moment after the dialog has closed. */
  const isAsking = ref(false)

  const isDue = computed(
    () => doubted.value && page.onTop && !message.message && !isAsking.value && !isOrderComing.value,
  )

  async function ask() {
    if (!isDue.value) return
    if (!isSameShipment()) return settle()
    isAsking.value = true
    const action = await message.choose({
      title: '发货提示',
      msg: '上次有未完成的发货，是否继续发货？',
      closeOnMask: false,
    })
    if (action === 'dismiss') return void (isAsking.value = false)
    const isUnwanted = action === 'cancel' && isSameShipment()
    settle()
    if (!isUnwanted) return
    clearShipmentDraft()
    await startAnew()
  }
  function settle() {
    doubted.value = undefined
    isAsking.value = false
  }

  watch(topPage, top => {
    if (top?.isTab && top !== page && form.isFromCarrierOrder) doubted.value = form.traceGoodsId
  })
  watch(isDue, due => due && Promise.resolve().then(ask), { immediate: true, flush: 'post' })
}
