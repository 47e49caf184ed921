// What a waybill carries, a row for each kind of goods.
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { queryWaybillGoodsDetailList, type WaybillGoodsLine } from '@/api/waybills/waybills'
import { asText, joined, textOr } from '@/utils/text'
import { isConsigned, viewed } from '../model/consigned'
import { getPackTypeLabel } from '../model/dictionaries'
import { readWaybillNumberField, type WaybillRecord } from '../model/readers'

type Goods = NonNullable<WaybillDetail['tmsWaybillGoodsList']>[number] & WaybillGoodsLine

/** Each field from the first record that tells it, under any of its names. */
function goodsRowOf(...records: (Goods | undefined)[]) {
  const first = (...names: (keyof Goods)[]) =>
    records.flatMap(record => names.map(name => asText(record?.[name]))).find(Boolean) ?? ''
  return {
    goodsName: first('goodsName'),
    weight: first('totalWeight', 'goodsTotalWeight', 'totalWt'),
    volume: first('totalVolume', 'goodsTotalVolume', 'totalVol'),
    packType: first('packType'),
    quantity: first('singleCarQuantity', 'quantity', 'sglVehTotalCnt'),
  }
}
export type GoodsRow = ReturnType<typeof goodsRowOf>

/** Where the list of goods doesn't come, the one row that the detail itself tells. */
export async function loadGoodsRows(detail: WaybillDetail) {
  const answer =
    readWaybillNumberField(detail, 'cgoCnt') > 1
      ? await queryWaybillGoodsDetailList({ waybillId: detail.waybillId }).catch(() => undefined)
      : undefined
  if (answer?.model?.length) return answer.model.map(line => goodsRowOf(line))
  const { tmsWaybillGoods, goodsInfoDTO, tmsWaybillGoodsList: list } = detail
  const row = goodsRowOf(tmsWaybillGoods, goodsInfoDTO, list?.length === 1 ? list[0] : undefined)
  return row.goodsName ? [row] : []
}

/** Of the company's own, a measure of 0 is one that nobody has entered. */
export function goodsText(
  waybill: WaybillRecord,
  { goodsName, weight, volume, packType, quantity }: GoodsRow,
) {
  const measure = (value: string, unit: string) =>
    value && (isConsigned(waybill) || Number(value) ? value + unit : '-')
  const parts = [
    goodsName,
    measure(weight, '吨'),
    measure(volume, '方'),
    getPackTypeLabel(packType),
    measure(quantity, '件'),
  ]
  return viewed(waybill, 'goodsName', textOr(joined('/', ...parts)))
}
