import {
  createEnterpriseGoodsSource,
  createGoodsDriver,
  PUBLISH_WARNING,
} from '@/api/shipment/goods-creation'
import type { PageOperateType } from '@/api/shipment/shipment-payload'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { isRefusal, isUnanswered } from '@/service'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { isEntrusted, isFindCarrier } from '../model/kinds'
import { lastTry, tryOf, type FindPublished } from './last-try'
import { buildPublishSubmitParams, type Sending } from './payload'

function submitPublishRequest(form: PublishFormData, options: Omit<Sending, 'sender'>) {
  const { userModel: user, companyModel: company } = useUserStore()
  const sender = { userBaseId: user?.userBaseId, userName: user?.userName, companyType: company?.companyType }
  const payload = buildPublishSubmitParams(form, { ...options, sender })
  return 'transportRequire' in payload ? createEnterpriseGoodsSource(payload) : createGoodsDriver(payload)
}

async function publishOrSave(form: PublishFormData, options: Omit<Sending, 'sender'>) {
  if (options.pageOperateType === '10') return submitPublishRequest(form, options)
  lastTry.write(tryOf(form))
  try {
    return await submitPublishRequest(form, options)
  } catch (failure) {
    if (!isUnanswered(failure)) lastTry.clear()
    throw failure
  }
}

/** Sends a checked form. "insisted": the platform has warned instead, and the user wants to go on. */
export async function sendShipment(
  step: Step,
  form: PublishFormData,
  { findPublished, ...options }: Omit<Sending, 'sender'> & { findPublished: FindPublished },
) {
  // Why the last try failed may still be showing.
  toast.close()
  try {
    const { model } = await step.send(() => publishOrSave(form, options), {
      busy: '提交中...',
      // The platform knows a second try by its `traceGoodsId`.
      isRepeatable: true,
      async find() {
        const goodsId = options.pageOperateType === '20' && (await findPublished(form))
        return goodsId ? { model: { goodsId } } : undefined
      },
    })
    return { goodsId: asText(model?.goodsId) }
  } catch (failure) {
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
