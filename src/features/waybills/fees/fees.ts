// The fees of a waybill while they are written.
import type { CostItem, WaybillFeeItem } from '@/api/waybills/tms/fees'

export interface Fee {
  /** In yuan, as typed. */
  amount: string
  /** Typed or cleared by hand: no trial changes it. */
  isManual?: boolean
  /** Worked out by a rule of the company, for the goods and the way that the waybill then had. */
  isPriced?: boolean
  /** How one of the three freights is settled. */
  method?: string
  /** As the waybill has it. */
  stored?: WaybillFeeItem
  /** What the last trial said of it. */
  tried?: WaybillFeeItem
}

export interface TmsFees {
  /** The three freights by their standard codes, all others by the company's. */
  byKey: Partial<Record<string, Fee>>
  /** The company's kinds of cost, once they have come. */
  costItems: CostItem[]
}

export const newFees = (): TmsFees => ({ byKey: {}, costItems: [] })

export const feeOf = ({ byKey }: TmsFees, key: string): Fee => byKey[key] ?? { amount: '' }

export function changeFee(fees: TmsFees, key: string, change: Partial<Fee>) {
  fees.byKey[key] = { ...feeOf(fees, key), ...change }
}

export const driverFreightOf = (fees: TmsFees) => feeOf(fees, 'payableDriverFreight').amount
