import { computed, reactive, ref, watch, type Ref } from 'vue'
import { once } from '@/async/once'
import { emptyFixDeductRule, FIX_DEDUCT_MAX_AMOUNT } from '@/features/pricing/fix-deduct'
import { FREIGHT_LIMITS } from '@/features/pricing/freight/price-words'
import { useGlobalMessageStore } from '@/store/global-message'
import { useGlobalToastStore } from '@/store/global-toast'
import { deepCopy } from '@/utils/records'
import {
  amountComplaint,
  MAX_QUANTITY,
  priceComplaint,
  termsComplaint,
  toFreightChange,
  type FreightChange,
  type PricedGoods,
  type TypedChange,
} from './freight-change'

/** Containers and vehicles. */
const WHOLE_UNITS = ['20', '30']

const startFrom = (goods: PricedGoods): TypedChange => ({
  price: goods.freightAmount,
  quantity: String(goods.pricingTotalQuantity),
  reservedTime: '',
  deduction: { ...(goods.deduction ?? emptyFixDeductRule()) },
})

/** One pad for several figures. Each opening starts from the goods as they are. */
export function useFreightChange(
  goods: () => PricedGoods,
  isOpen: Ref<boolean>,
  send: (change: FreightChange) => void,
) {
  const typed = reactive(startFrom(goods()))
  const active = ref<'price' | 'quantity' | 'deduction'>('price')
  let openings = 0

  watch(isOpen, opened => {
    openings++
    if (!opened) return
    Object.assign(typed, startFrom(goods()))
    active.value = 'price'
  })

  const figure = computed(() => (typed.deduction.fixDetType === 1 ? 'fixDetAmt' : 'fixDetRatio'))
  const padText = computed({
    get: () => (active.value === 'deduction' ? typed.deduction[figure.value] : typed[active.value]),
    set(text) {
      if (active.value === 'deduction') typed.deduction[figure.value] = text
      else typed[active.value] = text
    },
  })
  const padLimits = computed(
    () =>
      ({
        price: FREIGHT_LIMITS,
        quantity: { max: MAX_QUANTITY, decimals: WHOLE_UNITS.includes(goods().pricingUnitType) ? 0 : 3 },
        deduction: { max: figure.value === 'fixDetAmt' ? FIX_DEDUCT_MAX_AMOUNT : 100, decimals: 2 },
      })[active.value],
  )

  function changeDeduction(rule: TypedChange['deduction']) {
    if (rule.fixDetType !== typed.deduction.fixDetType) active.value = rule.fixDetType ? 'deduction' : 'price'
    typed.deduction = rule
  }

  const complaint = computed(() => priceComplaint(typed, goods()))

  const confirm = once(async () => {
    // What is checked is what is sent, whatever is typed while the platform is asked.
    const [change, opening] = [deepCopy(typed), openings]
    const msg = amountComplaint(change, goods())
    if (msg) return useGlobalMessageStore().notify({ title: '提醒', msg, confirmButtonText: '我知道了' })
    if (complaint.value) return
    const refusal = await termsComplaint(change, goods())
    if (opening !== openings) return
    if (refusal) return useGlobalToastStore().show(refusal)
    send(toFreightChange(change, goods()))
    isOpen.value = false
  })

  return { typed, active, figure, padText, padLimits, complaint, changeDeduction, confirm: confirm.run }
}
