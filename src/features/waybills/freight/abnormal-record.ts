/*
 * Looks up how a waybill was settled and, if that was out of the ordinary, gives a title, a time
 * and one labelled detail to show. The flag of the answer picks an entry of a table, and the entry
 * names the fields from which the time and the detail are read.
 */
import { queryWaybillSettlementResult, type WaybillSettlementResult } from '@/api/waybills/settlement-checks'
import { formatDate } from '@/utils/dates'
import { asText } from '@/utils/text'

type Field = keyof WaybillSettlementResult

// prettier-ignore
const EXCEPTIONS: Partial<Record<string, { title: string; time: Field; label: string; detail: Field }>> = {
  1: { title: '转移结算', time: 'transferSettlementTime', label: '网货主体', detail: 'networkMainBodyName' },
  2: { title: '终止结算', time: 'terminSettlementTime', label: '异常原因', detail: 'terminSettReason' },
  3: { title: '终止支付', time: 'terminatePaymentTime', label: '异常原因', detail: 'terminatePaymentReason' },
}

/**
 * A number is formatted as a date; text is passed on as it came.
 */
const timeText = (time?: string | number) => (typeof time === 'number' ? formatDate(time) : time)

/** Undefined where the settlement took its usual way. */
function abnormalRecordOf(result: WaybillSettlementResult | undefined) {
  // A flag outside the table, or no result at all, finds no entry and ends in undefined.
  const exception = EXCEPTIONS[asText(result?.settlementFlag)]
  if (!result || !exception) return undefined
  const { title, time, label, detail } = exception
  return { title, time: timeText(result[time]) || '-', label, detail: asText(result[detail]) || '-' }
}

/** Only a waybill with an invoice is settled by the platform. */
export async function loadAbnormalRecord(waybillId: string) {
  // One id is asked for, so the first result is enough. An empty or missing model gives undefined,
  // while a failed request rejects to the caller.
  const { model } = await queryWaybillSettlementResult({ busBillId: waybillId })
  return abnormalRecordOf(model?.[0])
}
