// The rows of the card "运单信息".
import { shownRows } from '@/components/card/info'
import { distanceText } from '@/features/places/route/stops'
import { deductionRows } from '@/features/pricing/terms/rows'
import { AS_SENT, yuan } from '@/utils/figures'
import { asText } from '@/utils/text'
import { TmsFlag } from '../../model/codes'
import { getAutoRoundTypeLabel, getSettlementWeightLabel } from '../../model/dictionaries'
import {
  isClctInvoiceWaybill,
  isHiddenFromDriver,
  isSpecialInvoiceWaybill,
  isTmsWaybill,
} from '../../model/kinds'
import { getTmsFlag } from '../../model/readers'
import type { Shown } from './payment'
import { arrivalText, rateText, vehicleText } from './words'

/**
 * `status` is looked up in the table below. `pdfKey` is missing while no invoice file has a PDF,
 * and then the invoice row cannot be opened.
 */
export interface DriverCostInvoice {
  status: string
  pdfKey?: string
}

/**
 * Looked up by the status as text. A status that is not listed, or an invoice that has not loaded,
 * gives undefined instead of a label.
 */
const DRIVER_COST_INVOICE_STATUSES: Partial<Record<string, string>> = {
  100: '未同步',
  120: '待审核',
  140: '同步失败',
  160: '审核通过',
  170: '审核失败',
  180: '缴费成功',
  190: '开票成功',
  1100: '开票失败',
}

/**
 * `invoice` takes the key of the PDF to open, so it is called only where there is one.
 */
interface Ways {
  invoice: (pdfKey: string) => unknown
  loss: () => unknown
}

/**
 * The first half of the card: times, parties, vehicle and distance. Each entry is a row, or a
 * falsy value where the row does not apply to this waybill or may not be seen.
 */
function transportRows(
  { waybill, isFieldVisible }: Shown,
  invoice: DriverCostInvoice | undefined,
  ways: Ways,
) {
  const { driverInfoDTO: driver, vehicleInfoDTO: vehicle } = waybill
  // The rate has a right of its own, apart from the company's name. It is only a suffix: where the
  // name is hidden or missing, the rate does not show either.
  const rate = isFieldVisible('taxRate') ? ` /${rateText(waybill.taxRate)}` : ''
  // Kept in a constant so that the check for a key still holds inside the `onOpen` callback, which
  // runs later.
  const pdfKey = invoice?.pdfKey
  // The arrival text loses its leading "预计送达 " because the label already says it. The row "司机成本票"
  // stays even without a key, but then has neither value nor link.
  return [
    { label: '接单时间', value: waybill.acceptTime },
    (isTmsWaybill(waybill) || isSpecialInvoiceWaybill(waybill)) && {
      label: '预计送达',
      value: arrivalText(waybill).replace('预计送达 ', ''),
    },
    isFieldVisible('networkMainBodyName') && {
      label: '网货主体',
      value: waybill.networkMainBodyName && waybill.networkMainBodyName + rate,
    },
    { label: '司机信息', value: `${driver?.driverName || '司机师傅'}/${asText(driver?.driverMobile)}` },
    isTmsWaybill(waybill) && { label: '运单司机可见', value: isHiddenFromDriver(waybill) ? '否' : '是' },
    { label: '司机成本票', ...(pdfKey && { value: '查看发票信息', onOpen: () => ways.invoice(pdfKey) }) },
    isClctInvoiceWaybill(waybill) && {
      label: '司机成本票状态',
      value: DRIVER_COST_INVOICE_STATUSES[asText(invoice?.status)],
    },
    { label: '车辆信息', value: `${vehicle?.plateNo || '-'} ${vehicleText(waybill)}` },
    { label: '里程信息', value: `${distanceText(waybill.transportMileage)}（发货时预估，仅供参考）` },
  ]
}

/**
 * The second half of the card: aliases, settlement terms, customer, organisation and remark.
 */
function termRows({ waybill }: Shown, ways: Ways) {
  const isInvoiced = isSpecialInvoiceWaybill(waybill)
  // The two aliases show for the ONLINE flag alone, whereas organisation and handler need just a
  // flag above 0.
  const isOnline = getTmsFlag(waybill) === TmsFlag.ONLINE
  // A frozen amount gets its row only above zero: a missing one turns into NaN, which fails the
  // comparison just as 0 does. Missing deduction details are passed on as an empty object.
  return [
    isOnline && { label: '货源别名', value: waybill.alias },
    isOnline && { label: '运单别名', value: waybill.vehicleInfoDTO?.waybillAlias },
    isInvoiced && { label: '结算重量指定', value: getSettlementWeightLabel(waybill.settWeightType) },
    isInvoiced && { label: '自动抹零', value: getAutoRoundTypeLabel(waybill.zeroRoundingMethod) },
    Number(waybill.freezeAmount) > 0 && { label: '预冻结金额', value: yuan(waybill.freezeAmount, AS_SENT) },
    { label: '客户名称', value: waybill.customerName },
    ...(isInvoiced ? deductionRows(waybill.deductibleRule, waybill.fixDetInfo ?? {}, ways.loss) : []),
    getTmsFlag(waybill) > 0 && { label: '所属组织', value: waybill.carrierBelongOrgName },
    getTmsFlag(waybill) > 0 && { label: '经办人', value: waybill.handlerName },
    { label: '备注', value: waybill.remark },
  ]
}

/**
 * Terms follow transport, so the remark closes the card.
 */
export const factRows = (shown: Shown, invoice: DriverCostInvoice | undefined, ways: Ways) =>
  shownRows([...transportRows(shown, invoice, ways), ...termRows(shown, ways)])
