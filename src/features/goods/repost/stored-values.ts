// The platform tells of an earlier goods source in several records, each of which may hold a value or not.
import type { RepostedGoods } from '@/api/goods/goods-repost'
import type { FixedDeduction, SettlementInfo } from '@/api/shipment/shipment-types'
import { Switch, FixDeductType, ReceiptType } from '@/configs/trade-codes'
import { asText } from '@/utils/text'

type VehicleRow = NonNullable<RepostedGoods['mtGoodsVehicleRelList']>[number]

/**
 * The order of the records is their rank. Values are compared as text, so '' is skipped but '0'
 * counts; with no value at all the result is ''.
 */
export const firstText = <Key extends string>(
  records: (Partial<Record<Key, unknown>> | undefined)[],
  key: Key,
) => records.map(record => asText(record?.[key])).find(Boolean) ?? ''

/**
 * When this is '', asResubmission keeps the form's own trace id.
 */
export const traceOf = (stored: RepostedGoods) =>
  firstText([stored.goodsSourceExt, stored.goodsSource, stored], 'traceGoodsId')

/**
 * Each field is searched by itself, so type and amount may come from different records. A type
 * that is 0 or no number becomes NONE.
 */
export function mergeRepostFixDeduct({ goodsSourceExt, settlementInfo }: RepostedGoods): FixedDeduction {
  const records = [goodsSourceExt, settlementInfo, settlementInfo?.goodsFixDetCommand]
  return {
    fixDetType: (Number(firstText(records, 'fixDetType')) ||
      FixDeductType.NONE) as FixedDeduction['fixDetType'],
    fixDetAmt: firstText(records, 'fixDetAmt'),
    fixDetRatio: firstText(records, 'fixDetRatio'),
    fixDetReasonType: firstText(records, 'fixDetReasonType'),
    fixDetReasonRemark: firstText(records, 'fixDetReasonRemark'),
  }
}

type ReceiptPayment = Pick<SettlementInfo, 'receiptPaymentSwitch' | 'otherReceiptType' | 'receiptAmount'>

export function mergeRepostReceiptPayment({ goodsSourceExt, settlementInfo, goodsSource }: RepostedGoods) {
  const records: (Partial<Record<keyof ReceiptPayment, unknown>> | undefined)[] = [
    goodsSourceExt,
    settlementInfo,
    goodsSource,
  ]
  // Only the switch and the type get a default; an amount found nowhere stays ''.
  return {
    receiptPaymentSwitch: firstText(records, 'receiptPaymentSwitch') || Switch.OFF,
    otherReceiptType: firstText(records, 'otherReceiptType') || ReceiptType.NONE,
    receiptAmount: firstText(records, 'receiptAmount'),
  } as ReceiptPayment
}

/** From one row for each length to one for each type of vehicle. */
export function groupVehicleTypeRelations(rows: VehicleRow[]) {
  // A Set keeps the order of first appearance, so types come out as they were first met.
  return [...new Set(rows.map(row => row.vehicleTypeCode))].map(code => {
    const ofType = rows.filter(row => row.vehicleTypeCode === code)
    // Other fields are those of the type's first row. Lengths 4.2, 4.2 and 6.8 give ['4.2',
    // '6.8']; an empty length adds nothing, as flatMap flattens [] away.
    return { ...ofType[0], vehicleLengthList: [...new Set(ofType.flatMap(row => row.vehicleLength || []))] }
  })
}
