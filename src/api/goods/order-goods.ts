/*
 * Loads the goods of a carrier order and adds the readable name of their pricing unit. The
 * dictionary of units is asked for only once there are goods, so the two requests run one after
 * the other. Without goods, or without units, the first answer goes back unchanged.
 */
import { post } from '@/service'
import { DictCode, queryValidDictValue } from '@/api/platform/dictionaries'

/** The goods of a carrier order. */
export interface OrderGoods {
  orderId: string
  goodsId?: string
  goodsStatus?: string
  packType?: string
  tmplType?: string
  goodsName?: string
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  goodsQrCode?: string
  goodsSource?: { goodsQrCode?: string }
  /** In metres. */
  transportMileage?: number
  address?: { sendAddrCityName?: string; receiveAddrCityName?: string }
  vehicleTypeName?: string
  vehicleTypeLength?: string
  loadStime?: string
  loadEtime?: string
  unloadStime?: string
  unloadEtime?: string
  netFreight?: number
  enquiryType?: string
  pricingUnit?: string
  /** Added here: the unit's Chinese name, "-" for an unknown one. */
  _pricingUnitName?: string
}

const queryGoods = post<{ orderId: string }, OrderGoods | null>(
  'shipper',
  '/goods-order/query-order-goods-detail',
)

export async function queryOrderGoodsDetail(order: { orderId: string }) {
  const answer = await queryGoods(order)
  if (!answer.model) return answer
  const { model: units } = await queryValidDictValue({ dictCode: DictCode.PRICING_UNIT })
  if (!units?.length) return answer
  // Compared as text, so a code that arrives as the number 10 still finds "10".
  const unit = units.find(({ dictValue }) => String(dictValue) === String(answer.model?.pricingUnit))
  // Copies the answer and its model instead of writing into them.
  return { ...answer, model: { ...answer.model, _pricingUnitName: unit?.valueName ?? '-' } }
}
