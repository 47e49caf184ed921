// The rows of "支付信息" and "运单信息" for a waybill that others carry for the company.
import type { WaybillDetail } from '@/api/waybills/waybills'
import { shownRows } from '@/components/card/info'
import { WaybillStatus } from '@/configs/trade-codes'
import { distanceText } from '@/features/places/route/stops'
import { deductionRows } from '@/features/pricing/terms/rows'
import { AS_SENT, kgToTonnes, yuan } from '@/utils/figures'
import { textOr } from '@/utils/text'
import { mayView, viewed } from '../../model/consigned'
import {
  getAutoRoundTypeLabel,
  getPackTypeLabel,
  getSettlementWeightLabel,
  getTempCtrlRangeLabel,
} from '../../model/dictionaries'
import { isSpecialInvoiceWaybill } from '../../model/kinds'
import { hasStatus } from '../../model/readers'
import { flowOf, POOL_ROWS, priceWayOf, type Shown, type Ways } from './payment'
import { rateText, vehicleText } from './words'

/**
 * The prices of an invoiced waybill as its consignor sees them. Unit price and freight appear only
 * where they may be viewed, and a guarantee charge of 0 still gets its row, since only undefined
 * hides it.
 */
export function consignedInvoicedRows(
  { waybill, unit }: Shown,
  guaranteeCharge: number | undefined,
  ways: Ways,
) {
  const pool = waybill.bmsPriceInfo
  // Relies on the order of `POOL_ROWS`: its first entry, the total payable, is split off so that
  // the rate can stand between it and the three amounts applied for or still open.
  const [total, ...applied] = POOL_ROWS.map(([label, field]) => ({
    label,
    value: yuan(pool?.[field], AS_SENT),
  }))
  // Without pool figures the total, the rate and the applied amounts are all left out, while the
  // driver's freight keeps its row. That row opens the settlement only once the waybill is signed.
  return shownRows([
    mayView(waybill, 'unitPrice') && {
      label: `单价/${textOr(unit)}`,
      value: yuan(waybill.unitPrice, AS_SENT),
      onOpen: priceWayOf(waybill, ways),
    },
    mayView(waybill, 'freightAmount') && {
      label: '预计运费(不含差价)',
      value: yuan(waybill.freightAmount, AS_SENT),
      onOpen: flowOf(waybill, ways),
    },
    {
      label: '应付司机运费',
      value: yuan(pool?.handleTotalAmount, AS_SENT),
      onOpen: hasStatus(waybill, WaybillStatus.SIGNED) ? ways.settlement : undefined,
    },
    ...(pool ? [total, { label: '差价率', value: rateText(waybill.taxRate) }, ...applied] : []),
    guaranteeCharge !== undefined && { label: '货物保障服务', value: yuan(guaranteeCharge, AS_SENT) },
  ])
}

/**
 * Joins name, temperature range, loaded weight, unloaded weight and packing with "/". Each part
 * passes through `textOr`, so an absent one keeps its place and the later ones do not shift.
 */
function goodsLine(waybill: WaybillDetail) {
  const goods = waybill.goodsInfoDTO ?? {}
  // `viewed` gets the field's name beside its value, so each of the first four parts is held to
  // its own right to be seen; the packing is not.
  return [
    viewed(waybill, 'goodsName', goods.goodsName),
    viewed(waybill, 'tempCtrlRangeType', getTempCtrlRangeLabel(goods.tempCtrlRangeType)),
    ...(['loadWeight', 'unloadWeight'] as const).map(field =>
      viewed(waybill, field, `${kgToTonnes(waybill[field]) ?? 0}吨`),
    ),
    getPackTypeLabel(goods.packType),
  ]
    .map(part => textOr(part))
    .join('/')
}

/** Several kinds of goods have a card of their own. */
export function consignedFactRows(waybill: WaybillDetail, hasSeveralGoods: boolean, openLoss: () => unknown) {
  // Either object may be absent, which is why the rows below reach into them with `?.`.
  const { driverInfoDTO: driver, vehicleInfoDTO: vehicle } = waybill
  // Decides on the rows for the freight company, the settlement weight, the rounding and the
  // deductions, which other waybills do not get.
  const isInvoiced = isSpecialInvoiceWaybill(waybill)
  // The remark is part of the text that `viewed` gets below, so it is withheld together with the
  // figure.
  const mileage = `${distanceText(waybill.transportMileage)}（发货时预估，仅供参考）`
  // Driver name and mobile are viewed separately, so one can show without the other. Two rows do
  // not follow their names: the waybill alias comes from the vehicle's info, and the customer name
  // is governed by the field "orgName".
  return shownRows([
    { label: '接单时间', value: viewed(waybill, 'acceptTime', waybill.acceptTime) },
    !hasSeveralGoods && { label: '货物信息', value: goodsLine(waybill) },
    isInvoiced && {
      label: '网货公司',
      value: `${textOr(waybill.networkMainBodyName)}/ ${rateText(waybill.taxRate)}`,
    },
    {
      label: '司机信息',
      value: `${viewed(waybill, 'driverName', driver?.driverName || '司机师傅')}/${viewed(waybill, 'driverMobile', textOr(driver?.driverMobile))}`,
    },
    {
      label: '车辆信息',
      value: `${viewed(waybill, 'plateNo', textOr(vehicle?.plateNo))} ${vehicleText(waybill)}`,
    },
    { label: '里程信息', value: viewed(waybill, 'transportMileage', mileage) },
    { label: '货源别名', value: viewed(waybill, 'alias', waybill.alias) },
    { label: '运单别名', value: viewed(waybill, 'waybillAlias', vehicle?.waybillAlias) },
    isInvoiced && { label: '结算重量指定', value: getSettlementWeightLabel(waybill.settWeightType) },
    isInvoiced && { label: '自动抹零', value: getAutoRoundTypeLabel(waybill.zeroRoundingMethod) },
    { label: '客户名称', value: viewed(waybill, 'orgName', waybill.customerName) },
    ...(isInvoiced ? deductionRows(waybill.deductibleRule, waybill.fixDetInfo ?? {}, openLoss) : []),
    { label: '备注', value: viewed(waybill, 'remark', waybill.remark) },
  ])
}
