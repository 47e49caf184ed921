// Not all that an earlier goods source held may go into a new one.
import { queryAvailableGoodsList } from '@/api/cargo/goods-names'
import type { PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { loadDictionary } from '@/features/platform/dictionaries'
import { useUserStore } from '@/store/user'
import { applyPatch } from '@/utils/records'
import { asText } from '@/utils/text'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { loadFreightRoundingOptions } from '@/features/shipment/form/rounding-options'

const NO_ROUNDING = '0'

/** Among the company's common goods; null when it is none of them any more, or that can't be told. */
export async function findAvailableGoodsName(goodsName: string) {
  const { companyId, companyName } = useUserStore().companyModel ?? {}
  if (!goodsName.trim() || !companyId) return null
  try {
    const query = { currentPage: 1, pageLength: 20, filterModel: { exactGoodsName: goodsName } }
    const { model } = await queryAvailableGoodsList({ ...query, sort: 'ad', companyId, companyName })
    const goods = model?.find(row => row.goodsName === goodsName)
    return goods
      ? { name: asText(goods.goodsName), id: asText(goods.goodsNameId), packType: asText(goods.packType) }
      : null
  } catch (error) {
    console.warn('[loadGoodsRepeatDetail] goodsListOption 查询常用货物失败:', error)
    return null
  }
}

/** The stored way of rounding while the company allows it, else none. */
export async function resolveRepostZeroRounding(stored?: string) {
  const method = asText(stored) || NO_ROUNDING
  if (method === NO_ROUNDING) return method
  try {
    const options = await loadFreightRoundingOptions()
    return options.some(({ value }) => value === method) ? method : NO_ROUNDING
  } catch (error) {
    console.error('[goods-repeat-detail] 获取运费抹零选项失败:', error)
    return NO_ROUNDING
  }
}

export async function onlinePaymentCode() {
  const methods = await loadDictionary('freight_payment_method').catch(() => [])
  return asText(methods.find(({ valueName }) => valueName === '线上')?.dictValue) || '10'
}

/** Another template may not show these fields, so nothing of them is carried over. */
export function resetRepostIgnoredTemplate(
  form: PublishFormData,
  tmplType: PublishTemplateType,
  packType: string,
) {
  const { enquiryType, settWeightType, zeroRoundingMethod, goodsFixDetCommand, lossDeductible } =
    createDefaultPublishForm().settlementInfo
  applyPatch(form, {
    tmplType,
    shippingInfo: { sendLocInstId: '', sendLocInstName: '', recvLocInstId: '', recvLocInstName: '' },
    goodsItemInfo: { packType },
    settlementInfo: { enquiryType, settWeightType, zeroRoundingMethod, goodsFixDetCommand, lossDeductible },
  })
}
