// The card "费用信息": the instalments of the freight, for each party whose side the user may see.
import { Big } from 'big.js'
import type { FeeEntry, FeeItem } from '@/api/receiving/waybill-info'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { shownRows } from '@/components/card/info'
import { isFeeOf } from '@/features/receiving/prices/fp-price'
import { yuan } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import { MISSING, OR_MISSING, readAmount } from './missing'

const ReceiveFeeType = { PREPAY: '10', RECEIPT: '20', REMAIN: '30' } as const
const CONFIRMED = '20'

/** What is paid on loading is "load"; with it, what is paid on arrival is "unload". */
type InstalmentKey = 'load' | 'unload' | 'arrive' | 'receipt'

export interface Instalment {
  key: InstalmentKey
  item: FeeItem
  isConfirmed: boolean
}

const LABELS = { load: '装车付', unload: '卸车付', arrive: '到付', receipt: '回单付' }

/** In the order in which they fall due. Of two items of a kind the later counts. */
export function instalmentsOf({ feeList }: FeeEntry): Instalment[] {
  const itemOf = (type: string) => feeList?.filter(item => isSameCode(item.feeType, type)).at(-1)
  const prepay = itemOf(ReceiveFeeType.PREPAY)
  const items: [InstalmentKey, FeeItem | undefined][] = [
    ['load', prepay],
    [prepay ? 'unload' : 'arrive', itemOf(ReceiveFeeType.REMAIN)],
    ['receipt', itemOf(ReceiveFeeType.RECEIPT)],
  ]
  return items.flatMap(([key, item]) =>
    item ? { key, item, isConfirmed: item.feeStatus === CONFIRMED } : [],
  )
}

/** Undefined, too, for null: the platform hasn't added it up. */
export const readTotal = (value: unknown) => (value === null ? undefined : readAmount(value))

/** With an agent for the whole process there are two sides to show, else one. */
function chooseEntries(entries: FeeEntry[], isFullProcess: boolean) {
  const b2 = entries.filter(isFeeOf('B2'))
  const b1 = entries.filter(isFeeOf('B1'))
  return (isFullProcess ? [[...b2, ...b1]] : [b2, b1]).find(chosen => chosen.length) ?? entries
}

export function buildFeeGroups(feeInfo: FeeEntry[] | undefined, isFullProcess: boolean) {
  return chooseEntries(feeInfo ?? [], isFullProcess)
    .map(entry => ({ entry, instalments: instalmentsOf(entry) }))
    .filter(({ instalments }) => instalments.length)
    .map(({ entry, instalments }, index, groups) => {
      const isSettled = instalments.every(({ isConfirmed }) => isConfirmed)
      const total = isSettled && instalments.length > 1 ? readTotal(entry.totalAmt) : undefined
      return {
        entry,
        isSettled,
        title: isFullProcess && groups.length > 1 ? `费用明细${index + 1}` : '',
        rows: instalments.map(({ key, item, isConfirmed }) => ({
          label: LABELS[key],
          isConfirmed,
          amount: isConfirmed ? yuan(readAmount(item.custPaybTotalAmt ?? 0), OR_MISSING) : MISSING,
        })),
        total: total && yuan(total),
      }
    })
}

export type FeeGroup = ReturnType<typeof buildFeeGroups>[number]

/** What lies between the two sides, as a sum in pieces, once both are settled. Only titled groups have two sides. */
export function buildFeeDiffSummary(groups: FeeGroup[]) {
  const sides = (['B2', 'B1'] as const).map(side => groups.find(({ entry }) => isFeeOf(side)(entry)))
  const [b2, b1] = sides.map(group => group && readAmount(group.entry.totalAmt))
  const isWorkedOut = sides.every(group => group?.title && readTotal(group.entry.diffPriceTotalAmt))
  if (!b2 || !b1 || !isWorkedOut || !groups.every(({ isSettled }) => isSettled)) return undefined
  return [
    { text: '费用差价金额：' },
    { text: yuan(b2), isAmount: true },
    { text: `(${sides[0]!.title})` },
    { text: ` − ${yuan(b1)}`, isAmount: true },
    { text: `(${sides[1]!.title})` },
    { text: ` = ${yuan(b2.minus(b1))}`, isAmount: true },
  ]
}

/** Without an invoice there are no instalments: the freight, and what a coupon took off. */
export function paidFreightView({ freightAmount, freightDiscountAmount }: WaybillDetail) {
  const [freight, discount = Big(0)] = [readAmount(freightAmount), readAmount(freightDiscountAmount)]
  return {
    rows: shownRows([
      { label: '运费', value: yuan(freight, OR_MISSING), isStrong: true },
      discount.gt(0) && { label: '优惠券折扣', value: yuan(discount) },
    ]),
    total: discount.gt(0) ? yuan(freight?.minus(discount), OR_MISSING) : undefined,
  }
}
