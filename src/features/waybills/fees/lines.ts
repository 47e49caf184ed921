// A fee as the editor shows it, and what is wrong with it.
import type { Info } from '@/components/card/info'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import type { CostType, FreightKey } from './fee-items'
import { feeOf, type TmsFees } from './fees'

export interface FeeLine {
  key: string
  label: string
  side: CostType
  isLocked: boolean
  isRequired?: boolean
  /** Of a freight, like the way of settling itself. */
  isMethodLocked?: boolean
  /** How an amount that nobody typed came about. */
  calculation?: Info[]
  /** Its pricing rule is no more. */
  isRuleDeleted?: boolean
  /** Why its formula gave nothing. */
  formulaError?: string
}

const WITHOUT_METHOD: Record<FreightKey, string> = {
  receivableFreight: '已填写应收运费，请选择结算方式',
  payableDriverFreight: '已填写应付司机金额，请选择结算方式',
  payableCarrierFreight: '已填写应付承运商金额，请选择结算方式',
}

export const isEntered = (fees: TmsFees, key: string) => asText(feeOf(fees, key).amount) !== ''

/** A way of settling that can't be chosen isn't asked for. */
export function methodComplaint(fees: TmsFees, lines: FeeLine[], key: FreightKey) {
  const isOpen = lines.some(line => line.key === key && !line.isMethodLocked)
  return isOpen && isEntered(fees, key) && !feeOf(fees, key).method ? WITHOUT_METHOD[key] : undefined
}

export const numberComplaint = (fees: TmsFees, lines: FeeLine[]) =>
  lines.some(({ key }) => isEntered(fees, key) && numberOf(feeOf(fees, key).amount) === undefined)
    ? '请输入数字'
    : undefined
