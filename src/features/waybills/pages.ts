/*
 * Ties the routes of the waybill pages to the parameters that each takes, so the compiler checks
 * what callers pass to `open`. Most other modules here that open such a page go through these
 * links, and a changed route needs changing in one place only. One chooser stands among them, to
 * bring a newly added driver or vehicle back to the page that asked.
 */
import { cashierPage } from '@/features/h5/pages'
import { chooser } from '@/hooks/chooser'
import { pageLink } from '@/hooks/page-link'

/**
 * A page that takes this as it is can't be opened without a waybill's id. `Partial<OfWaybill>`
 * lets the caller leave it out.
 */
interface OfWaybill {
  waybillId: string
}

export const waybillDetailPage = pageLink<
  Partial<OfWaybill> & { invoiceType?: number | string; bizType?: number; waybillStmtStatus?: string }
>('/subs/waybill/waybill-detail/index')

export const shipperWaybillDetailPage = pageLink<
  Partial<OfWaybill> & { orderId?: string; invoiceType?: number; currentShipperTmsFlag?: number | string }
>('/subs/waybill/shipper-waybill/waybill-detail/index')

export const waybillListPage = pageLink<{
  goodsId?: string
  orderCascadeCode?: string
  waybillStatus?: string
}>('/subs/waybill/waybill-list/index')
/**
 * `payOnline` names this same path as the `webView` of its cashier, so the two have to change
 * together.
 */
export const freightCashierPage = cashierPage('/subs/waybill/web-view/index')
export const freightRecordsPage = pageLink<Partial<OfWaybill>>('/subs/waybill/freight-modify-record/index')
export const contractSigningPage = pageLink<OfWaybill>('/subs/waybill/clct-invoice-contract/index')
export const guaranteeSupplementPage = pageLink<OfWaybill>('/subs/home/guarantee-page/index')
export const driverHomePage = pageLink<{ driverId: string }>('/subs/waybill/driver-home/index')
export const blacklistingPage = pageLink<{ driverId: string } & Partial<OfWaybill>>(
  '/subs/waybill/drivers-blacklist/index',
)

// `query`, `data` and `trackNode` are records as JSON.
export const modifyAliasPage = pageLink<{ query: string }>('/subs/waybill/modify-alias/index')
export const addressChangePage = pageLink<{ query?: string; data?: string } & Partial<OfWaybill>>(
  '/subs/waybill/edit-destination/index',
)
export const handlingEditorPage = pageLink<{ trackNode: string }>(
  '/subs/waybill/waybill-loading-and-unloading-editor/index',
)

/**
 * `wabillStatusId` is spelt like the field that `nodeIdOf` reads from a status node. Correcting it
 * here alone would part the two.
 */
export interface NodeEditorQuery extends Partial<OfWaybill> {
  waybillStatus?: string
  operatorTime?: string
  wabillStatusId?: string
  invoiceType?: string
  networkMainBodyId?: string
}
export const nodeEditorPage = pageLink<NodeEditorQuery>('/subs/waybill/waybill-tracking-node-editor/index')

export const lossEditorPage = pageLink<OfWaybill & { latestTrackingStatus: number }>(
  '/subs/waybill/waybill-loss-ton-editor/index',
)

/**
 * Here the status is called `senderEvalStatus`, while `openEvaluation` sends it to the web page as
 * `evalStatus`.
 */
export interface EvaluationQuery extends Partial<OfWaybill> {
  senderEvalStatus?: string
  waybillSource?: string
  waybillStatus?: string
  freightPaymentStatus?: string
}
export const evaluationPage = pageLink<EvaluationQuery>('/subs/waybill/waybill-evaluate/index')

export const tmsSecondStepPage = pageLink<Partial<OfWaybill>>('/subs/waybill/tms-create-waybill/step2/index')
export const addDriverPage = pageLink<object>('/subs/waybill/tms-create-waybill/add-driver/index')
/**
 * `trailer` is 1 or left out; the type has no value for "no".
 */
export const addVehiclePage = pageLink<{ trailer?: 1 }>('/subs/waybill/tms-create-waybill/add-vehicle/index')
/** The phone number of a driver who has just been added, or the plate of a vehicle. */
export const newCapacityChooser = chooser<string>('ON_CAPACITY_ADDED')

/**
 * `openTmsModifyFreight` sets `from` only when it is given a `shipper`, and takes `orderId` from
 * that too.
 */
export const tmsModifyFreightPage = pageLink<
  OfWaybill & { bizType?: number; from?: 'shipper'; orderId?: string }
>('/subs/waybill/tms-modify-freight/index')

/**
 * `openTrajectory` fills the fields down to `unloadTime` and leaves the last three out.
 */
interface TrajectoryQuery extends OfWaybill {
  invokeType: string | number
  waybillStatus?: string | number
  plateNumber?: string
  plateColor?: string | number
  driverId?: string
  driverName?: string
  driverMobile?: string
  invoiceType?: string | number
  tmsFlag?: number
  startDate?: string
  unloadTime?: string
  /** The source to begin with. */
  currentType?: 'device' | 'vehicle' | 'driver'
  /** The voucher of a look-up that has been bought. */
  queryNo?: string
  /** The user comes back from paying for one. */
  paymentReturn?: '1'
}
export const trajectoryPage = pageLink<TrajectoryQuery>('/subs/waybill/trajectory-view/index-n')
