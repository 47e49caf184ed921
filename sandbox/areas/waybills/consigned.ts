// The waybills that carriers drive for the company's orders, as the company sees them.
import type { modifyMtmsShipperWaybill } from '../../../src/api/waybills/tms/waybills'
import type {
  pageQueryDownstreamWaybills,
  queryShipperWaybillDetailSync,
} from '../../../src/api/waybills/waybills'
import { ok, page, refuse } from '../../answer'
import { area } from '../../area'
import { consignedWaybill, consignmentsOf, trade } from '../../trade/book'
import { sourceOfOrder } from '../../trade/deals/orders'
import type { Order, Waybill } from '../../trade/records'
import { createdAtOf } from '../../trade/waybills/waybills'
import { organisationFilter } from '../account/organisations'
import { asDetail } from './detail'
import { asFeeItem, readFees } from './fees'
import { fitsFilter } from './list'
import { asDriver, asRow } from './shapes'

// prettier-ignore
const VIEW_FIELDS = [
  'waybillId', 'waybillStatus', 'invoiceType', 'entrustType', 'enquiryType', 'tmsFlag', 'guaranteeLabel',
  'departureAddress', 'departureAddressDetail', 'departureShortName', 'destinationAddress', 'destinationAddressDetail',
  'destinationShortName', 'transportMileage', 'acceptTime', 'estArriveDate', 'loadTime', 'unloadTime', 'loadWeight',
  'unloadWeight', 'loadRoughWeight', 'unloadRoughWeight', 'driverName', 'driverMobile', 'driverType', 'plateNo',
  'vehicleLength', 'vehicleType', 'unitPrice', 'freightAmount', 'goodsName', 'tempCtrlRangeType', 'alias',
  'waybillAlias', 'orgName', 'remark',
]

/** What row and detail tell only to the consignor. */
const asConsignment = ({ consignor = {} }: Waybill, order: Order) => ({
  orderId: order.id,
  shipperCompanyId: order.shipperId,
  currentShipperTmsFlag: consignor.fees ? 10 : 20,
  waybillStmtStatus: consignor.isReconciled ? 1 : 0,
  allowViewFields: VIEW_FIELDS.filter(field => !consignor.hiddenFields?.includes(field)).join(),
  viewTrajectoryFlag: consignor.hiddenFields ? 0 : 1,
})

const consigned = area()

// The order of steps matters: the user's own consignments are taken first, then filtered, then
// sorted with the newest creation first, and the whole sorted list goes to the paging. Filtering
// or sorting after paging would give short or jumbled pages.
consigned.on<typeof pageQueryDownstreamWaybills>(
  '/gateway/rdk-wbquery/shipper/waybill-query/page-query-downstream',
  'shipperWaybills',
  ({ of, user, body }) => {
    const book = of(trade)
    // A request without a filter is treated as one with no conditions, so both filters below can
    // read from it.
    const asked = body.filterModel ?? {}
    // Built once for the whole list. It is tested against the organisation of the shipment behind
    // the order, not against the waybill's own organisation.
    const isShown = organisationFilter(user, asked.shipperBelongOrgIdList)
    const rows = consignmentsOf(book, user)
      .filter(
        ({ waybill, order }) =>
          isShown(sourceOfOrder(book, order).shipment.orgId) && fitsFilter(book, waybill, asked),
      )
      .sort((one, other) => +createdAtOf(other.waybill) - +createdAtOf(one.waybill))
      .map(({ waybill, order }) => ({
        ...asRow(waybill),
        ...asDriver(waybill),
        ...asConsignment(waybill, order),
        rawDriverMobile: waybill.driver.phone,
        transportInfoDTO: { driverId: waybill.driver.id },
      }))
    return page(rows, body)
  },
)

consigned.on<typeof queryShipperWaybillDetailSync>(
  '/gateway/rdk-wbquery/shipper/waybill-query/detail-downstream-sync',
  'shipperWaybills',
  call => {
    const { waybill, order } = consignedWaybill(call, call.body.waybillId)
    // These fields are lifted out of the shared detail because this answer nests them in blocks of
    // its own. The rest stays in `detail`, so none of them appears at the top level as well.
    const {
      driverInfoDTO,
      transportMileage,
      customerName,
      remark,
      networkMainBodyName,
      loadQuantity,
      unloadQuantity,
      ...detail
    } = asDetail(waybill, call)
    const { carCode, waybillAlias } = detail.vehicleInfoDTO
    // Later keys win here: the consignment's fields override those of the detail, and the narrower
    // vehicle block replaces the full one.
    return ok({
      ...detail,
      ...asConsignment(waybill, order),
      viewWaybillTrackFlag: 1,
      transportInfoDTO: { ...driverInfoDTO, rawDriverMobile: waybill.driver.phone, transportMileage },
      accountInfoDTO: {
        ...detail.accountInfoDTO,
        networkMainBodyName,
        loadQuantity,
        unloadQuantity,
      },
      vehicleInfoDTO: { carCode, waybillAlias },
      otherInfoDTO: { customerName, remark, imageList: detail.goodsInfoDTO.imageList },
      feeDetl: waybill.consignor?.fees?.map(asFeeItem),
    })
  },
)

consigned.on<typeof modifyMtmsShipperWaybill>(
  '/gateway/rdk-waybill/waybill-modify/modify-mtms-shipper-waybill',
  'shipperWaybills.changeFreight',
  call => {
    const { consignor, status } = consignedWaybill(call, call.body.waybillId).waybill
    // An empty list of fees still passes, so a freight whose fees were all set to 0 can be changed
    // again.
    if (!consignor?.fees) refuse('当前运单不支持修改运费')
    if (status === 'cancelling' || status === 'cancelled') refuse('运单已取消，不可修改运费')
    // Unlike the two refusals above, this is a successful answer with `succeed` set to false and
    // the reason beside it.
    if (consignor.isReconciled) return ok({ succeed: false, message: '运单已对账，不可修改运费' })
    // The sent list replaces the whole old one, so a fee left out is gone. `readFees` checks
    // everything before the assignment, and a refusal there leaves the old fees in place.
    consignor.fees = readFees(call.body.bizParam)
    return ok({ succeed: true, feeDetailList: consignor.fees.map(asFeeItem) })
  },
)

export default consigned
