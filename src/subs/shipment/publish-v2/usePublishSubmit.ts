/*
 * Takes a tap on one of the buttons through to the end: submit asks every check in turn, sends the
 * shipment, then followUp does the side work and finish leaves the page, clears the draft and
 * reports success. The button's entry in ACTIONS is handed whole from step to step and supplies
 * the operate type, the leave method and the destination. All steps read the same form from the
 * context.
 */
import { checkFusionAdminExists } from '@/api/account/companies'
import { GOODS_LIST_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { clearShipmentDraft, getShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { isFindDriver } from '@/features/shipment/form/kinds'
import { useQuantityGate } from '@/features/shipment/goods/useQuantityGate'
import {
  checkPublishEntrustFee,
  checkShortHaul,
  completeRegions,
  rightToPublish,
} from '@/features/shipment/submit/checks'
import { publishSuccessMessage, sendShipment } from '@/features/shipment/submit/send'
import { trackGoodsDeliverySuccess, trackPublishSubmitEvent } from '@/features/shipment/submit/tracking'
import { useRuleCheck } from '@/features/shipment/submit/useRuleCheck'
import { endTemplateStay } from '@/features/shipment/tracking/template-stay'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { tellLateChange } from '@/hooks/late-change'
import { redirectTo, reLaunch } from '@/kit/pages'
import { toast } from '@/kit/toast'

const toGoodsList = () => redirectTo(GOODS_LIST_PAGE)
const toNewForm = () => redirectTo(PUBLISH_V2_PAGE).catch(() => reLaunch(PUBLISH_V2_PAGE))

/** The three buttons. */
const ACTIONS = {
  save: { pageOperateType: '10', leaveMethod: 'save', leave: toGoodsList },
  publish: { pageOperateType: '20', leaveMethod: 'submit', leave: toGoodsList },
  publishAndNew: { pageOperateType: '20', leaveMethod: 'submit_and_new', leave: toNewForm },
} as const

type Action = (typeof ACTIONS)[keyof typeof ACTIONS]

/**
 * Compares by identity, so an action has to be the very entry of ACTIONS; a copy of `save` would
 * count as publishing.
 */
const publishes = (action: Action) => action !== ACTIONS.save

/** Check, send, answer. It is busy from the first tap until it has stopped, or the page has left. */
export function usePublishSubmit(context: PublishPageContext, checkESign: () => Promise<boolean>) {
  const { form, agreement, defaults, price } = context
  const checkRules = useRuleCheck(context)
  const redirectForQuantityCheck = useQuantityGate()

  /** In this order. The first that says false has told the user why. */
  const checks: ((step: Step, action: Action) => boolean | Promise<boolean>)[] = [
    () => checkESign(),
    step => checkShortHaul(step, form),
    step => step.demand(rightToPublish(form)).then(() => true),
    (_, action) => !publishes(action) || checkPublishEntrustFee(form),
    (step, action) => checkRules(step, { isDraft: !publishes(action) }),
    async () => !(await redirectForQuantityCheck(form.goodsItemInfo)),
    step => completeRegions(step, form),
    () => context.guarantee.validateGuaranteeBeforeSubmit(),
  ]

  /** None of these can spoil a goods source that exists. */
  async function followUp(action: Action, goodsId: string) {
    // Not awaited, so neither a slow nor a failed call holds up leaving the page. For a save the
    // third item is just `false`, which settles like a finished promise.
    void Promise.allSettled([
      checkFusionAdminExists(undefined, { hideBusinessErrorToast: true }),
      trackPublishSubmitEvent(form, goodsId),
      publishes(action) && agreement.recordSigned(),
    ])
    // A saved draft ends here: it neither counts as a delivery nor changes the defaults of the
    // next form.
    if (!publishes(action)) return
    if (goodsId && isFindDriver(form))
      trackGoodsDeliverySuccess(form, goodsId, price.reference.snapshot.value)
    // The next form starts from them.
    await defaults.saveAfterPublish().catch((error: unknown) => console.error('[publish-v2] defaults', error))
  }

  // Leaves only if the user is still on the page; otherwise they are told of the late change where
  // they are now. A failed leave is logged and not thrown, so the draft is still cleared and the
  // success message still shows. The draft goes only when its traceGoodsId matches this form's.
  async function finish(step: Step, { pageOperateType, leaveMethod, leave }: Action) {
    if (step.isOnPage()) {
      endTemplateStay(leaveMethod)
      await leave().catch((error: unknown) => console.error('[publish-v2] leave', error))
    } else tellLateChange()
    // A new form has its own draft by now.
    if (getShipmentDraft()?.traceGoodsId === form.traceGoodsId) clearShipmentDraft()
    toast.success(publishSuccessMessage(form, pageOperateType))
  }

  async function submit(step: Step, action: Action, continueSign: boolean): Promise<void> {
    // Each check is called only after the one before has been answered, so a later one sees what
    // an earlier one changed in the form. The quantity check is negated in the list: a redirect
    // means the submission stops.
    for (const check of checks) await step.ask(check(step, action))
    const sent = await sendShipment(step, form, { pageOperateType: action.pageOperateType, continueSign })
    // The answer 'insisted' starts the whole run again with continueSign true, checks included.
    // Returning here keeps followUp and finish to the inner run, so they happen once per shipment
    // sent.
    if (sent === 'insisted') return submit(step, action, true)
    // The shipment has been sent by now. That is why followUp and finish catch the failures of
    // what they await: a rejection here would make a sent shipment look like a failed submission.
    await followUp(action, sent.goodsId)
    await finish(step, action)
  }

  const submission = useCommand({
    failureText: '提交失败，请稍后重试',
    run: (step, action: Action) => submit(step, action, false),
  })

  return {
    isSubmitting: submission.isRunning,
    // A second tap during a run is answered with a toast and neither queued nor started. Looking
    // the action up by name keeps the identity that `publishes` relies on.
    submit: (name: keyof typeof ACTIONS) =>
      submission.isRunning.value ? toast.show('正在发货中，请稍后') : submission.run(ACTIONS[name]),
  }
}
