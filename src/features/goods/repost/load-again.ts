// Handler, times, report phone and tax rate that are left empty here are filled in by the form's own start.
import { queryGoodsInfo, type RepostedGoods } from '@/api/goods/goods-repost'
import type { PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { EntrustType } from '@/configs/trade-codes'
import { getOrgDisplayName } from '@/features/account/organisations/permitted'
import { loadGuaranteeAgain } from '@/features/guarantee/entity'
import { fetchEntrustFeeConfig } from '@/features/payments/entrust-fee'
import { CARRIERS_NOT_ENTRUSTED, isDesignated } from '@/features/shipment/dispatch/reach'
import { drawConsequences } from '@/features/shipment/form/consequences'
import { entrustAmountOf } from '@/features/shipment/form/freight-estimate'
import {
  isEntrusted,
  isFindCarrier,
  isFindDriver,
  isSpecialInvoice,
  needsMainBody,
} from '@/features/shipment/model/kinds'
import {
  fetchGoodsValidLimitDays,
  goodsValidLimitMessage,
  isBeyondGoodsValidLimit,
} from '@/features/shipment/validity/valid-limit'
import { toTimestamp } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { applyPatch } from '@/utils/records'
import { toShipmentForm, toVehicleChoices } from './source-form'
import {
  findAvailableGoodsName,
  onlinePaymentCode,
  resetRepostIgnoredTemplate,
  resolveRepostZeroRounding,
} from './still-valid'
import { groupVehicleTypeRelations, traceOf } from './stored-values'

const COMMON_GOODS = '30'
const NO_TIMES = {
  loadStime: '',
  loadEtime: '',
  unloadStime: '',
  unloadEtime: '',
  goodsValidEtime: '',
  resvPublishTime: '',
}

export interface FormAgain {
  form: PublishFormData
  /** What the user is to be told about it. */
  notice?: string
  /** Of a repost: they go into the form only where its template shows them. */
  repostBasicFieldValues?: Pick<PublishFormData, 'alias' | 'customGoodsNo'>
  /** Of a repost: only the full form takes them over. */
  repostGoodsDetails?: Pick<PublishFormData['goodsItemInfo'], 'goodsTotalVolume' | 'goodsAttachments'>
}

/** The form as of today: the company's goods, organisations and fee, no deadline that is over. No lookup rejects. */
async function toCurrentForm(stored: RepostedGoods) {
  const form = toShipmentForm(stored)
  const [goods, orgShortName, fee, paymentMethod] = await Promise.all([
    findAvailableGoodsName(form.goodsItemInfo.goodsName),
    getOrgDisplayName(form.orgId),
    fetchEntrustFeeConfig(),
    isSpecialInvoice(form) ? form.settlementInfo.freightPaymentMethod : onlinePaymentCode(),
  ])
  applyPatch(form, {
    orgId: orgShortName && form.orgId,
    orgShortName,
    goodsItemInfo: {
      goodsName: goods?.name ?? '',
      goodsNameId: goods?.id ?? '',
      goodsNameAuditStatus: goods ? COMMON_GOODS : '',
    },
    settlementInfo: {
      freightPaymentMethod: paymentMethod,
      entrustUnitPrice: numberOf(fee?.unitPrice) ?? 0,
    },
  })
  form.settlementInfo.entrustAmount = entrustAmountOf(form)
  if (toTimestamp(form.settlementInfo.quoteEtime) <= Date.now()) form.settlementInfo.quoteEtime = ''
  if (isFindDriver(form)) drawConsequences(form)
  return { form, usualPack: goods?.packType ?? '' }
}

/** The pages of the drivers share this code, and shouldn't wait for all that belongs to a form. */
async function driversOf({ goodsAssignSupplierList }: RepostedGoods) {
  const { fromAssignSupplierList, toAssignSupplierList } = await import('../drivers/driver-shapes')
  return toAssignSupplierList(fromAssignSupplierList(goodsAssignSupplierList))
}

async function asResubmission(stored: RepostedGoods, goodsId: string): Promise<FormAgain> {
  const { form } = await toCurrentForm(stored)
  form.goodsId = goodsId
  form.traceGoodsId = traceOf(stored) || form.traceGoodsId
  if (isDesignated(form)) form.assignSupplierList = await driversOf(stored)
  if (!needsMainBody(form)) return { form }

  const days = await fetchGoodsValidLimitDays()
  if (!isBeyondGoodsValidLimit(form.shippingInfo.goodsValidEtime, days)) return { form }
  form.shippingInfo.goodsValidEtime = ''
  return { form, notice: goodsValidLimitMessage(days) }
}

async function asRepost(stored: RepostedGoods, otherTemplate?: PublishTemplateType): Promise<FormAgain> {
  const { form, usualPack } = await toCurrentForm(stored)
  const { alias, customGoodsNo, settlementInfo: terms } = form
  const { goodsTotalVolume, goodsAttachments } = form.goodsItemInfo
  const chosenVehicles = groupVehicleTypeRelations(stored.mtGoodsVehicleRelList ?? [])
  applyPatch(form, {
    isFromGoodsRepost: true,
    alias: '',
    customGoodsNo: '',
    handlerId: '',
    handlerName: '',
    shippingInfo: NO_TIMES,
    goodsItemInfo: { goodsTotalVolume: undefined, goodsAttachments: [] },
    ...(chosenVehicles.length > 0 && { goodsVehicleRelList: toVehicleChoices(chosenVehicles) }),
  })

  if (otherTemplate) resetRepostIgnoredTemplate(form, otherTemplate, usualPack)
  else terms.zeroRoundingMethod = await resolveRepostZeroRounding(terms.zeroRoundingMethod)

  const again = {
    form,
    repostBasicFieldValues: { alias, customGoodsNo },
    repostGoodsDetails: { goodsTotalVolume, goodsAttachments },
  }
  if (!isFindCarrier(form) || !isEntrusted(form)) return again
  terms.entrustType = EntrustType.OWN
  return { ...again, notice: CARRIERS_NOT_ENTRUSTED }
}

/**
 * A whole new form from a goods source: a copy ("repost"), in `otherTemplate` if one is given, or the goods source
 * itself ("submit").
 */
export async function loadGoodsRepeatDetail(
  goodsId: string,
  mode: 'repost' | 'submit',
  otherTemplate?: PublishTemplateType,
) {
  const { model, message } = await queryGoodsInfo({ goodsId })
  if (!model?.goodsSource) throw new Error(message || '查询货源失败')
  const [again, guarantee] = await Promise.all([
    mode === 'submit' ? asResubmission(model, goodsId) : asRepost(model, otherTemplate),
    needsMainBody(toShipmentForm(model))
      ? loadGuaranteeAgain(goodsId).catch(() => 'unknown' as const)
      : undefined,
  ])
  if (guarantee === 'unknown') again.notice ??= '货物保障信息获取失败，如需购买请重新选择'
  else if (guarantee) again.form.insuranceEntity = guarantee
  return again
}
