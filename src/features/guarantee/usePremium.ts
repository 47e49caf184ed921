/*
 * Turns a plan into a rate request and keeps the price that comes back for it. The request's JSON
 * text is the key: a change of it clears the old answer and asks again after a pause, and an
 * answer is used only while its text equals the present one. Whoever needs the price waits for
 * isPending to end, then reads rate.
 */
import { computed, shallowRef, watch } from 'vue'
import { queryRateDecision, type GuaranteeRate, type RateQuery } from '@/api/guarantee/guarantee'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { asText } from '@/utils/text'
import { PER_VEHICLE_UNIT } from './codes'
import type { InsuredShipment, Offer } from './offer'
import type { Plan } from './plan'

const TYPING_PAUSE = 250

/** Undefined for what needs no quote, or can't have one yet. */
export function buildGuaranteePremiumRequest(
  { productId, product, guaranteeType, byValue, byQuota }: Plan,
  { isSpecialChannel }: Offer,
  shipment: InsuredShipment,
): RateQuery | undefined {
  if (!Number(shipment.transportMileage)) return undefined
  const from = shipment.sendAddrProvinceName
  const to = shipment.receiveAddrProvinceName
  const common = {
    productId,
    guaranteeType,
    insuranceTypeCode: asText(product.insuranceTypeCode),
    goodsNameId: shipment.goodsNameId,
    goodsName: shipment.goodsName.trim(),
    startProvinceCode: shipment.sendAddrProvince,
    endProvinceCode: shipment.receiveAddrProvince,
    planQuantity: '1',
    shippingInfo: { transportMileage: shipment.transportMileage },
  } as const
  // This comes before the check on byValue, because a special channel's plan has just byQuota.
  if (isSpecialChannel)
    return { ...common, startProvince: from, endProvince: to, quota: Number(byQuota?.quota) }
  if (!byValue?.routed || !common.insuranceTypeCode) return undefined
  return {
    ...common,
    startProvinceName: from,
    endProvinceName: to,
    coverageLevel: byValue.coverageLevel,
    perQuota: Number(byValue.unitValue),
    pricingUnit: PER_VEHICLE_UNIT,
  }
}

/** The platform's price for a request. An answer counts only for as long as its request is the present one. */
export function usePremium(request: () => RateQuery | undefined) {
  // As text, an equal request that is built anew doesn't trigger the watch; no request gives
  // undefined.
  const question = computed(() => JSON.stringify(request()) as string | undefined)
  const answer = shallowRef<{ to?: string; rate?: GuaranteeRate }>({})

  async function decide(query: RateQuery) {
    // A failed call still yields an answer, one without a rate, so hasFailed is set and isPending
    // doesn't stay on.
    const decision = await queryRateDecision(query).catch(() => undefined)
    return { to: JSON.stringify(query), rate: decision?.model?.find(rate => asText(rate.estimatePremium)) }
  }
  const newest = latest(decide, decided => (answer.value = decided))
  const askSoon = debounced(newest.run, TYPING_PAUSE)

  function ask() {
    const query = request()
    // Clearing first makes a retry pending again, though its question is the same.
    answer.value = {}
    newest.forget()
    if (query) askSoon(query)
    else askSoon.cancel()
  }
  watch(question, ask, { immediate: true })

  // Without a question both sides are undefined and match, hence the extra check of question
  // below.
  const isAnswered = computed(() => answer.value.to === question.value)
  const rate = computed(() => (isAnswered.value ? answer.value.rate : undefined))
  return {
    question,
    rate,
    isPending: computed(() => Boolean(question.value) && !isAnswered.value),
    hasFailed: computed(() => Boolean(question.value) && isAnswered.value && !rate.value),
    retry: ask,
  }
}
