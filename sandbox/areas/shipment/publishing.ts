/*
 * Takes in the shipment form that a user saves or publishes, through one route for drivers and one
 * for enterprises, both served by the same handler. A submission runs through a chain of checks:
 * the user's company, the required fields, the source it names and, if it is to be published, its
 * times and goods. The first check that fails becomes the answer. After that the shipment is put
 * on a new or a known goods source, which is published if asked, and the addresses marked for
 * keeping go to the address book.
 */
import type { createEnterpriseGoodsSource, createGoodsDriver } from '../../../src/api/shipment/goods-creation'
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { fail, ok, type Answer } from '../../answer'
import { area, type Call } from '../../area'
import { findSource, trade } from '../../trade/book'
import { passOn } from '../../trade/deals/orders'
import { hasCome } from '../../trade/entries'
import type { GoodsSource } from '../../trade/records'
import { addSource, isForDrivers, publish, stopsOf } from '../../trade/sources'
import { book as addressBook, keepPlace } from '../places/book'
import { chargePublish } from './free-publishes'

/** Whoever ships these goods is asked whether they want to go on. */
const DOUBTFUL_GOODS = '矿渣微粉'

/**
 * The invoice type counts only on shipments for drivers. The answer decides both whether
 * `networkMainBodyId` is required and which right the user needs.
 */
const isInvoiced = (shipment: ShipmentPayload) =>
  isForDrivers(shipment) && shipment.settlementInfo.invoiceType === 20

/** What the platform needs of a shipment, be it saved or published. */
const NEEDS: [name: string, has: (shipment: ShipmentPayload) => unknown][] = [
  ['请求流水号', ({ traceGoodsId }) => traceGoodsId],
  ['装货地址', ({ shippingInfo: s }) => s.sendAddrProvince && s.sendAddrDetail && s.sendLnt && s.sendLat],
  [
    '卸货地址',
    ({ shippingInfo: s }) => s.receiveAddrProvince && s.receiveAddrDetail && s.receiveLnt && s.receiveLat,
  ],
  ['运输里程', ({ shippingInfo: s }) => Number(s.transportMileage) > 0],
  [
    '装货联系人',
    s =>
      !isForDrivers(s) ||
      s.tmplType === '50' ||
      (s.shippingInfo.sendLinker && s.shippingInfo.sendPhoneNumber),
  ],
  ['货物名称', ({ goodsItemInfo: goods }) => goods.goodsName],
  ['货物数量', ({ goodsItemInfo: goods }) => goods.pricingUnit && goods.pricingTotalQuantity > 0],
  ['运费单价', ({ settlementInfo: s }) => s.enquiryType === '10' || Number(s.unitPrice) > 0],
  ['网货主体', s => !isInvoiced(s) || s.settlementInfo.networkMainBodyId],
  ['报价截止时间', s => isForDrivers(s) || s.settlementInfo.quoteEtime],
  ['货源有效期', ({ shippingInfo: s }) => s.goodsValidEtime],
]

/**
 * The test runs the other way round from `NEEDS`: true here means that the shipment is refused,
 * while a truthy value there means that the field is present.
 */
type TimeRule = [refusal: string, isBroken: (shipment: ShipmentPayload, now: Date) => boolean]

/** A shipment that is only saved may have any times. */
const TIMES: TimeRule[] = [
  ['货源有效期已过，请重新选择', ({ shippingInfo: s }, now) => hasCome(s.goodsValidEtime, now)],
  ['预约发布时间须晚于当前时间', ({ shippingInfo: s }, now) => hasCome(s.resvPublishTime, now)],
  [
    '预约发布时间须早于货源有效期',
    ({ shippingInfo: s }) => !!s.resvPublishTime && hasCome(s.goodsValidEtime, new Date(s.resvPublishTime)),
  ],
  [
    '首轮报价截止时间须晚于当前时间',
    (s, now) => !isForDrivers(s) && hasCome(s.settlementInfo.quoteEtime, now),
  ],
]

const isUnpublished = ({ status }: GoodsSource) => status === 'saved' || status === 'rejected'

/**
 * Each end has its own flag, so one address can be kept without the other.
 */
function keepPlaces({ of, user }: Pick<Call<unknown>, 'of' | 'user'>, shipment: ShipmentPayload) {
  const [from, to] = stopsOf(shipment)
  const { saveSendAddressStatus, saveReceiveAddressStatus } = shipment.shippingInfo
  if (saveSendAddressStatus === '20') keepPlace(of(addressBook), user, shipment.orgId, from)
  if (saveReceiveAddressStatus === '20') keepPlace(of(addressBook), user, shipment.orgId, to)
}

function create({ body: shipment, user, of }: Call<undefined, ShipmentPayload>): Answer<{ goodsId: string }> {
  if (!user.company) return fail('请先完成认证')
  // Only the first gap in the order of `NEEDS` is reported: with both the goods name and the unit
  // price lacking, the answer is 货物名称不能为空. When nothing is lacking, `find` gives undefined and the
  // empty array leaves `lacking` undefined.
  const [lacking] = NEEDS.find(([, has]) => !has(shipment)) ?? []
  if (lacking) return fail(`${lacking}不能为空`)

  const book = of(trade)
  const known = shipment.goodsId ? findSource(book, user, shipment.goodsId) : undefined
  // Without this refusal an id that leads to no source would fall through to `addSource` and make
  // a new one.
  if (shipment.goodsId && !known) return fail('货源不存在')
  if (known && !isUnpublished(known)) return fail('该货源已发布，不能重复提交')
  // A copy still names its model's order, but only a form that stands on one passes it on.
  if (!known && shipment.releaseType !== 3) delete shipment.goodsParentId
  passOn(book, user.company.companyId, shipment, known)

  const publishes = shipment.pageOperateType === '20'
  const [untimely] = TIMES.find(([, isBroken]) => isBroken(shipment, new Date())) ?? []
  if (publishes && untimely) return fail(untimely)
  // The form can be sent again with `continueSign` 1 to get past this question. Saving never asks
  // it.
  if (publishes && shipment.goodsItemInfo.goodsName === DOUBTFUL_GOODS && shipment.continueSign !== 1)
    return fail('是否继续发货？', 'BU-LCG-023')

  // Stands after the last refusal, so a form that is turned down never reaches the charge, nor
  // does one that is only saved.
  const isCovered = publishes && chargePublish({ of, user }, shipment)
  const source =
    known ?? addSource(book, { companyId: user.company.companyId, createdBy: user.loginId }, shipment)
  // For a known source this replaces its former content while its id stays. It has to come before
  // `publish`, which works on the source.
  source.shipment = shipment
  if (isCovered) source.isCoveredByDeposit = true
  if (publishes) publish(source)
  keepPlaces({ of, user }, shipment)
  return ok({ goodsId: source.id })
}

/**
 * Works out the right from the shipment itself. It doesn't look at `pageOperateType`, so saving
 * takes the same right as publishing.
 */
function neededToPublish({ body: shipment }: Call<undefined, ShipmentPayload>) {
  if (!isForDrivers(shipment)) return 'publish.forCarriers'
  return isInvoiced(shipment) ? 'publish.withInvoice' : 'publish.withoutInvoice'
}

const publishing = area()

publishing.on<typeof createGoodsDriver>(
  'S /goods/goods-source/create-driver-goods-source',
  neededToPublish,
  create,
)
publishing.on<typeof createEnterpriseGoodsSource>(
  'S /goods/goods-source/create-enterprise-goods-source',
  neededToPublish,
  create,
)

export default publishing
