import type {
  CarrierGoodsPayload,
  DriverGoodsPayload,
  PageOperateType,
  ShipmentPayload,
} from '@/api/shipment/shipment-payload'
import type { CarrierRequirement, PublishFormData, ShippingInfo } from '@/api/shipment/shipment-types'
import { GoodsHall, Switch, TrackService } from '@/configs/trade-codes'
import { formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { deepCopy, omit } from '@/utils/records'
import { isDesignated } from '../dispatch/reach'
import { entrustAmountOf } from '../form/freight-estimate'
import { isClassic, isEntrusted, isFindCarrier, isSpecialInvoice, needsMainBody } from '../model/kinds'
import { dropTerms } from '../terms/table'

/** All that is sent beside the form. */
export interface Sending {
  pageOperateType: PageOperateType
  /** The user goes on in spite of the platform's warning. */
  continueSign?: boolean
  sender: { userBaseId?: string; userName?: string; companyType?: string }
}

const NO_BUSINESS_HOURS = { loadStartTime: '', loadEndTime: '', unloadStartTime: '', unloadEndTime: '' }
const NO_MAIN_BODY = { networkMainBodyId: '', networkMainBodyName: '', taxRate: '' }

function placesToSend(form: PublishFormData): ShippingInfo {
  const info = form.shippingInfo
  const sendAddrId = info.sendAddrId.trim()
  const receiveAddrId = info.receiveAddrId.trim()
  // A line whose end was changed is that line no more.
  const lineId = sendAddrId && receiveAddrId ? info.lineId.trim() : ''
  return { ...info, ...(!isClassic(form) && NO_BUSINESS_HOURS), sendAddrId, receiveAddrId, lineId }
}

function forEverybody(form: PublishFormData, { pageOperateType, continueSign, sender }: Sending) {
  const unitPrice = numberOf(form.settlementInfo.unitPrice)
  // The classic forms have no row for it: it is whoever sends them.
  const handler = isClassic(form) ? undefined : form
  return {
    ...form,
    tmplType: form.tmplType || undefined,
    pageOperateType,
    releaseType: form.goodsParentId && form.isFromCarrierOrder ? 3 : 1,
    ...(continueSign && { continueSign: 1 as const }),
    handlerId: handler?.handlerId || sender.userBaseId || '',
    handlerName: handler?.handlerName || sender.userName || '',
    shippingInfo: placesToSend(form),
    settlementInfo: {
      ...omit(form.settlementInfo, 'networkMainBodySubjPlfFlagCode', 'priceUnit'),
      // The quantity may have changed since the fee was worked out.
      ...(isEntrusted(form) && { entrustAmount: entrustAmountOf(form) }),
      unitPrice: unitPrice || null,
      customerId: form.customerId,
      customerName: form.customerName,
    },
  } as const
}

function forDrivers(form: PublishFormData, sending: Sending): DriverGoodsPayload {
  const { shippingInfo, settlementInfo, ...rest } = forEverybody(form, sending)
  return {
    ...rest,
    sourceEntryType: form.orderSn.trim() ? 70 : 30,
    entpType: sending.sender.companyType ?? '',
    shippingInfo: { ...shippingInfo, resvPublishTime: formatDate(shippingInfo.resvPublishTime) },
    settlementInfo: {
      ...settlementInfo,
      // What is meant for designated drivers stays out of the goods hall.
      ...(isDesignated(form) && { plfDriverReceiveFlag: `${GoodsHall.HIDDEN}` as const }),
      ...(!isSpecialInvoice(form) && NO_MAIN_BODY),
    },
  }
}

const requirementToSend = (asked: CarrierRequirement = {}): CarrierGoodsPayload['transportRequire'] => ({
  carrierRegCapital: numberOf(asked.registeredCapitalReq),
  demandTransportDays: numberOf(asked.transportTimeReq),
  performanceBond: numberOf(asked.performanceBond),
  vehicleQualDesc: asked.vehicleQualification || undefined,
  needTrackService: asked.trackService === Switch.ON ? TrackService.NEEDED : TrackService.NONE,
})

function forCarriers(form: PublishFormData, sending: Sending): CarrierGoodsPayload {
  const { shippingInfo, settlementInfo, ...rest } = forEverybody(form, sending)
  return {
    ...omit(rest, 'rptnoPhone'),
    sourceEntryType: 40,
    shippingInfo: {
      ...omit(shippingInfo, 'loadStime', 'loadEtime', 'unloadStime', 'unloadEtime'),
      // It may have been chosen while drivers were looked for, and no longer shows.
      resvPublishTime: '',
    },
    settlementInfo: {
      ...settlementInfo,
      taxRate: numberOf(settlementInfo.taxRate) ?? '',
      entrustUnitPrice: settlementInfo.entrustAmount,
      quoteEtime: formatDate(settlementInfo.quoteEtime),
      settMethod: settlementInfo.settMethod || '10',
      // The form's own doesn't follow the goods when they are counted by another.
      settUnit: form.goodsItemInfo.pricingUnit,
    },
    transportRequire: requirementToSend(form.carrierRequirement),
    assignSupplierList: form.assignCarrierList.map(carrier => ({
      companyId: carrier.companyId,
      companyName: carrier.companyName,
      companyCode: carrier.socialCreditCode,
      carrierRegCapital: carrier.registeredCapital,
    })),
  }
}

/** What the platform is sent. It shares nothing with the form. */
export function buildPublishSubmitParams(filledIn: PublishFormData, sending: Sending): ShipmentPayload {
  const form = deepCopy(filledIn)
  if (!needsMainBody(form)) dropTerms(form)
  return deepCopy(isFindCarrier(form) ? forCarriers(form, sending) : forDrivers(form, sending))
}
