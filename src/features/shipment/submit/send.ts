import {
  createEnterpriseGoodsSource,
  createGoodsDriver,
  PUBLISH_WARNING,
} from '@/api/shipment/goods-creation'
import type { PageOperateType } from '@/api/shipment/shipment-payload'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { hideLoading, showLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { isEntrusted, isFindCarrier } from '../form/kinds'
import { buildPublishSubmitParams, type Sending } from './payload'

/** "insisted": the platform has warned, and the user wants to go on. "stopped": he has been told why, or wants no more. */
type Outcome = { goodsId: string } | 'insisted' | 'stopped'

/** Undefined when it failed; the request client has said why. */
function submitPublishRequest(form: PublishFormData, options: Omit<Sending, 'sender'>) {
  const { userModel: user, companyModel: company } = useUserStore()
  const sender = { userBaseId: user?.userBaseId, userName: user?.userName, companyType: company?.companyType }
  const payload = buildPublishSubmitParams(form, { ...options, sender })
  // Why the last try failed may still be showing.
  toast.close()
  showLoading('提交中...', { mask: true })
  const answer =
    'transportRequire' in payload ? createEnterpriseGoodsSource(payload) : createGoodsDriver(payload)
  return answer
    .catch((failure: unknown) => (isRefusal(failure, PUBLISH_WARNING) ? failure : undefined))
    .finally(hideLoading)
}

/** Sends a checked form. Sending it again is safe: the platform knows it by its `traceGoodsId`. */
export async function sendShipment(
  form: PublishFormData,
  options: Omit<Sending, 'sender'>,
): Promise<Outcome> {
  const answer = await submitPublishRequest(form, options)
  if (!answer) return 'stopped'
  if (!isRefusal(answer)) return { goodsId: asText(answer.model?.goodsId) }
  const goesOn = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: answer.message || '是否继续发货？',
    confirmButtonText: '继续',
    cancelButtonText: '不发了',
  })
  return goesOn ? 'insisted' : 'stopped'
}

export function publishSuccessMessage(form: PublishFormData, pageOperateType: PageOperateType) {
  if (pageOperateType === '10') return '货源保存成功，可到货源列表继续操作提交发布'
  if (isEntrusted(form)) return '货源提交成功，后台审核通过后货源变为委托货源'
  return isFindCarrier(form) ? '货源提交成功，企业可报价/接单' : '货源提交成功，后台审核通过后司机可报价/接单'
}
