import { checkFusionAdminExists } from '@/api/account/companies'
import { once } from '@/async/once'
import { GOODS_LIST_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { clearShipmentDraft, getShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { isFindDriver } from '@/features/shipment/form/kinds'
import { useQuantityGate } from '@/features/shipment/goods/useQuantityGate'
import {
  checkPublishEntrustFee,
  checkPublishPermissions,
  checkShortHaul,
  completeRegions,
} from '@/features/shipment/submit/checks'
import { publishSuccessMessage, sendShipment } from '@/features/shipment/submit/send'
import { trackGoodsDeliverySuccess, trackPublishSubmitEvent } from '@/features/shipment/submit/tracking'
import { useRuleCheck } from '@/features/shipment/submit/useRuleCheck'
import { endTemplateStay } from '@/features/shipment/tracking/template-stay'
import { redirectTo, reLaunch, usePage } from '@/kit/pages'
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

const publishes = (action: Action) => action !== ACTIONS.save

/** Check, send, answer. It is busy from the first tap until it has stopped, or the page has left. */
export function usePublishSubmit(context: PublishPageContext, checkESign: () => Promise<boolean>) {
  const { form, agreement, defaults, price } = context
  const page = usePage()
  const checkRules = useRuleCheck(context)
  const redirectForQuantityCheck = useQuantityGate()

  /** In this order. The first that says false has told the user why. */
  const checks: ((action: Action) => boolean | Promise<boolean>)[] = [
    () => checkESign(),
    () => checkShortHaul(form),
    () => checkPublishPermissions(form),
    action => !publishes(action) || checkPublishEntrustFee(form),
    action => checkRules({ isDraft: !publishes(action) }),
    async () => !(await redirectForQuantityCheck(form.goodsItemInfo)),
    () => completeRegions(form),
    () => context.guarantee.validateGuaranteeBeforeSubmit(),
  ]

  async function passesChecks(action: Action) {
    // Who leaves the page meanwhile has thought better of it.
    for (const check of checks) if (!(await check(action)) || page.stage === 'closed') return false
    return true
  }

  /** Nobody waits for these, and none can spoil a goods source that exists. */
  function followUp(action: Action, goodsId: string) {
    void Promise.allSettled([
      checkFusionAdminExists(undefined, { hideBusinessErrorToast: true }),
      trackPublishSubmitEvent(form, goodsId),
      publishes(action) && agreement.recordSigned(),
      publishes(action) && defaults.saveAfterPublish(),
    ])
    if (publishes(action) && goodsId && isFindDriver(form))
      trackGoodsDeliverySuccess(form, goodsId, price.reference.snapshot.value)
  }

  async function finish({ pageOperateType, leaveMethod, leave }: Action) {
    if (page.stage !== 'closed') {
      endTemplateStay(leaveMethod)
      await leave().catch((error: unknown) => console.error('[publish-v2] leave', error))
    }
    // A new form has its own draft by now.
    if (getShipmentDraft()?.traceGoodsId === form.traceGoodsId) clearShipmentDraft()
    toast.success(publishSuccessMessage(form, pageOperateType))
  }

  async function submit(action: Action, continueSign = false): Promise<void> {
    if (!(await passesChecks(action))) return
    const outcome = await sendShipment(form, { pageOperateType: action.pageOperateType, continueSign })
    if (outcome === 'stopped') return
    if (outcome === 'insisted') return submit(action, true)
    followUp(action, outcome.goodsId)
    await finish(action)
  }

  const submission = once(submit)

  return {
    isSubmitting: submission.isRunning,
    async submit(name: keyof typeof ACTIONS) {
      if (submission.isRunning.value) return toast.show('正在发货中，请稍后')
      await submission.run(ACTIONS[name]).catch((error: unknown) => {
        console.error('[publish-v2] submit', error)
        toast.show('提交失败，请稍后重试')
      })
    },
  }
}
