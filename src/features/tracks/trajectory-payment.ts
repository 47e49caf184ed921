import { clearProcessing, markProcessing } from '@/features/payments/processing'
import { trajectoryPage } from '@/features/waybills/pages'
import { getPages, navigateBack, redirectTo, type Page, type PageAddress } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { decodeOnce } from '@/utils/routes/decoding'

/** A paid query of a waybill's track, on its way through the cashier and back to the trajectory page. */
interface TrackPaymentContext {
  waybillId: string
  /** "10" for the track, "20" for where the vehicle is now. */
  invokeType: string
  orderId: string
  /** Where to go when the trajectory page has been closed. */
  returnUrl: PageAddress
}

const CONTEXT = 'waybill-track-payment-context'
const RESULT = 'waybill-track-payment-result'
const pendingKey = (waybillId: string, invokeType: string | number) =>
  `waybill-track-payment-pending:${waybillId}:${invokeType}`

const today = () => new Date().toDateString()
const doubtedToday = () => `${today()}, in doubt`

/** Before the cashier opens. There is one payment at a time. */
export function saveTrackPaymentContext(waybillId: string, queryType: string | number, orderId: string) {
  const invokeType = String(queryType)
  const returnUrl = trajectoryPage.address({
    waybillId,
    invokeType,
    currentType: 'vehicle',
    paymentReturn: '1',
  })
  storage.set(CONTEXT, { waybillId, invokeType, orderId, returnUrl } satisfies TrackPaymentContext)
}

const readContext = (orderId: string) => {
  const context = storage.get<TrackPaymentContext>(CONTEXT)
  return context?.orderId === orderId ? context : undefined
}

export const trackBillOf = (waybillId: string, invokeType: string | number) =>
  `track:${waybillId}:${invokeType}`

/** The cashier has the payment, but can't say yet how it ended. */
export function markTrackPaymentProcessing(orderId: string) {
  const context = readContext(orderId)
  if (context) markProcessing(trackBillOf(context.waybillId, context.invokeType))
}

/** The cashier was left without a payment. */
export function dropTrackPaymentContext(orderId: string) {
  if (readContext(orderId)) storage.remove(CONTEXT)
}

/** After the payment: back to the trajectory page that waits for it. False when the order isn't the one in progress. */
export async function completeTrackPayment(orderId: string): Promise<boolean> {
  const context = readContext(orderId)
  if (!context) return false
  storage.remove(CONTEXT)
  storage.set(RESULT, context)
  markTrackPaymentPending(context.waybillId, context.invokeType)

  const below = getPages().slice(0, -1)
  const pagesBack = 1 + below.reverse().findIndex(page => isTrajectoryOf(page, context))
  if (pagesBack) await navigateBack(pagesBack)
  else await redirectTo(context.returnUrl)
  return true
}

const isTrajectoryOf = ({ route, query }: Page, { waybillId, invokeType }: TrackPaymentContext) =>
  /(^|\/)trajectory-view\/index(-n)?$/.test(route) &&
  decodeOnce(query.waybillId) === waybillId &&
  query.invokeType === invokeType

/** For the trajectory page, at each show: whether its query has been paid since. True once. */
export function consumeTrackPaymentResult(waybillId: string, invokeType: string | number): boolean {
  const result = storage.get<TrackPaymentContext>(RESULT)
  if (result?.waybillId !== waybillId || result.invokeType !== String(invokeType)) return false
  storage.remove(RESULT)
  return true
}

/** Paid today; the bought data has neither come nor been refused. */
export const isTrackPaymentPending = (waybillId: string, invokeType: string | number) =>
  storage.get(pendingKey(waybillId, invokeType)) === today()

/** What was paid for today is refused. It may still come, so the next payment is asked about, but nothing waits for it. */
export function doubtTrackPayment(waybillId: string, invokeType: string | number) {
  if (isTrackPaymentPending(waybillId, invokeType))
    storage.set(pendingKey(waybillId, invokeType), doubtedToday())
}

export const isTrackPaymentInDoubt = (waybillId: string, invokeType: string | number) =>
  storage.get(pendingKey(waybillId, invokeType)) === doubtedToday()

export const markTrackPaymentPending = (waybillId: string, invokeType: string | number) =>
  storage.set(pendingKey(waybillId, invokeType), today())

export function clearTrackPaymentPending(waybillId: string, invokeType: string | number) {
  storage.remove(pendingKey(waybillId, invokeType))
  clearProcessing(trackBillOf(waybillId, invokeType))
}
