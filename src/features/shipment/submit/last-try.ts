// How a shipment is published only once:
// 1. It is sent (`sendShipment`) with a trace, by which the platform knows it.
// 2. No answer comes, so the platform may have it. What was sent is kept here by the form's trace, and outlives the app.
// 3. At the next tap the same entries are looked for (`findLastTry`). What is found counts as the answer.
// 4. Where that can't be told, or other things have been entered since, the user is asked (`onlyOnce`).
// 5. Their yes makes it another shipment (`sendAsAnother`), which goes out with a new trace.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { pause } from '@/async/pause'
import { within } from '@/async/within'
import { ARRIVAL_LAG, type Tries } from '@/hooks/command/only-once'
import { companyRecord } from '@/store/account-record'
import { noteSent, wasSent } from '../draft/shipment-draft'
import { createTraceGoodsId } from '../form/new-form'

interface Try extends Pick<PublishFormData, 'goodsId' | 'traceGoodsId'> {
  entered: string
  since: number
}

/** Resolves with what the platform has published of a try. Where that can't be told, it rejects. */
export type FindPublished = (
  tried: Pick<Try, 'goodsId' | 'traceGoodsId' | 'since'>,
) => Promise<{ goodsId: string; isCancelled: boolean } | undefined>

/** In ms. */
const PATIENCE = 10_000
/** In ms. Later the same entries may be meant as another shipment, so the user is asked. */
const RECENT = 30 * 60_000

/** By the form's own trace, for two windows may each publish one. */
const lastTries = companyRecord<Partial<Record<string, Try>>>('ship-ment-last-tries-')
const lastTryOf = ({ traceGoodsId }: PublishFormData) => lastTries.read()?.[traceGoodsId]

function keep({ traceGoodsId }: PublishFormData, last?: Try) {
  const { [traceGoodsId]: _before, ...others } = lastTries.read() ?? {}
  lastTries.write(last ? { ...others, [traceGoodsId]: last } : others)
}

/** What was entered in this form when it went out without an answer. */
export const unansweredIn = (form: PublishFormData) => lastTryOf(form)?.entered

/** As `onlyOnce` keeps it. `sentTrace` tells what the form goes out with. */
export const triesOf = (form: PublishFormData, sentTrace: () => string): Tries => ({
  get unanswered() {
    return unansweredIn(form)
  },
  set unanswered(entered) {
    const since = Date.now()
    keep(form, entered ? { goodsId: form.goodsId, traceGoodsId: sentTrace(), entered, since } : undefined)
  },
})

/** The form's own, until a shipment has gone out with it. The form keeps it all the same: a new one would begin it anew. */
export const traceToSend = ({ goodsId, traceGoodsId }: PublishFormData) =>
  !goodsId && wasSent(traceGoodsId) ? createTraceGoodsId() : traceGoodsId

/** What this form publishes next is another shipment. */
export function sendAsAnother(form: PublishFormData) {
  noteSent(form.traceGoodsId)
  form.goodsId = undefined
  keep(form)
}

/** Resolves with the goods source that the last try has become. Where that can't be told, the next one asks the user. */
export async function findLastTry(form: PublishFormData, findPublished: FindPublished) {
  const last = lastTryOf(form)
  if (!last || Date.now() - last.since > RECENT) return undefined
  try {
    await pause(ARRIVAL_LAG)
    const found = await within(PATIENCE, findPublished(last))
    keep(form)
    if (!found?.isCancelled) return found?.goodsId
    sendAsAnother(form)
  } catch (error) {
    console.error('[publish]', error)
  }
  return undefined
}
