import { post } from '@/service'
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import type { AssignedDriver, GoodsRow } from '@/api/goods/goods-source-types'
import type { PageQuery } from '@/service/paging'

const TRANSPORT_SERVICE = { urlPrefix: '/rdk-trans-user' }

/** Codes are null for all. */
export interface SubOrderFilter {
  /** The carrier order that they are parts of. */
  orderParentId: string
  goodsStatusList?: string[]
  publishMainBodyType?: number | null
  invoiceType?: number | null
  enquiryRange?: number | null
  startCreateTime?: string
  endCreateTime?: string
  carrierCompanyName?: string
  alias?: string
  sendAddrShortName?: string
  receiveAddrShortName?: string
  /** "20": newest first, "10": oldest first. */
  sort?: string
}

/** A part of a carrier order that looks for vehicles: a goods source in other words. */
export interface SubOrderRow extends Partial<GoodsRow> {
  orderId: string
  publishMainBodyType: number
  goodsSourceCode?: string
  /** Stands in for a missing `goodsStatus`. */
  orderStatus?: string
  sendAddrShortName?: string
  receiveAddrShortName?: string
  totalQuantity?: number
  unitPriceNoDiff?: number
  unitPriceWithDiff?: number
}

export const pageQuerySubOrders = post<PageQuery<SubOrderFilter>, SubOrderRow[]>(
  'shipper',
  '/order/page-query-sub-order',
  { ...TRANSPORT_SERVICE, refusalText: '找车看板加载失败' },
)

export const cancelSubOrder = post<{ orderId: string }, unknown>('shipper', '/order/cancel-sub-order', {
  ...TRANSPORT_SERVICE,
  refusalText: '取消子订单失败',
})

export const assignSubOrderDrivers = post<
  { orderId: string; drivers: { driverId: string; driverCapacityRelationId: string; plateNo?: string }[] },
  unknown
>('shipper', '/order/assign-driver', TRANSPORT_SERVICE)

/** In a sub-order's list drivers have other names for their names. */
type SubOrderDriver = AssignedDriver & { name?: string; mobile?: string }

const listAssigned = post<
  { orderId: string; publishMainBodyType: number },
  SubOrderDriver[] | { goodsAssignSupplierList?: SubOrderDriver[] } | null
>('shipper', '/order/query-assign-list', TRANSPORT_SERVICE)

/** The drivers whom the sub-order was given to before. The service answers with the list or a record around it. */
export async function querySubOrderAssignList(order: { orderId: string; publishMainBodyType: number }) {
  const answer = await listAssigned(order)
  const { model } = answer
  return { ...answer, model: (Array.isArray(model) ? model : model?.goodsAssignSupplierList) ?? [] }
}

export interface SubOrderDetail {
  order?: {
    orderId?: string
    shipperCompanyName?: string
    customerName?: string
    enquiryType?: number
    invoiceType?: number
    validTime?: string
    goodsSourceCode?: string
    dealUnitPrice?: number
    unitPriceNoDiff?: number
    unitPriceWithDiff?: number
    goodsName?: string
    packType?: string
    cgoCnt?: number
    pricingUnit?: string
    totalQuantity?: number
    remainQuantity?: number
    goodsTotalWeight?: number
    goodsTotalVolume?: number
    loadType?: number
    loadMode?: number
    locCnt?: number
  } | null
  orderAddress?: GoodsSourceDetail['lineAddress'] | null
  orderExt?: { alias?: string; vehicleTypeLength?: string } | null
}

export const getSubOrderDetail = post<{ orderId: string }, SubOrderDetail | null>(
  'shipper',
  '/order/detail-order-id',
  { ...TRANSPORT_SERVICE, refusalText: '未获取到分享码详情' },
)

/** A sub-order in the form of a goods source, so that it can be shared like one. */
export function toGoodsDetailModel({ order, orderAddress, orderExt }: SubOrderDetail): GoodsSourceDetail {
  const { loadType, loadMode, locCnt, ...of } = order ?? {}
  const exctaxUnitPrice = of.dealUnitPrice ?? of.unitPriceNoDiff ?? of.unitPriceWithDiff
  return {
    goodsSource: {
      orderId: of.orderId,
      publishCompanyName: of.shipperCompanyName,
      customerName: of.customerName,
      alias: orderExt?.alias,
      enquiryType: of.enquiryType,
      invoiceType: of.invoiceType,
      exctaxUnitPrice,
      validTime: of.validTime,
      validUntil: of.validTime,
      goodsQrCode: of.goodsSourceCode,
    },
    goodsInfo: {
      goodsName: of.goodsName,
      packType: of.packType,
      cgoCnt: of.cgoCnt,
      pricingUnit: of.pricingUnit,
      pricingTotalQuantity: of.totalQuantity,
      remainQuantity: of.remainQuantity,
      goodsTotalWeight: of.goodsTotalWeight,
      goodsTotalVolume: of.goodsTotalVolume,
    },
    lineAddress: { ...orderAddress, loadType, loadMode, locCnt },
    settlementInfo: { exctaxUnitPrice },
    transportInfo: { vehicleTypeLength: orderExt?.vehicleTypeLength },
  }
}
