import type { PublishFormData } from '@/api/shipment/shipment-types'
import { DOUBT_LIFETIME } from '@/hooks/command/doubts'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { isUnanswered } from '@/service'
import { companyRecord } from '@/store/account-record'
import { useGlobalMessageStore } from '@/store/global-message'
import { Stopped } from '@/utils/stopped'
import { createTraceGoodsId } from '../form/new-form'

type Tried = Pick<PublishFormData, 'goodsId' | 'traceGoodsId'>

/** The id of the goods source that this form has been published as, if it has: at `since`, or just now. */
export type FindPublished = (form: Tried & { since?: number }) => Promise<string | undefined>

/** What was published last, until there is an answer: the platform may have it. It outlives the form and the app. */
export const lastTry = companyRecord<Tried & { entered: string; since: number }>('ship-ment-last-try-')

export const tryOf = (form: PublishFormData) => ({
  goodsId: form.goodsId,
  traceGoodsId: form.traceGoodsId,
  entered: JSON.stringify(form),
  since: Date.now(),
})

/**
 * Before anything else is sent. It resolves with the goods source that the last try has published after all, if that is
 * the one that the user wants. With other entries, or from another form, they may want a second one, and are asked.
 */
export async function settleLastTry(
  step: Step,
  form: PublishFormData,
  { outgoing, findPublished }: { outgoing?: PublishFormData; findPublished: FindPublished },
) {
  const last = lastTry.read()
  if (!last) return undefined
  const isSameForm = form.traceGoodsId === last.traceGoodsId
  const isRecent = Date.now() - last.since < DOUBT_LIFETIME
  // The same form is asked about even then: what it publishes would take the place of the first.
  if (!isSameForm && !isRecent) return undefined
  toast.close()
  const search = findPublished(last).catch((failure: unknown) => {
    // Who may not look publishes again: the platform knows the same form by its `traceGoodsId`.
    if (isUnanswered(failure)) throw failure
    return undefined
  })
  const goodsId = await step.wait(search, { busy: '提交中...' })
  const isSameTry = isRecent && last.entered === JSON.stringify(outgoing)
  const wantsAnother = goodsId && !isSameTry && (await step.wait(isAnotherWanted()))
  lastTry.clear()
  if (!wantsAnother) return goodsId
  if (isSameForm) Object.assign(form, { goodsId: undefined, traceGoodsId: createTraceGoodsId() })
  return undefined
}

async function isAnotherWanted() {
  const action = await useGlobalMessageStore().choose({
    title: '提示',
    msg: '上次提交的货源已发布成功，是否再发一单？',
    confirmButtonText: '再发一单',
    cancelButtonText: '不发了',
  })
  if (action !== 'confirm' && action !== 'cancel') throw new Stopped()
  return action === 'confirm'
}
