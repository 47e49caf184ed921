// The waybills that others carry for the company (托运人运单): read into the shape of its own, and shown field by field.
import type { DownstreamWaybillDetail, DownstreamWaybillRow } from '@/api/waybills/waybills'
import { asText } from '@/utils/text'
import type { WaybillRecord } from './readers'

// prettier-ignore
export type ViewField =
  | 'waybillId' | 'waybillStatus' | 'invoiceType' | 'entrustType' | 'enquiryType' | 'tmsFlag' | 'guaranteeLabel'
  | `${'departure' | 'destination'}${'Address' | 'AddressDetail' | 'ShortName'}` | 'transportMileage'
  | 'acceptTime' | 'estArriveDate' | `${'load' | 'unload'}${'Time' | 'Weight' | 'RoughWeight'}`
  | 'driverName' | 'driverMobile' | 'driverType' | 'plateNo' | 'vehicleLength' | 'vehicleType'
  | 'unitPrice' | 'freightAmount' | 'goodsName' | 'tempCtrlRangeType' | 'alias' | 'waybillAlias' | 'orgName' | 'remark'

export const isConsigned = (waybill: WaybillRecord) => waybill.side === 'consignor'

/** Of the company's own waybills all may be seen. It hides only what is drawn: the rules read the record as it came. */
export const mayView = (waybill: WaybillRecord, field: ViewField) =>
  !isConsigned(waybill) || (waybill.allowViewFields ?? '').split(',').includes(field)

/** The value, or "-" where it may not be seen. */
export const viewed = <Value>(waybill: WaybillRecord, field: ViewField, value: Value) =>
  mayView(waybill, field) ? value : '-'

/** The same, with "--" for what may be seen but isn't known. */
export const viewableFieldText = (waybill: WaybillRecord, field: ViewField, value: unknown) =>
  viewed(waybill, field, asText(value) || (isConsigned(waybill) ? '--' : ''))

/** A row has the driver's fields at the top level; rules look for them in `transportInfoDTO`. */
export function readConsignedRow(row: DownstreamWaybillRow) {
  const { driverName, driverType, rawDriverMobile, plateNo, plateColor, vehicleLength, vehicleType } = row
  const told = { driverName, driverType, rawDriverMobile, plateNo, plateColor, vehicleLength, vehicleType }
  return { ...row, side: 'consignor' as const, transportInfoDTO: { ...told, ...row.transportInfoDTO } }
}

/** Details have in blocks what the company's own waybills have at the top level. */
export function readConsignedDetail(detail: DownstreamWaybillDetail) {
  const { transportInfoDTO: transport, accountInfoDTO: account, otherInfoDTO: other } = detail
  return {
    ...detail,
    ...account,
    side: 'consignor' as const,
    reportStatus: detail.reportStatus,
    networkMainBodyId: detail.networkMainBodyId ?? account?.networkMainBodyId,
    transportMileage: transport?.transportMileage,
    customerName: other?.customerName,
    remark: other?.remark,
    driverInfoDTO: transport,
    vehicleInfoDTO: { waybillAlias: detail.waybillAlias, ...transport, ...detail.vehicleInfoDTO },
    goodsInfoDTO: { ...detail.goodsInfoDTO, imageList: other?.imageList },
  }
}
