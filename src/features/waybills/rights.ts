import { OrderRights } from '@/features/orders/rights'
import { anyOf, buttonRight, fieldRight, namedRight, right } from '@/store/rights'

const detail = right('198489991707713', 'either')

export const WaybillRights = {
  /** To see the list at all. The fields below hang on it. */
  detail,
  /** Says of which organisations the list shows waybills. */
  data: right('747027630706266'),
  openDetail: right('158577508764862'),
  infoTab: right('104214685079427', 'either'),
  trackingTab: right('104230678617257', 'either'),
  /** Shows the button that opens the track; using it takes `openMap`. */
  track: right('104236506115968', 'either'),
  openMap: right('171793651421619'),
  locate: right('171799440658152'),
  carriageContract: right('844970845426250', 'either'),
  freightContract: right('844986333377295', 'either'),

  confirmReceipt: right('171781408752483'),
  payFreight: right('171771584060274'),
  cancel: right('171759675042877'),
  evaluate: right('171787689769317'),
  changePrice: right('171806953698097'),
  changeAddress: right('950333102382953'),
  editOnline: right('939335337874990', 'either'),
  deleteMatched: buttonRight('delMatchWaybillBtn'),
  deleteNetworkFreight: buttonRight('delNetworkWaybillBtn'),

  createTms: right('245399525675748', 'either'),
  editTms: right('245404404342038', 'either'),
  modifyTmsFreight: right('791244741981889', 'either'),
  resendTms: right('848702422916139', 'either'),
  driverCostInvoice: right('213188260773790', 'either'),
  multiLoad: namedRight('多装多卸'),
  deleteTms: buttonRight('delWaybillBtn'),
  cancelLoading: right('971936308000930', 'either'),
  cancelUnloading: right('971941968820847', 'either'),
  cancelSigning: right('971945920547259', 'either'),

  editAsShipper: right('103365407486142', 'either'),
  modifyFreightAsShipper: right('791268043625193', 'either'),

  addNodePhotos: right('976657695782989'),
  deleteNodePhotos: right('976664653413077'),
  changeNodeTime: right('976668228974880'),
  changeWeights: right('976671857295691'),
}

/** To write a TMS waybill, by where its form comes from. */
export const TmsWritingRights = {
  manual: WaybillRights.createTms,
  resend: WaybillRights.resendTms,
  carrier: OrderRights.carrierOrders,
  edit: WaybillRights.editTms,
}

/** A new driver or vehicle is written for such a form. */
export const newCapacityRight = anyOf(...Object.values(TmsWritingRights))

/** To change a waybill's names and price. */
export const renamingRight = (isShipper: boolean) =>
  isShipper ? WaybillRights.editAsShipper : anyOf(WaybillRights.editTms, WaybillRights.editOnline)

/** Figures of the detail that show only to those whom the company has granted them. */
export const WaybillFieldRights = {
  inctaxUnitPrice: fieldRight(detail, '159994566403760'),
  inctaxFreightAmount: fieldRight(detail, '168233165183611'),
  difFreightAmount: fieldRight(detail, '220767165929946'),
  handleTotalAmount: fieldRight(detail, '220770646883500'),
  taxRate: fieldRight(detail, '220774564479665'),
  fpFreightDiffAmt: fieldRight(detail, '220778903562356'),
  fpFreightDiffRate: fieldRight(detail, '220782471105316'),
  networkMainBodyName: fieldRight(detail, '220786016407584'),
  freightActualAmount: fieldRight(detail, '220789431255031'),
}

export type WaybillField = keyof typeof WaybillFieldRights
