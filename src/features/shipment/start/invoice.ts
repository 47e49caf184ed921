import type { LatestStatus } from '@/api/account/account-status'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { GoodsHall, InvoiceType } from '@/configs/trade-codes'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { getPlatformParamValue } from '@/features/platform/parameters'
import { loadRights, may } from '@/store/rights'
import { formatFigure } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import type { FormPatch } from '../form/new-form'
import { ShipmentRights } from '../rights'

const OFFLINE = '20'
const CARRIER_TAX_RATE = '001'

export const isSmallMediumShipperStatus = (status: LatestStatus | undefined) =>
  isSameCode(status?.companyType, CompanyType.SMALL_SHIPPER) &&
  isSameCode(status?.carryCooperatorType, CarryCooperatorType.SMALL_SHIPPER)

/** False, too, when it can't be told. */
const checkSmallMediumShipper = async () =>
  isSmallMediumShipperStatus(await useLatestStatusStore().queryLatestStatusInfo())

/** Small and medium shippers publish without invoice, and pay offline. */
export const smallShipperTerms = async (): Promise<FormPatch> =>
  (await checkSmallMediumShipper())
    ? { settlementInfo: { invoiceType: InvoiceType.NONE, freightPaymentMethod: OFFLINE } }
    : {}

/**
 * A special invoice for who may have one, and then the goods stay out of the hall. Whether the route has a main body
 * for it shows once there is a route.
 */
export async function defaultInvoice(): Promise<FormPatch> {
  const [isAllowed, isSmall] = await Promise.all([
    loadRights().then(
      rights => may(ShipmentRights.withInvoice, rights),
      () => false,
    ),
    checkSmallMediumShipper(),
  ])
  return isAllowed && !isSmall
    ? { settlementInfo: { invoiceType: InvoiceType.SPECIAL, plfDriverReceiveFlag: GoodsHall.HIDDEN } }
    : { settlementInfo: { invoiceType: InvoiceType.NONE } }
}

/** A rate that can't be had stays unknown: it is not 0. */
export async function carrierTaxRate(): Promise<FormPatch> {
  const rate = await getPlatformParamValue(CARRIER_TAX_RATE)
  return rate === null ? {} : { settlementInfo: { taxRate: formatFigure(rate, { missing: '0' }) } }
}
