/*
 * Holds the state of a sheet on which the price of goods is changed, from opening to sending. What
 * is typed lives in one reactive object shared with the pad; confirming takes a snapshot, checks
 * the amounts, then the terms, and only then sends and closes.
 */
import { computed, reactive, ref, watch, type Ref } from 'vue'
import { once } from '@/async/once'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import {
  amountComplaint,
  priceComplaint,
  readFigures,
  termsComplaint,
  toFreightChange,
  unchanged,
  type FreightChange,
  type PricedGoods,
  type TypedChange,
} from './freight-change'
import { useFigurePad, type Figure } from './useFigurePad'

/** Each opening starts from the goods as they are. */
export function useFreightChange(
  goods: () => PricedGoods,
  isOpen: Ref<boolean>,
  send: (change: FreightChange) => void,
) {
  const typed = reactive(unchanged(goods()))
  const active = ref<Figure>('price')
  // Counts closings too, so that a confirmation still waiting can tell that its sheet is gone.
  let openings = 0

  watch(isOpen, opened => {
    openings++
    if (!opened) return
    // Filled in place: the pad and the complaint hold on to this very object.
    Object.assign(typed, unchanged(goods()))
    active.value = 'price'
  })

  const pad = useFigurePad(typed, active, () => goods().pricingUnitName)

  function changeDeduction(rule: TypedChange['deduction']) {
    // Must come before the rule is replaced, as it compares old and new type. A mere change of
    // amount leaves the active figure alone.
    if (rule.fixDetType !== typed.deduction.fixDetType) active.value = rule.fixDetType ? 'deduction' : 'price'
    typed.deduction = rule
  }

  const complaint = computed(() => priceComplaint(typed, goods()))

  const confirm = once(async () => {
    // What is checked is what is sent, whatever is typed while the platform is asked.
    const change = readFigures(typed)
    const opening = openings
    const msg = amountComplaint(change, goods())
    if (msg) return useGlobalMessageStore().notify({ title: '提醒', msg, confirmButtonText: '我知道了' })
    // Silent, as this complaint already stands below the price.
    if (complaint.value) return
    const refusal = await termsComplaint(change, goods())
    // The sheet was closed, or closed and opened again, during the check: neither refuse nor send.
    if (opening !== openings) return
    if (refusal) return toast.show(refusal)
    send(toFreightChange(change, goods()))
    isOpen.value = false
  })

  return { typed, active, ...pad, changeDeduction, confirm: confirm.run }
}
