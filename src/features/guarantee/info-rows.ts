import { Big } from 'big.js'
import { PricingUnit } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import { DRIVER_GUARANTEE_PRODUCT_ID, GuaranteeBuyerType, GuaranteeType, INSURER_B_PRODUCT_ID } from './codes'

type Value = string | number | null

export interface Guarantee {
  productId?: Value
  /** 10: for a fixed sum, 20: by the value of the goods. */
  guaranteeType?: Value
  /** 10: the shipper, else the driver. */
  buyerType?: Value
  buyerName?: Value
  insuranceBrokerName?: Value
  insuredName?: Value
  /** 10: the value is that of a tonne, else of a vehicle. */
  totalQuantityUnits?: Value
  unitValue?: Value
  /** In ten-thousandths. */
  unitServiceFee?: Value
  anticipateServiceCharge?: Value
  /** In ten thousand yuan. */
  quota?: Value
}

/** What a goods source's detail, or the form that it is published with, tells of its cargo guarantee. */
export function buildGuaranteeInfoRows(guarantee: Guarantee, scene: 'history-detail' | 'shipment') {
  const text = (field: keyof Guarantee) => asText(guarantee[field])
  const row = (label: string, value: string, isShown = true) => (isShown ? [{ label, value }] : [])
  const isForm = scene === 'shipment'
  const isDrivers = text('productId') === DRIVER_GUARANTEE_PRODUCT_ID
  const buyer = isSameCode(guarantee.buyerType, GuaranteeBuyerType.SHIPPER)
    ? (!isForm && text('buyerName')) || '货主'
    : '司机'
  const charge = `${text('anticipateServiceCharge')}元`
  const rate = text('unitServiceFee') || '0'

  const cover = isSameCode(guarantee.guaranteeType, GuaranteeType.CUSTOMER_VALUE)
    ? [
        row('保障类型', '货值投保'),
        row(
          text('totalQuantityUnits') === PricingUnit.TONNE ? '每吨货值(元)' : '每车保多少',
          `${text('unitValue')}元`,
        ),
        row(`保障服务费率(万分之${rate})`, `${Big(rate).div(100).toFixed()}%`),
        row('货物保障服务金额约', charge),
      ]
    : [
        row('保障类型', '定额投保', !isDrivers),
        row('保障额度', `${text('quota')}万`),
        row('单车货物保障服务金额', charge),
      ]

  return [
    row('保险公司', text('insuranceBrokerName'), !isForm),
    row(isForm ? '货物保障服务购买方类型' : '货物保障服务购买方', buyer),
    ...cover,
    row('被保人', text('insuredName'), !isDrivers && text('productId') !== INSURER_B_PRODUCT_ID),
  ].flat()
}
