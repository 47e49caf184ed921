import { computed, shallowRef, watch, type Ref } from 'vue'
import { until } from '@/async/until'
import { Switch } from '@/configs/trade-codes'
import { firstComplaint, type Rule } from '@/utils/rules'
import { prepareInsuranceEntity } from './entity'
import type { InsuredShipment, Offer } from './offer'
import { planGuarantee, type Plan, type Wishes } from './plan'
import { buildGuaranteePremiumRequest, usePremium } from './usePremium'

export const PREMIUM_FAILED = '保障服务费获取失败'
export const NOT_AGREED = '请阅读并勾选货物保障服务协议'

const rulesFor = (isPriced: boolean, valueError = ''): Rule<Plan>[] => [
  [plan => !plan.buyerType, '请选择货物保障服务购买方'],
  [() => valueError, valueError],
  [plan => !plan.insuredName.trim(), '请输入被保人'],
  [plan => plan.byQuota && !Number(plan.byQuota.quota), '请选择额度'],
  [plan => plan.needsQuote && !isPriced, `${PREMIUM_FAILED}，请重试`],
  [plan => !plan.agreed, NOT_AGREED],
]

/** One guarantee while it is chosen. Only the wishes are kept; product, premium and record follow from them. */
export function useGuarantee(
  shipment: Readonly<Ref<InsuredShipment>>,
  offer: Readonly<Ref<Offer | undefined>>,
) {
  const wishes = shallowRef<Wishes>({})
  const wish = (more: Wishes) => void (wishes.value = { ...wishes.value, ...more })

  function isWanted({ isCompulsory, isSupplement, isPreselected }: Offer) {
    const { buyGuarantee } = wishes.value
    return isCompulsory || isSupplement || (buyGuarantee ? buyGuarantee === Switch.ON : isPreselected)
  }

  /** Undefined while it isn't bought. */
  const plan = computed(() =>
    offer.value && isWanted(offer.value)
      ? planGuarantee(wishes.value, offer.value, shipment.value)
      : undefined,
  )
  const premium = usePremium(
    () => plan.value && buildGuaranteePremiumRequest(plan.value, offer.value!, shipment.value),
  )

  // A tick holds for one buyer and one kind of guarantee.
  watch(
    () => plan.value && `${plan.value.buyerType} ${plan.value.guaranteeType}`,
    (now, before) => now && before && wish({ agreed: false }),
  )

  return {
    shipment,
    offer,
    wishes,
    wish,
    plan,
    premium,
    entity: computed(
      () => plan.value && prepareInsuranceEntity(plan.value, premium.rate.value, shipment.value),
    ),
    /** What speaks against buying it, once the premium that is under way has come. */
    async findComplaint() {
      await until(() => !premium.isPending.value)
      const rules = rulesFor(Boolean(premium.rate.value), plan.value?.byValue?.valueError)
      return plan.value && firstComplaint(rules, plan.value)
    },
  }
}

export type GuaranteeChoice = ReturnType<typeof useGuarantee>
