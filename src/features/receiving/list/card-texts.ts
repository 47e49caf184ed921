/*
 * Turns a row of a receiving list into the texts of its card: one amount line, the two ends of the
 * route and the tags. For the amount, the list's kind and the receiving state give candidate sums
 * in order of preference, and `amountLine` takes the first whose field isn't hidden, then adds up
 * its instalments. The functions keep no state, so the caller passes in the check for hidden
 * fields.
 */
import type { ReceiveListRow } from '@/api/receiving/receive-list'
import type { Tone } from '@/configs/codes'
import { EnquiryType, FullProcessFlag } from '@/configs/trade-codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { decimalOf } from '@/utils/figures'
import { asText, isSameCode, truncateText } from '@/utils/text'
import { FreightType, isFlagged, RecvStatus } from '../model/codes'
import type { ReceiveFieldKey, ReceiveListKind } from '../model/kinds'
import { isReceived } from '../model/rules'

type Recv = ReceiveListRow['recv']
type Instalment = 'arrive' | 'load' | 'unload' | 'receipt'
/** The right that shows it, its label, and what it adds up. */
type Sum = [field: ReceiveFieldKey, label: string, ...parts: Instalment[]]

/**
 * A sum of a single instalment, the one to be confirmed at this step.
 */
const due = (field: ReceiveFieldKey, part: Instalment): Sum => [field, '本次确认金额', part]
/**
 * A waybill is paid either on arrival or in loading and unloading parts, so the two overall sums
 * differ in those instalments and share the receipt.
 */
const IN_ONE: Sum = ['ESTIMATED_TOTAL', '合计金额', 'arrive', 'receipt']
const IN_PARTS: Sum = ['ESTIMATED_TOTAL', '合计金额', 'load', 'unload', 'receipt']

/**
 * A state without an entry yields undefined, which `amountLine` skips on its way to the overall
 * sum.
 */
const DUE_IN_PARTS: Partial<Record<string, Sum>> = {
  [RecvStatus.PENDING_LOAD_CONFIRM]: due('LOAD_TOTAL', 'load'),
  [RecvStatus.PENDING_UNLOAD_CONFIRM]: due('UNLOAD_TOTAL', 'unload'),
  [RecvStatus.UNLOAD_CONFIRMING]: due('UNLOAD_TOTAL', 'unload'),
}

/** The first that the user may see is shown. */
const SUMS: Record<ReceiveListKind, (recv: Recv) => (Sum | undefined)[]> = {
  // There is a single candidate here, so hiding its field leaves the card without an amount line.
  full_load: recv => [isReceived(recv) ? IN_ONE : due('COLLECT_TOTAL', 'arrive')],
  // At status '0' the loading amount comes first; if LOAD_TOTAL is hidden, the overall sum takes
  // its place.
  split: recv => [DUE_IN_PARTS[asText(recv.recvStatus)], IN_PARTS],
  // This list mixes both ways of paying, so the flag on the row decides which instalments are
  // added.
  exception: recv => [isFlagged(recv.batchPayFlag) ? IN_PARTS : IN_ONE],
  receipt_mgmt: () => [['RECEIPT_TOTAL', '回单付总金额', 'receipt']],
}

/**
 * Returns undefined when no candidate may be seen, which differs from a visible line whose amount
 * is '--'.
 */
export function amountLine(kind: ReceiveListKind, recv: Recv, isHidden: (field: ReceiveFieldKey) => boolean) {
  const shown = SUMS[kind](recv).find(sum => sum && !isHidden(sum[0]))
  if (!shown) return undefined
  const [, label, ...parts] = shown
  // Not every waybill has every part; without any of them the sum isn't known.
  const amounts = parts.flatMap(part => decimalOf(recv[`${part}PayTotalAmt`]) ?? [])
  // `reduce` has no starting value and would throw on an empty array, hence the check of the
  // length first.
  return { label, amount: amounts.length ? amounts.reduce((sum, one) => sum.plus(one)).toFixed(2) : '--' }
}

const end = (place?: string, time?: string) => ({
  place: truncateText(asText(place), 6),
  time: formatDate(time, DAY_AND_CLOCK),
})

export const routeEnds = ({ waybill }: ReceiveListRow) => [
  end(waybill.sendAddrShorthand, waybill.zcsj),
  end(waybill.receiveAddrShorthand, waybill.unloadTime),
]

/**
 * A tag whose condition fails has `false` as its text but keeps its place in the array, so whoever
 * shows the tags has to skip those.
 */
export function receiveTags({ waybill, recv }: ReceiveListRow): { text: string | false; tone?: Tone }[] {
  return [
    { text: EnquiryType.wordOf(recv.inqMtd), tone: enquiryTone(recv.inqMtd) },
    { text: FreightType.wordOf(waybill.freightType) || FreightType.wordOf(FreightType.NO_INVOICE) },
    { text: isFlagged(recv.entrustFlag) ? '委托' : '普通' },
    { text: isSameCode(waybill.fullProcessFlag, FullProcessFlag.YES) && '全流程' },
    { text: isFlagged(waybill.isPremium) && '货物投保' },
  ]
}
