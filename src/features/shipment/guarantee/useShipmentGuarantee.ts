import { computed, ref, shallowRef, watch } from 'vue'
import { latest } from '@/async/latest'
import { until } from '@/async/until'
import { Switch } from '@/configs/trade-codes'
import { NOT_BOUGHT, wishesOf } from '@/features/guarantee/entity'
import { loadOffer, offerQuestion, type Offer } from '@/features/guarantee/offer'
import { useGuarantee } from '@/features/guarantee/useGuarantee'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isBargaining, needsMainBody } from '../model/kinds'
import { toInsuredShipment } from './insured-shipment'

export const OFFER_FAILED = '保障配置获取失败，请稍后重试'

/** The only one that writes a form's guarantee. Only the platform's refusal or the user takes a purchase back. */
export function useShipmentGuarantee({ form, reset }: ShipmentForm) {
  const shipment = computed(() => toInsuredShipment(form))
  const question = computed(() => (needsMainBody(form) ? offerQuestion(shipment.value) : undefined))

  /** The last answer. It stays while the next can't be asked for yet, as when the mileage is measured anew. */
  const answer = shallowRef<Offer>()
  const hasFailed = ref(false)
  const isRuledOut = computed(
    () => !needsMainBody(form) || Boolean(answer.value?.isSpecialChannel && isBargaining(form)),
  )
  const offer = computed(() =>
    isRuledOut.value || !answer.value?.products.length ? undefined : answer.value,
  )
  const guarantee = useGuarantee(shipment, offer)
  const { wishes, wish, plan, premium, entity } = guarantee
  const isWished = computed(
    () => !isRuledOut.value && Boolean(plan.value || wishes.value.buyGuarantee === Switch.ON),
  )

  const asking = latest(loadOffer, next => {
    if (!next.products.length && isWished.value) {
      toast.show(next.refusal || '当前货源暂不支持货物保障服务')
      wishes.value = {}
    }
    answer.value = next
  })

  async function refresh() {
    hasFailed.value = false
    if (!question.value) return asking.forget()
    await asking.run(shipment.value).catch((error: unknown) => {
      console.error('获取货物保障配置失败:', error)
      hasFailed.value = true
    })
  }

  function startAnew() {
    // A copy of a goods source that had no guarantee isn't given one unasked.
    wishes.value = {
      ...(form.isFromGoodsRepost && { buyGuarantee: Switch.OFF }),
      ...wishesOf(form.insuranceEntity),
    }
    answer.value = undefined
  }

  // Other goods or another route need a new value, and another route a new agreement.
  const { shippingInfo: route, goodsItemInfo: goods } = form
  watch(
    [
      () => form.traceGoodsId,
      () => `${route.sendAddrDetail}|${route.receiveAddrDetail}`,
      () => goods.goodsNameId,
    ],
    ([trace, way], [traceBefore, wayBefore, goodsBefore]) => {
      if (trace !== traceBefore) startAnew()
      else if (way !== wayBefore) wish({ unitValue: undefined, agreed: false })
      else if (goodsBefore) wish({ unitValue: undefined })
    },
    { immediate: true },
  )
  watch([question, () => form.traceGoodsId], refresh, { immediate: true })

  function writeEntity() {
    if (entity.value) return reset({ insuranceEntity: entity.value })
    // The guarantee that a new form came with stays until there is an offer.
    if (isWished.value || !(offer.value || form.insuranceEntity)) return
    // Emptied first, so that no field of the purchase is left.
    reset({ insuranceEntity: undefined })
    reset({ insuranceEntity: NOT_BOUGHT })
  }
  // Runs after the watchers above, which still read the guarantee that a new form came with.
  watch([entity, isWished, offer], writeEntity, { flush: 'post', immediate: true })

  function toggle(isOn: boolean) {
    const { sendAddrProvinceName, receiveAddrProvinceName, goodsName, totalQuantity } = shipment.value
    const isDescribed = sendAddrProvinceName && receiveAddrProvinceName && goodsName && totalQuantity
    if (isOn && !isDescribed && !offer.value?.isSpecialChannel)
      return toast.show('请先填写装货地、卸货地、货物名称和总数量')
    wishes.value = { buyGuarantee: isOn ? Switch.ON : Switch.OFF, insuredName: wishes.value.insuredName }
  }

  /** Publishing again also tries a failed offer again. */
  async function findComplaint() {
    if (hasFailed.value && isWished.value) await refresh()
    return findKnownComplaint()
  }

  async function findKnownComplaint() {
    await until(() => !asking.isRunning.value)
    if (!isWished.value) return undefined
    return hasFailed.value || !plan.value ? OFFER_FAILED : guarantee.findComplaint()
  }

  /** The last check before sending: the premium that the user has seen must still be one of what is offered. */
  async function validateGuaranteeBeforeSubmit() {
    if (!isWished.value) return true
    const priced = premium.question.value
    const productId = plan.value?.productId
    if (plan.value?.byValue) await refresh()

    const isWithdrawn = priced && !offer.value?.products.some(product => product.productId === productId)
    if (isWithdrawn || (premium.question.value !== priced && !plan.value?.byValue?.valueError)) {
      const msg = '当前货物保障服务配置已变更，请点击确定获取新的配置'
      useGlobalMessageStore().notify({ title: '提醒', msg, confirmButtonText: '确定' })
      return false
    }
    const complaint = await findKnownComplaint()
    if (complaint) toast.show(complaint)
    return !complaint
  }

  return {
    ...guarantee,
    isWished,
    hasFailed,
    isShown: computed(
      () => isWished.value || Boolean(shipment.value.mainBodyId && offer.value) || hasFailed.value,
    ),
    refresh,
    toggle,
    findComplaint,
    validateGuaranteeBeforeSubmit,
  }
}
