/*
 * Tells whether a route is complete enough to work with, and fetches its mileage from the
 * platform.
 */
import { getDisAndTime } from '@/api/places/addresses'
import type { PublishFormData, ShippingInfo } from '@/api/shipment/shipment-types'
import { InvoiceType } from '@/configs/trade-codes'

/** Enough to look for main bodies. */
export const hasCompleteRoute = (info: ShippingInfo) =>
  [info.sendAddrProvince, info.receiveAddrProvince, info.sendAddrDetail, info.receiveAddrDetail].every(text =>
    text.trim(),
  )

/**
 * One blank coordinate is enough for a place to count as missing: without sendLat the message
 * names 装货地.
 */
export function checkAddressCoordinates({ sendLnt, sendLat, receiveLnt, receiveLat }: ShippingInfo) {
  const missingLabels = Object.entries({ 装货地: [sendLnt, sendLat], 卸货地: [receiveLnt, receiveLat] })
    .filter(([, point]) => !point.every(degrees => degrees.trim()))
    .map(([label]) => label)
  const ok = !missingLabels.length
  return { ok, toastMessage: ok ? '' : `${missingLabels.join('、')}缺失，请重新选择地址` }
}

/** The platform measures in another way for goods with an invoice. */
export const mileageQuery = ({ shippingInfo, settlementInfo }: PublishFormData) =>
  ({
    startLng: Number(shippingInfo.sendLnt),
    startLat: Number(shippingInfo.sendLat),
    endLng: Number(shippingInfo.receiveLnt),
    endLat: Number(shippingInfo.receiveLat),
    type: settlementInfo.invoiceType === InvoiceType.NONE ? 20 : 10,
  }) as const

/** In metres. Rejects when it can't be had. */
export async function fetchTransportMileage(query: ReturnType<typeof mileageQuery>) {
  // A blank coordinate has become 0 through Number, so this catches it before the platform is
  // asked.
  if (!Object.values(query).every(Boolean)) throw new Error('经纬度参数不完整')
  // A missing model or mileage becomes NaN instead of 0, which would pass as a distance.
  const metres = Number((await getDisAndTime(query)).model?.transportMileage ?? NaN)
  // Written as a negation because NaN fails each comparison; `metres < 0` would let it through.
  if (!(metres >= 0)) throw new Error('接口返回数据格式异常')
  return String(metres)
}
