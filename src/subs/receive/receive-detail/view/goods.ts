import type { WaybillDetail } from '@/api/waybills/waybills'
import { shownRows, type Info } from '@/components/card/info'
import { getInctaxUnitPrice, getUnitPrice, prefersPriceWithDiff } from '@/features/receiving/prices/fp-price'
import { getPackTypeLabel, getSettlementWeightLabel } from '@/features/waybills/model/dictionaries'
import { isSpecialInvoiceWaybill } from '@/features/waybills/model/kinds'
import { asText } from '@/utils/text'
import { UnitConverter } from '@/utils/units'
import { joined, MISSING, readNumber, shown, yuan } from './words'

/** The two prices with the difference. One that isn't known is missing. */
export type PricesWithDiff = Partial<Record<'unitPrice' | 'freight', number | null>>

export const storedPricesWithDiff = (waybill: WaybillDetail): PricesWithDiff => ({
  unitPrice: getInctaxUnitPrice(waybill),
  freight: waybill.inctaxFreightAmount,
})

function invoicedPriceRows(waybill: WaybillDetail, unit: string, withDiff: PricesWithDiff) {
  const price = (label: string, amount: unknown, per?: string): Info => ({
    label,
    value: yuan(readNumber(amount), '-', per),
    isStrong: true,
  })
  const unitPrices = [
    price('运费单价(不含差价)', getUnitPrice(waybill), unit),
    price('运费单价(含差价)', withDiff.unitPrice, unit),
  ]
  return [
    ...(prefersPriceWithDiff(waybill) ? unitPrices.reverse() : unitPrices),
    price('预计运费(含差价)', withDiff.freight),
    price('预计运费(不含差价)', waybill.freightAmount),
  ]
}

/** `unit` is the pricing unit's name. */
export function goodsRows(
  waybill: WaybillDetail,
  unit: string,
  withDiff: PricesWithDiff,
  openPriceChanges: () => unknown,
) {
  const isSpecial = isSpecialInvoiceWaybill(waybill)
  const { goodsName, packType } = waybill.goodsInfoDTO ?? {}
  const kilograms = readNumber(waybill.settlementWeight ?? waybill.settlementQuantity)
  const lossPrice = readNumber(waybill.deductibleRule?.goodsLostValue ?? waybill.goodsLostValue)
  return shownRows([
    { label: '货物信息', value: shown(goodsName) },
    { label: '包装方式', value: shown(getPackTypeLabel(asText(packType) || waybill.goodsPackageId)) },
    isSpecial && { label: '结算依据', value: shown(getSettlementWeightLabel(waybill.settWeightType)) },
    isSpecial && {
      label: '结算重量',
      value: kilograms ? `${UnitConverter.weightForDisplay(kilograms.toNumber())}吨` : MISSING,
    },
    { label: '货损单价', value: lossPrice ? joined('/', `${lossPrice}元`, unit) : MISSING },
    ...(isSpecial ? invoicedPriceRows(waybill, unit, withDiff) : []),
    !isSpecial && {
      label: '运费单价',
      value: yuan(readNumber(getUnitPrice(waybill)), MISSING, unit),
      isStrong: true,
      link: { text: '修改记录', onOpen: openPriceChanges },
    },
  ])
}
