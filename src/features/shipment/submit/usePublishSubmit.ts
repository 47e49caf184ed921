import { checkFusionAdminExists } from '@/api/account/companies'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { pause } from '@/async/pause'
import { within } from '@/async/within'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { tellLateChange } from '@/hooks/late-change'
import { toast } from '@/kit/toast'
import type { PublishPageContext } from '../context/context'
import { beingSent } from '../draft/shipment-draft'
import { findLastTry, type FindPublished } from './last-try'
import { isRepeated, publishSuccessMessage, sendShipment } from './send'

/** In ms. The good news waits no longer for what the next form starts from. */
const PATIENCE = 3000

/** The three buttons. */
export type SubmitAction = 'save' | 'publish' | 'publishAndNew'

/** When it says false, the user has been told why. */
export type PublishCheck = (step: Step, action: SubmitAction) => boolean | Promise<boolean>

/** A check that "保存" skips. */
export const whenPublishing =
  (check: PublishCheck): PublishCheck =>
  (step, action) =>
    action === 'save' || check(step, action)

export interface SubmitHost {
  /** In this order, and once more when the user goes on in spite of the platform's warning. */
  checks: PublishCheck[]
  findPublished: FindPublished
  /** What is sent of the form, when that isn't all of it. */
  toSend?: (form: PublishFormData) => PublishFormData
  /** Tells the analysts of a shipment that the platform has taken. */
  track?: (action: SubmitAction, goodsId: string) => unknown
  /** So many ms the good news stands over the form. Without them it is told on the page that follows. */
  lingers?: number
  /** Where the user goes on, if they are still here. */
  leave: (action: SubmitAction, step: Step) => unknown
}

/** Check, send, answer. It is busy from the first tap until it has stopped, or the page has left. */
export function usePublishSubmit(context: PublishPageContext, host: SubmitHost) {
  const { form, agreement, defaults } = context

  /** A copy brings a contact along who may be out of date. Where no row shows it, drivers call the company's default. */
  function toSend(whole: PublishFormData) {
    const sent = host.toSend?.(whole) ?? whole
    return sent.isFromGoodsRepost && !context.visible('rptnoPhone') ? { ...sent, rptnoPhone: '' } : sent
  }

  /** None of these can spoil a goods source that exists. */
  async function followUp(action: SubmitAction, goodsId: string) {
    const publishes = action !== 'save'
    void Promise.allSettled([
      checkFusionAdminExists(),
      (async () => host.track?.(action, goodsId))(),
      publishes && agreement.recordSigned(),
    ])
    // The next form starts from them.
    if (publishes) await within(PATIENCE, defaults.saveAfterPublish()).catch(log)
  }

  async function finish(step: Step, action: SubmitAction, news: string) {
    if (host.lingers) {
      toast.success(news)
      await pause(host.lingers)
    }
    if (step.isOnPage()) await (async () => host.leave(action, step))().catch(log)
    else tellLateChange()
    if (!host.lingers) toast.success(news)
  }

  /** Resolves with the id of the goods source. */
  async function send(step: Step, action: SubmitAction, continueSign = false): Promise<string> {
    const pageOperateType = action === 'save' ? '10' : '20'
    // Before the checks, which could hold up what the platform has already.
    if (isRepeated(toSend(form), pageOperateType)) {
      const published = await step.wait(findLastTry(form, host.findPublished), { busy: '提交中...' })
      if (published) return published
    }
    for (const check of host.checks) await step.ask(check(step, action))
    const sent = await sendShipment(step, form, toSend, { pageOperateType, continueSign })
    return sent === 'insisted' ? send(step, action, true) : sent.goodsId
  }

  const submission = useCommand({
    failureText: '提交失败，请稍后重试',
    async run(step, action: SubmitAction) {
      const goodsId = await step.send(() => send(step, action))
      const news = publishSuccessMessage(toSend(form), action === 'save' ? '10' : '20')
      context.discardDraft()
      await followUp(action, goodsId)
      await finish(step, action, news)
    },
  })

  async function submit(action: SubmitAction) {
    if (submission.isRunning.value) return toast.show('正在发货中，请稍后')
    const { traceGoodsId } = form
    beingSent.add(traceGoodsId)
    await submission.run(action).finally(() => beingSent.delete(traceGoodsId))
  }

  return { isSubmitting: submission.isRunning, submit }
}

const log = (error: unknown) => console.error('[publish]', error)
