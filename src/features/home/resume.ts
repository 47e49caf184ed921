import { computed, ref, watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { beingSent, clearShipmentDraft, getShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { onHide, onShow, topPage, usePage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'

/** In ms. By then the user may have forgotten what the form holds. */
const LONG = 30 * 60_000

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
 * Asks whether to go on with what the form holds: the draft of last time, or an order or saved goods that the user comes
 * back to. An order locks the form, and nothing else leads out of it; saved goods would be replaced by the next
 * shipment. The form shows behind the question, and only a "no" empties it. A question that was pushed aside comes again.
 */
export function useResumeQuestion(
  { form, startAnew }: PublishPageContext,
  { hasDraft = false, isBusy }: { hasDraft?: boolean; isBusy: () => boolean },
) {
  const page = usePage()
  const message = useGlobalMessageStore()
  /** The shipment in doubt, by its trace. */
  const doubted = ref(hasDraft ? form.traceGoodsId : undefined)
  const isSameShipment = () => form.traceGoodsId === doubted.value
  /** Stays true until the answer has arrived, a moment after the dialog has closed. */
  const isAsking = ref(false)

  const isInUse = () => isBusy() || beingSent.has(form.traceGoodsId)
  const isDue = computed(
    () => doubted.value && page.onTop && !message.message && !isAsking.value && !isInUse(),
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
  const doubt = () => void (doubted.value = form.traceGoodsId)

  let leftAt = Infinity
  onHide(() => (leftAt = Date.now()))
  watch(topPage, top => {
    // Only time away from the app counts. Pages that cover the form belong to it.
    leftAt = Infinity
    if (top?.isTab && top !== page && (form.isFromCarrierOrder || form.goodsId)) doubt()
  })
  onShow(() => {
    if (form.goodsId && Date.now() - leftAt > LONG) doubt()
  })
  watch(isDue, due => due && Promise.resolve().then(ask), { immediate: true, flush: 'post' })

  return {
    /** For what the user has just brought here, or goes on with: they want it. */
    settle,
    /** For a load that has ended. Saved goods that came while the user was elsewhere are asked about when they return. */
    settleLoaded: () => (form.goodsId && !page.onTop ? doubt() : settle()),
  }
}
