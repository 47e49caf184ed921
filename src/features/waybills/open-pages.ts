// The ways to a waybill's pages.
import { queryDriverShowStatus } from '@/api/waybills/driver-home'
import { once } from '@/async/once'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'
import { globalTracker } from '@/utils/track'
import { isConsigned } from './model/consigned'
import { isTmsWaybill } from './model/kinds'
import {
  getInvoiceType,
  getWaybillStmtStatus,
  resolveWaybillBizType,
  type WaybillRecord,
} from './model/readers'
import { canEditShipperWaybill, canModifyOnlineWaybillAlias } from './model/rules'
import {
  driverHomePage,
  freightRecordsPage,
  modifyAliasPage,
  shipperWaybillDetailPage,
  tmsModifyFreightPage,
  waybillDetailPage,
} from './pages'

export function openWaybillDetail(waybill: WaybillRecord) {
  const { waybillId, orderId, currentShipperTmsFlag } = waybill
  const invoiceType = getInvoiceType(waybill)
  // A consigned waybill goes to the shipper's page, which takes its order and TMS flag. Any other
  // goes to the ordinary detail, which takes its business type and statement status instead.
  if (isConsigned(waybill))
    return shipperWaybillDetailPage.open({ waybillId, orderId, invoiceType, currentShipperTmsFlag })
  return waybillDetailPage.open({
    waybillId,
    invoiceType,
    bizType: resolveWaybillBizType(waybill),
    waybillStmtStatus: getWaybillStmtStatus(waybill),
  })
}

export const openFreightModifyRecords = ({ waybillId }: WaybillRecord) =>
  freightRecordsPage.open({ waybillId })

/** `shipper`: from the waybills that others carry for the company, like below. */
export const openTmsModifyFreight = (waybillId: string, bizType?: number, shipper?: { orderId?: string }) =>
  tmsModifyFreightPage.open({
    waybillId,
    bizType: bizType || undefined,
    from: shipper && 'shipper',
    orderId: asText(shipper?.orderId),
  })

/**
 * Travels as JSON within a single `query` parameter, so a field that is undefined drops out on the
 * way.
 */
export interface ModifyAliasQuery {
  waybillId: string
  shipper?: boolean
  orderId?: string
  downOptFlag?: boolean
  fullProcessFlag?: number | string
}

/**
 * Spreading `false` adds nothing, so without `shipper` the page gets the waybill's id alone. With
 * it the parent order goes first: an `orderParentId` of '7' and an `orderId` of '9' give '7'.
 */
const buildModifyAliasQuery = (waybill: WaybillRecord, shipper: boolean): ModifyAliasQuery => ({
  waybillId: asText(waybill.waybillId),
  ...(shipper && {
    shipper,
    orderId: asText(waybill.orderParentId) || asText(waybill.orderId),
    downOptFlag: true,
    fullProcessFlag: waybill.fullProcessFlag,
  }),
})

/** Does nothing for a waybill that can't be renamed. */
export async function openModifyAlias(waybill: WaybillRecord, { shipper = false } = {}) {
  // Each side has its own rule. For a shipper only the first check counts; otherwise being a TMS
  // waybill is enough, even where the online rule says no.
  const isAllowed = shipper
    ? canEditShipperWaybill(waybill)
    : canModifyOnlineWaybillAlias(waybill) || isTmsWaybill(waybill)
  if (!isAllowed) return
  const query = JSON.stringify(buildModifyAliasQuery(waybill, shipper))
  await modifyAliasPage.open({ query })
}

/** Only where the platform lets the shipper see it. */
export const { run: openDriverHome } = once(async (driverId?: string, event?: string) => {
  if (!driverId) return toast.show('暂无司机信息')
  // Tracked before the platform is asked, so the event is also counted when the page doesn't open.
  // Without a driver's id it isn't sent.
  if (event) globalTracker.track(event)
  const { model } = await queryDriverShowStatus({ userId: driverId })
  // Only a literal `true` opens the page. With another answer, or none in `model`, nothing happens
  // and the user is told nothing.
  if (model === true) await driverHomePage.open({ driverId })
})
