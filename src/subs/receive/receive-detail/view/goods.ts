/*
 * Builds the rows on the goods, their weight and their price. `goodsRows` splits on whether the
 * waybill has a special invoice: if so, it adds the settlement basis and weight and takes four
 * price rows from `invoicedPriceRows`; if not, it shows one unit price with a link to the price
 * changes. The prices with the difference are handed in by the caller, and `storedPricesWithDiff`
 * reads the ones kept on the waybill.
 */
import type { WaybillDetail } from '@/api/waybills/waybills'
import { shownRows, type Info } from '@/components/card/info'
import { getInctaxUnitPrice, getUnitPrice, prefersPriceWithDiff } from '@/features/receiving/prices/fp-price'
import { getPackTypeLabel, getSettlementWeightLabel } from '@/features/waybills/model/dictionaries'
import { isSpecialInvoiceWaybill } from '@/features/waybills/model/kinds'
import { formatFigure, kgToTonnes, yuan } from '@/utils/figures'
import { asText, joined } from '@/utils/text'
import { MISSING } from './missing'

/** The two prices with the difference. One that isn't known is missing. */
export type PricesWithDiff = Partial<Record<'unitPrice' | 'freight', number | null>>

export const storedPricesWithDiff = (waybill: WaybillDetail): PricesWithDiff => ({
  unitPrice: getInctaxUnitPrice(waybill),
  freight: waybill.inctaxFreightAmount,
})

function invoicedPriceRows(waybill: WaybillDetail, unit: string, withDiff: PricesWithDiff) {
  // An unknown price reads '-', not the '--' of the other rows. `per` is left out for the
  // freights, which are whole amounts in 元.
  const price = (label: string, amount: unknown, per?: string): Info => ({
    label,
    value: yuan(amount, { unit: joined('/', '元', per), missing: '-' }),
    isStrong: true,
  })
  const unitPrices = [
    price('运费单价(不含差价)', getUnitPrice(waybill), unit),
    price('运费单价(含差价)', withDiff.unitPrice, unit),
  ]
  // `reverse` changes the array in place, which does no harm as `unitPrices` is built anew on each
  // call.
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
  // `??` falls back to the quantity only for null or undefined, so a settlement weight of 0
  // stands. The loss price below follows the same rule, with the deduction rule's value first.
  const tonnes = kgToTonnes(waybill.settlementWeight ?? waybill.settlementQuantity)
  const lossPrice = waybill.deductibleRule?.goodsLostValue ?? waybill.goodsLostValue
  const perUnit = { unit: joined('/', '元', unit) }
  // Conditions yield `false` in place of a row, and `shownRows` leaves such entries out.
  return shownRows(
    [
      { label: '货物信息', value: goodsName },
      { label: '包装方式', value: getPackTypeLabel(asText(packType) || waybill.goodsPackageId) },
      isSpecial && { label: '结算依据', value: getSettlementWeightLabel(waybill.settWeightType) },
      isSpecial && {
        label: '结算重量',
        value: formatFigure(tonnes, { unit: '吨' }),
      },
      { label: '货损单价', value: formatFigure(lossPrice, { unit: '元/吨' }) },
      ...(isSpecial ? invoicedPriceRows(waybill, unit, withDiff) : []),
      !isSpecial && {
        label: '运费单价',
        value: yuan(getUnitPrice(waybill), perUnit),
        isStrong: true,
        link: { text: '修改记录', onOpen: openPriceChanges },
      },
    ],
    MISSING,
  )
}
