// Goods while their figures are typed, and the way from and to the record of the form.
import type { GoodsItemInfo, PublishFormData } from '@/api/shipment/shipment-types'
import { WEIGHT_DECIMALS } from '@/features/cargo/units'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { formatFigure, kgToTonnes } from '@/utils/figures'
import { asText } from '@/utils/text'
import { normalizePublishForm } from '../form/normalize'
import { TEMPLATES } from '../model/templates'
import { picturesOf, toAttachment } from './pictures'

export interface GoodsEntry {
  /** Its figures and pictures are out of date: those below count. */
  goods: GoodsItemInfo
  quantity: string
  weight: string
  volume: string
  lossPrice: string
  pictures: ImageUploadItem[]
}

/** What the goods page may be opened with: a name from the list, or the goods of a carrier order. */
export type HandedGoods = Partial<GoodsItemInfo> & {
  fromCarrierOrder?: boolean
  carrierOrderFindCarrier?: boolean
}

const asTyped = (figure: unknown) => (Number(figure) > 0 ? formatFigure(figure) : '')

const hasIdentity = (goods: HandedGoods) => Boolean(goods.goodsName || goods.goodsNameId || goods.goodsType)

/** Only what a goods record has: a row of the list of names brings much else along. */
function readGoods(given: HandedGoods, { tmplType }: PublishFormData): GoodsItemInfo {
  const goods = normalizePublishForm({ goodsItemInfo: given }).goodsItemInfo
  const { goodsName, goodsNameId, goodsNameAuditStatus, goodsType, packType, tempCtrlRangeType } = goods
  return {
    ...normalizePublishForm({}).goodsItemInfo,
    goodsName,
    goodsNameId,
    goodsNameAuditStatus,
    goodsType,
    packType,
    tempCtrlRangeType,
    pricingUnit: given.pricingUnit ? goods.pricingUnit : TEMPLATES[tmplType].pricingUnit,
    carrierVehCnt: Number(given.carrierVehCnt) || 0,
    remainQuantity: Number(given.remainQuantity) || 0,
  }
}

/** Goods that are handed over take the place of the draft's, unless those are a carrier order's. The pictures stay. */
export function openGoodsEntry(draft: PublishFormData, handed: HandedGoods = {}): GoodsEntry {
  const drafted = draft.goodsItemInfo
  const isFixed = draft.isFromCarrierOrder && hasIdentity(drafted)
  const given = hasIdentity(handed) && !isFixed ? handed : drafted
  const pictures = picturesOf(drafted)
  const areOthers = hasIdentity(drafted) && asText(given.goodsNameId) !== asText(drafted.goodsNameId)
  return {
    goods: {
      ...readGoods(given, draft),
      _quantityCheckConfirmedSnapshot: drafted._quantityCheckConfirmedSnapshot,
    },
    quantity: asTyped(given.pricingTotalQuantity) || asTyped(given.remainQuantity),
    weight: asTyped(given.goodsTotalWeight),
    volume: asTyped(given.goodsTotalVolume),
    lossPrice: areOthers ? '' : draft.settlementInfo.lossDeductible.goodsLostValue,
    pictures: pictures.length ? pictures : picturesOf(given),
  }
}

/** What a quantity in this unit says about weight or volume. */
export function measuredBy(
  quantity: string,
  unitName: string,
): Partial<Pick<GoodsEntry, 'weight' | 'volume'>> {
  if (unitName === '吨') return { weight: quantity }
  if (unitName === '公斤') return { weight: asTyped(kgToTonnes(quantity, { decimals: WEIGHT_DECIMALS })) }
  return unitName === '方' ? { volume: quantity } : {}
}

export const toGoodsItemInfo = ({
  goods,
  quantity,
  weight,
  volume,
  pictures,
}: GoodsEntry): GoodsItemInfo => ({
  ...goods,
  entrustAmount: 100,
  pricingTotalQuantity: Number(quantity),
  goodsTotalWeight: Number(weight),
  goodsTotalVolume: Number(volume) || undefined,
  attachmentList: pictures,
  goodsAttachments: pictures.map(toAttachment),
})
