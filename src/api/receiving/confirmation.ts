/*
 * Reads a waybill's receiving detail and photos, calculates the amounts of a confirmation and
 * submits it. Calculations and submissions come from two small factories that fix the `/bms`
 * prefix, so an endpoint adds just its path and payload type. Calculations take the `CalcContext`
 * fields beside the form; submissions take the payload without them.
 */
import { APP_CONSTANTS } from '@/configs/app-constants'
import { post, type ApiResponse } from '@/service'
import type {
  CalcRequest,
  CalcResult,
  ConfirmPayload,
  ConfirmTip,
  ReceiptCalcRequest,
  ReceiptConfirmPayload,
} from './confirmation-types'
import type { InboundDetail } from './inbound-types'

/** `funcId` is that of the list which the page serves. */
export const queryInboundDetail = post<{ waybillId: string; funcId: string }, InboundDetail[]>(
  'shipper',
  '/rdk-orch-bmsquery/inbound/detail',
  { urlPrefix: '' },
)

export const findAttachmentsByWaybillStatus = post<
  { waybillId: string; status: string[]; attachmentTypes: string[] },
  { attachmentType?: string; attachmentUrl?: string }[]
>('shipper', '/waybill-attachment-query/find-attachment-by-waybill-id-status', { urlPrefix: '/rdk-waybill' })

const calculation = <Request>(url: string) =>
  post<Request, CalcResult[]>('shipper', url, { urlPrefix: '/bms' })

export const calcFullConfirm = calculation<CalcRequest>('/sett-recv-calculate/full-confirm')
export const calcBatchConfirm = calculation<CalcRequest>('/sett-recv-calculate/batch-confirm')
export const calcReceiptConfirm = calculation<ReceiptCalcRequest>('/sett-recv-calculate/receipt-confirm')

/**
 * `tips` sits in `body`, beside the fields of `ApiResponse`, so a caller has to look there even
 * when the confirmation succeeded.
 */
export type ConfirmAnswer = ApiResponse & { body?: { tips?: ConfirmTip[] } }

/**
 * Builds the request once per endpoint and returns a function that adds `sysType` to each payload.
 * It is spread in last, so it wins over a field of the same name.
 */
function confirmation<Payload>(url: string) {
  const send = post<Payload & { sysType: string }>('shipper', url, { urlPrefix: '/bms' })
  return (payload: Payload): Promise<ConfirmAnswer> => send({ ...payload, sysType: APP_CONSTANTS.sysType })
}

export const submitArrivalPayConfirm = confirmation<ConfirmPayload>('/bms-sett-recv/arrival-pay-confirm')
export const submitPrepayConfirm = confirmation<ConfirmPayload>('/bms-sett-recv/prepay-confirm')
export const submitReceiptConfirm = confirmation<ReceiptConfirmPayload>('/bms-sett-recv/receipt-confirm')
