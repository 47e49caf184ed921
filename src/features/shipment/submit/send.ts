/*
 * Sends a checked shipment and turns the outcome into the id of a goods source, or into "insisted"
 * after a warning. What `toSend` leaves of the form becomes a payload for one of two endpoints. A
 * record of the tries, kept for the form, lets a repeat of an unanswered request be recognised
 * before it could create a second goods source.
 */
import {
  createEnterpriseGoodsSource,
  createGoodsDriver,
  PUBLISH_WARNING,
} from '@/api/shipment/goods-creation'
import type { PageOperateType } from '@/api/shipment/shipment-payload'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { onlyOnce } from '@/hooks/command/only-once'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'
import { useUserStore } from '@/store/user'
import { omit } from '@/utils/records'
import { asText } from '@/utils/text'
import { isEntrusted, isFindCarrier } from '../model/kinds'
import { sendAsAnother, traceToSend, triesOf, unansweredIn } from './last-try'
import { buildPublishSubmitParams, type Sending } from './payload'

/**
 * `isRepeated` compares this as JSON, so the operation and the entries decide. The two ids stay
 * out: a new trace id alone doesn't make it another shipment.
 */
const entriesIn = (form: PublishFormData, operation: PageOperateType) => [
  operation,
  omit(form, 'goodsId', 'traceGoodsId'),
]

/** It went out like this, and got no answer. */
export const isRepeated = (form: PublishFormData, operation: PageOperateType) =>
  unansweredIn(form) === JSON.stringify(entriesIn(form, operation))

function submitPublishRequest(form: PublishFormData, options: Omit<Sending, 'sender'>) {
  const { userModel: user, companyModel: company } = useUserStore()
  const sender = { userBaseId: user?.userBaseId, userName: user?.userName, companyType: company?.companyType }
  const payload = buildPublishSubmitParams(form, { ...options, sender })
  // The presence of the key picks the endpoint, not its value: a key that is set to undefined
  // still counts.
  return 'transportRequire' in payload ? createEnterpriseGoodsSource(payload) : createGoodsDriver(payload)
}

/** Within `step.send`: sends a checked form. "insisted": the platform has warned instead, and the user wants to go on. */
export async function sendShipment(
  step: Step,
  form: PublishFormData,
  toSend: (form: PublishFormData) => PublishFormData,
  options: Omit<Sending, 'sender'>,
) {
  // Why the last try failed may still be showing.
  toast.close()
  // Both `send` and the record of tries read this variable when they are called, so after `renew`
  // they go on with the new id.
  let traceGoodsId = traceToSend(form)
  const send = () => submitPublishRequest({ ...toSend(form), traceGoodsId }, options)
  function renew() {
    sendAsAnother(form)
    traceGoodsId = traceToSend(form)
  }
  const tries = triesOf(form, () => traceGoodsId)
  const operation = options.pageOperateType
  try {
    // What is only saved may be saved again, unless it would take back what was published.
    const { model } = await step.send(
      () =>
        operation === '10' && !tries.unanswered
          ? send()
          : onlyOnce(step, send, { tries, entered: entriesIn(toSend(form), operation), renew }),
      { busy: '提交中...' },
    )
    return { goodsId: asText(model?.goodsId) }
  } catch (failure) {
    // Only this refusal becomes a question; any other failure goes on to the caller. After
    // "insisted" the caller runs its checks again and sends with `continueSign` set.
    if (!isRefusal(failure, PUBLISH_WARNING)) throw failure
    const msg = failure.message || '是否继续发货？'
    await step.confirm({ title: '提醒', msg, confirmButtonText: '继续', cancelButtonText: '不发了' })
    return 'insisted'
  }
}

export function publishSuccessMessage(form: PublishFormData, pageOperateType: PageOperateType) {
  if (pageOperateType === '10') return '货源保存成功，可到货源列表继续操作提交发布'
  if (isEntrusted(form)) return '货源提交成功，后台审核通过后货源变为委托货源'
  return isFindCarrier(form) ? '货源提交成功，企业可报价/接单' : '货源提交成功，后台审核通过后司机可报价/接单'
}
