// What the cards of plain facts say: header, driver, receipt, aliases, fuel and log.
import type { InboundReceipt } from '@/api/receiving/waybill-info'
import type { WaybillLogEntry } from '@/api/receiving/waybill-records'
import type { OilQuota, WaybillDetail } from '@/api/waybills/waybills'
import { shownRows, type Info } from '@/components/card/info'
import type { Tag } from '@/components/card/TagRow.vue'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { ReceiptConfirmStatus } from '@/features/receiving/model/codes'
import { lacksOilQuota } from '@/features/waybills/freight/oil'
import { getCarTypeLabel, getWaybillStatusLabel } from '@/features/waybills/model/dictionaries'
import { isFromAssignedSource, isFullProcessWaybill } from '@/features/waybills/model/kinds'
import * as labels from '@/features/waybills/model/labels'
import { mmToMetres, yuan } from '@/utils/figures'
import { maskMobile } from '@/utils/display/masking'
import { asText, joined, textOr } from '@/utils/text'
import { MISSING } from './missing'

/**
 * Only the codes 10 and 20 get a label; any other code, or none, gives false.
 */
const named = (code: unknown, labelOf: (code: unknown) => string) =>
  ['10', '20'].includes(asText(code)) && labelOf(code)

/**
 * Tags that don't apply keep their place in the list with false or an empty text, so whoever shows
 * the list has to pass over them.
 */
export const headerTags = (waybill: WaybillDetail): Tag[] => [
  { text: named(waybill.invoiceType, labels.getInvoiceTypeLabel) },
  { text: named(waybill.entrustType, labels.getEntrustTypeLabel) },
  { text: named(waybill.enquiryType, labels.getEnquiryTypeLabel), tone: enquiryTone(waybill.enquiryType) },
  { text: getWaybillStatusLabel(waybill.waybillStatus) },
  { text: asText(waybill.goodsSourceService) && (isFromAssignedSource(waybill) ? '指定' : '公开') },
  { text: '线上运单' },
  { text: isFullProcessWaybill(waybill) && '全流程' },
]

/**
 * The link to the goods source is offered only when there is an id to open.
 */
export const headerRows = (waybill: WaybillDetail, openSource: () => unknown): Info[] =>
  shownRows(
    [
      { label: '运单创建时间', value: waybill.createTime },
      { label: '所属组织', value: waybill.carrierBelongOrgName },
      { label: '经办人', value: waybill.handlerName },
      {
        label: '货源编号',
        value: waybill.goodsId,
        link: waybill.goodsId ? { text: '查看货源', onOpen: openSource } : undefined,
      },
    ],
    MISSING,
  )

/**
 * The same fact can come from the transport or from the vehicle, and the transport's own record
 * goes first wherever both have it. The number is masked in the summary alone; `driverMobile`
 * carries it in full, so it shouldn't be displayed as it is.
 */
export function toDriverCard(waybill: WaybillDetail) {
  const { driverInfoDTO: driver, transportInfoDTO: transport, vehicleInfoDTO: vehicle } = waybill
  const metres = mmToMetres(vehicle?.vehicleLength)
  // A missing length is falsy and is handed on as such, so no bare unit is made for it. If nothing
  // at all is known, the summary falls back to the common text for missing values.
  const summary = joined(
    ' | ',
    joined(' ', driver?.driverName, maskMobile(asText(driver?.driverMobile))),
    metres && `${metres}米`,
    getCarTypeLabel(vehicle?.vehicleType),
  )
  // The plate number skips empty texts and takes the first that has content. The colour and the
  // trailer give way only to null or undefined, so an empty text from the transport stands.
  return {
    driverId: asText(driver?.driverId),
    driverMobile: asText(driver?.driverMobile),
    plateNo: [transport?.plateNo, vehicle?.plateNo, vehicle?.carCode].map(asText).find(Boolean),
    plateColor: transport?.plateColor ?? vehicle?.plateColor,
    // An empty text says that this transport had no trailer.
    trailerPlateNo: asText(transport?.trailerPlateNo ?? vehicle?.trailerPlateNo ?? vehicle?.trailerCarCode),
    summary: textOr(summary, MISSING),
  }
}

/**
 * Partial, because the platform may send a status that has no entry here.
 */
const RECEIPT_TAGS: Partial<Record<string, Tag>> = {
  [ReceiptConfirmStatus.PENDING]: { text: '待确认', tone: 'brand' },
  [ReceiptConfirmStatus.CONFIRMING]: { text: '确认中', tone: 'brand' },
  [ReceiptConfirmStatus.CONFIRMED]: { text: '已确认' },
  [ReceiptConfirmStatus.NOT_REQUIRED]: { text: '无回单付无需确认' },
}

/**
 * A status without an entry is shown by its bare code, and a missing one gives an empty text.
 */
export const receiptTag = ({ receiptCfmStatus }: InboundReceipt): Tag =>
  RECEIPT_TAGS[asText(receiptCfmStatus)] ?? { text: asText(receiptCfmStatus) }

export const receiptRows = (receipt: InboundReceipt): Info[] =>
  shownRows(
    [
      { label: '回单编号', value: receipt.receiptNo },
      { label: '操作人', value: receipt.operator },
      { label: '确认时间', value: receipt.confirmTime },
      { label: '备注', value: receipt.remark },
    ],
    MISSING,
  )

/**
 * Unlike the receipt's rows, these don't pass through `shownRows`, so a row without a value is
 * still in the list. An empty waybill alias gives way to the vehicle's.
 */
export const aliasRows = (waybill: WaybillDetail): Info[] => [
  { label: '货源别名', value: waybill.alias },
  { label: '运单别名', value: waybill.waybillAlias || waybill.vehicleInfoDTO?.waybillAlias },
  { label: '运单备注', value: waybill.remark },
]

/**
 * `oil` may be missing, and the list keeps its five rows all the same.
 */
export function otherRows(waybill: WaybillDetail, oil?: OilQuota): Info[] {
  // An empty name counts as missing here, so the account's entry takes over.
  const mainBody = waybill.networkMainBodyName || waybill.accountInfoDTO?.networkMainBodyName
  // A waybill without an oil quota gets a dash, which sets it apart from one whose quota is an
  // actual amount.
  return [
    { label: '运单派油额度', value: lacksOilQuota(oil) ? '-' : yuan(oil?.oilQuota) },
    { label: '可用油气额度', value: yuan(oil?.availableOilQuota) },
    { label: '使用油气额度', value: yuan(oil?.usedOilQuota) },
    { label: '油气优惠', value: yuan(oil?.oilDiscountAmt) },
    { label: '网货主体', value: mainBody },
  ]
}

/**
 * The terminal's readable name is up to the caller; without one, or with an empty one, the entry's
 * platform code is shown.
 */
export const logRows = (entry: WaybillLogEntry, terminal?: string): Info[] =>
  shownRows(
    [
      { label: '操作人', value: entry.userName },
      { label: '操作时间', value: entry.operateTime },
      { label: '操作终端', value: terminal || entry.platCode },
    ],
    MISSING,
  )
