import { textOf, type H5Data } from '@/features/h5/bridge'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

/** Calls a driver whose own number stays hidden. */
export async function callPrivacyNumberFromH5(data: H5Data) {
  const [bizId, bizType, telB, goodsId, telA, bindType] = [
    data.bizId,
    data.bizType,
    data.telB,
    data.goodsId,
    data.telA,
    data.bindType,
  ].map(textOf)
  if (!bizId || !bizType || !telB) return toast.show('拨打参数不完整')
  const query = { bizId, bizType, telB, goodsId, telA, bindType }
  await navigateTo(buildUrlWithQuery('/subs/waybill/phone-auth/index', query))
}
