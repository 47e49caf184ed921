/*
 * Answers what is asked when a goods source is shared: the details for a poster, the style of the
 * poster and the content of a printed QR code. Details and print both find the source by its
 * business number through withBusinessNo, but the first searches sourcesOf and the second
 * allSourcesOf. The style is the only state; the control changes it and the configuration request
 * reads it.
 */
import type { GoodsCodeStyle, printGoodsQrCode, queryQRCodeConfig } from '../../../src/api/goods/goods-code'
import type { queryOrderGoodsDetail } from '../../../src/api/goods/order-goods'
import { fail, ok, refuse } from '../../answer'
import { area } from '../../area'
import { allSourcesOf, sourcesOf, trade } from '../../trade/book'
import type { GoodsSource } from '../../trade/records'
import { businessNoOf } from '../../trade/sources'
import { asRoute, asWhole } from './shapes'

/**
 * The seed spreads this into a new object, so the control changes that copy and this constant
 * stays as it is.
 */
const USUAL_STYLE: GoodsCodeStyle = {
  id: '5200001',
  configSwitch: '10',
  isEnableLargeFont: '0',
  configStyle: '30',
  frtfeePricDriverVisType: ['10', '20'],
}

/**
 * The first match counts. Callers use the result without a check, so `refuse` must end the call
 * here.
 */
export const withBusinessNo = (sources: GoodsSource[], number?: string) =>
  sources.find(source => businessNoOf(source) === number) ?? refuse('业务单不存在')

/** What the posters are made of. All companies have the same style of them. */
const sharing = area({ seed: () => ({ ...USUAL_STYLE }) })

sharing.on<typeof queryOrderGoodsDetail>('S /goods-order/query-order-goods-detail', call => {
  const source = withBusinessNo(sourcesOf(call.of(trade), call.user), call.body.orderId)
  // Only the first vehicle is told. With no list or an empty one `vehicle` is undefined, and so
  // are its name and length. Lengths of 4.2 and 6.8 become '4.2/6.8'.
  const { goodsItemInfo: goods, goodsVehicleRelList: [vehicle] = [] } = source.shipment
  const whole = asWhole(source, call.people)
  const { goodsId, orderId, goodsStatus, transportMileage, loadStime, loadEtime } = whole
  const { goodsName, packType, goodsTotalWeight, goodsTotalVolume, pricingUnit } = goods
  const { sendAddrCityName, receiveAddrCityName } = asRoute(source)
  return ok({
    goodsId,
    orderId,
    goodsStatus,
    transportMileage,
    loadStime,
    loadEtime,
    goodsName,
    packType,
    goodsTotalWeight,
    goodsTotalVolume,
    pricingUnit,
    address: { sendAddrCityName, receiveAddrCityName },
    vehicleTypeName: vehicle?.vehicleTypeName,
    vehicleTypeLength: vehicle?.vehicleLength.join('/'),
    enquiryType: String(whole.enquiryType),
    netFreight: whole.exctaxUnitPrice,
  })
})

// A list of one style for the user's own company, and an empty list for another company's id.
sharing.on<typeof queryQRCodeConfig>('S /mt-goods-code/query-QR-code-config', ({ state, user, body }) =>
  ok(user.company?.companyId === body.companyId ? [{ ...state, companyName: user.company.companyName }] : []),
)

/** The number is the kind of QR code, then the goods source's id or its goods code. */
sharing.on<typeof printGoodsQrCode>('S /mt-goods-code/print-QR-code', ({ of, user, body, text }) => {
  const { id, shipment } = withBusinessNo(allSourcesOf(of(trade), user), body.bizOrderNo)
  const code = text('bizIdentifyCode')
  // An empty code fails before the comparison, so it can't match an empty identifyCode. With
  // qrType '1' and code 'G7' the answer is '1G7'.
  return code && [id, shipment.identifyCode].includes(code)
    ? ok([body.qrType + code])
    : fail('货源码与货源不符')
})

// /control/code-style?isEnableLargeFont=1, or ?configSwitch=20 for the poster without goods
sharing.control('code-style', ({ state, query }) => void Object.assign(state, query))

export default sharing
