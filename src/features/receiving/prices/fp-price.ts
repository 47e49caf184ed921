// A shipper who has handed the transport to another company pays a difference that only the platform can work out.
import { queryFpPrice, type FeeEntry, type UserWaybillDetail } from '@/api/receiving/waybill-info'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { InvoiceType, PriceDifferenceType } from '@/configs/trade-codes'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'

export const isFeeOf = (userType: 'B1' | 'B2') => (entry: FeeEntry) =>
  asText(entry.userType).toUpperCase() === userType

export const hasFeeIdentityB2 = (feeInfo?: FeeEntry[]) => Boolean(feeInfo?.some(isFeeOf('B2')))

interface FpPriceContext extends Pick<UserWaybillDetail, 'shipperCompanyId' | 'carrierCompanyId'> {
  invoiceType?: number | string
  loginCompanyId?: string
  feeInfo?: FeeEntry[]
}

export const usesFpPrice = ({
  shipperCompanyId: shipper,
  carrierCompanyId: carrier,
  ...more
}: FpPriceContext) =>
  isSameCode(more.invoiceType, InvoiceType.SPECIAL) &&
  isSameCode(shipper, more.loginCompanyId) &&
  asText(carrier) !== '' &&
  !isSameCode(shipper, carrier) &&
  Boolean(more.feeInfo?.some(isFeeOf('B1'))) &&
  !hasFeeIdentityB2(more.feeInfo)

/** The row that names the waybill; an only row may leave its name out. */
export function rowOfWaybill<Row extends { waybillId?: string }>(
  rows: Row[] | null | undefined,
  waybillId: string,
) {
  const unnamed = rows?.length === 1 && !asText(rows[0].waybillId) ? rows[0] : undefined
  return rows?.find(row => isSameCode(row.waybillId, waybillId)) ?? unnamed
}

/** Null where the platform has none, or doesn't answer. */
export async function fetchPriceWithDiff(price: number, waybillId: string) {
  const answer = await queryFpPrice({ price, waybillId }).catch((error: unknown) =>
    console.error('查询含差价金额失败', error),
  )
  return numberOf(rowOfWaybill(answer?.model, waybillId)?.fpPrice) ?? null
}

const ownOrAccounted =
  (field: 'unitPrice' | 'inctaxUnitPrice' | 'priceDifferenceType') => (waybill: Partial<WaybillDetail>) =>
    [waybill[field], waybill.accountInfoDTO?.[field]].find(asText)

export const getUnitPrice = ownOrAccounted('unitPrice')
export const getInctaxUnitPrice = ownOrAccounted('inctaxUnitPrice')

/** Whether the agreed price is the one that includes the difference. */
export const prefersPriceWithDiff = (waybill: Partial<WaybillDetail>) =>
  isSameCode(ownOrAccounted('priceDifferenceType')(waybill), PriceDifferenceType.INCLUSIVE)
