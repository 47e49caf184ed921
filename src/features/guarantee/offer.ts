// What the platform offers for one shipment.
import {
  checkCompanyCanBuyService,
  getInsuranceInfo,
  type GuaranteeOffer,
  type GuaranteeProduct,
} from '@/api/guarantee/guarantee'
import { asText } from '@/utils/text'
import { isSpecialInsurerChannel } from './codes'

/** All that a guarantee knows of the shipment, be that a form or a waybill. */
export interface InsuredShipment {
  companyId: string
  companyName: string
  mainBodyId: string
  mainBodyName: string
  sendAddrProvince: string
  sendAddrProvinceName: string
  receiveAddrProvince: string
  receiveAddrProvinceName: string
  transportMileage: string
  goodsType: string
  goodsNameId: string
  goodsName: string
  pricingUnit: string
  totalQuantity: number
}

export interface Offer {
  /** Empty when the platform refuses. */
  products: GuaranteeProduct[]
  /** Why it does. */
  refusal?: string
  /** The driver buys a fixed quota. */
  isSpecialChannel?: boolean
  /** It can't be switched off, and follows the goods' value. */
  isCompulsory?: boolean
  /** It is on until the user switches it off. */
  isPreselected?: boolean
  /** Only the shipper buys, and for a waybill that exists. */
  isSupplement?: boolean
}

const REFUSED = '0'
const NOT_REGISTERED = '2'
const COMPULSORY = '3'

export function isSpecialOffer({ availableProducts, insurerChannel, insuranceChannel }: GuaranteeOffer) {
  const first = availableProducts?.at(0)
  const channels = [first?.insuranceChannel, first?.insurerChannel, insurerChannel, insuranceChannel]
  return isSpecialInsurerChannel(...channels)
}

/** What an offer depends on; undefined while the shipment lacks any of it, which is no refusal. */
export function offerQuestion(shipment: InsuredShipment) {
  const { companyId, mainBodyId, sendAddrProvince, receiveAddrProvince, goodsType, goodsNameId } = shipment
  const asked = [companyId, mainBodyId, sendAddrProvince, receiveAddrProvince, goodsType, goodsNameId]
  const isComplete = asked.every(asText) && Number(shipment.transportMileage) > 0
  return isComplete ? [...asked, shipment.transportMileage].join('|') : undefined
}

const goodsOf = ({ companyId, goodsType, goodsNameId, goodsName, transportMileage }: InsuredShipment) => ({
  companyId,
  categoryLevelSecond: goodsType,
  goodsNameId,
  goodsName: goodsName.trim(),
  shippingInfo: { transportMileage },
})

/** The terms of the products that a check has named, in its order. */
export async function loadProducts({ availableProducts }: GuaranteeOffer, shipment: InsuredShipment) {
  const ids = [...new Set(availableProducts?.map(({ productId }) => asText(productId)))].filter(Boolean)
  if (!ids.length) return []
  const { model } = await getInsuranceInfo({ ...goodsOf(shipment), productIdList: ids })
  const described = [model ?? []].flat()
  const products = ids.flatMap(productId => {
    const product = described.find(one => asText(one.productId) === productId)
    return product ? [{ ...product, productId }] : []
  })
  if (!products.length) throw new Error('获取货物保障配置失败')
  return products
}

/** For a shipment that isn't published yet. */
export async function loadOffer(shipment: InsuredShipment): Promise<Offer> {
  const { model } = await checkCompanyCanBuyService({
    ...goodsOf(shipment),
    bizId: '',
    numberType: '91',
    sendCar: false,
    orderId: '',
    mainBodyId: shipment.mainBodyId,
    sendAddrProvince: shipment.sendAddrProvince,
    receiveAddrProvince: shipment.receiveAddrProvince,
  })
  const entry = model?.at(0)
  const status = asText(entry?.status)
  if (!entry || status === REFUSED) return { products: [], refusal: entry?.desc }

  const products = await loadProducts(entry, shipment)
  const isSpecialChannel =
    isSpecialOffer(entry) ||
    isSpecialInsurerChannel(products.at(0)?.insurerChannel, products.at(0)?.insuranceChannel)
  return {
    products,
    isSpecialChannel,
    isCompulsory: status === COMPULSORY,
    isPreselected: isSpecialChannel && !['', NOT_REGISTERED].includes(status),
  }
}
