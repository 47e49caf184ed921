import { question } from '@/components/floating/question'
import type { PayFreightOnlineData } from '../payment/network-freight'
import type { PaymentChoice } from '../payment/pay-driver'
import type { Bill } from '../payment/pay-freight'
import type { Reversal } from '../reverse/useReverseWaybillStatus'
import type { WaybillStep } from '../step'

/** What the actions ask in sheets and dialogs of their own. The first two stay open until their request has succeeded. */
export const makeSheets = () => ({
  receipt: question<WaybillStep, { preExamFlag: boolean }>(),
  reversal: question<Reversal, true>(),
  cancelReason: question<WaybillStep, string>(),
  payment: question<Bill, PaymentChoice>(),
  networkPayment: question<PayFreightOnlineData, true>(),
})

export type Sheets = ReturnType<typeof makeSheets>
