/*
 * Builds the blank publish form from which the other form code starts. `normalizePublishForm`
 * walks it as a pattern, so a field that is left out here is no longer filled in for stored forms,
 * and `formForTemplate` spreads it beneath what it keeps of an old form. The template decides just
 * the template code and the pricing unit; the other defaults are the same for each. A call makes a
 * new object with its own inner records and its own trace id, so changing one form leaves the next
 * one blank.
 */
import dayjs from 'dayjs'
import type { PublishFormData, PublishTemplateType, ReceiptLoc } from '@/api/shipment/shipment-types'
import { BULK } from '@/configs/publish-templates'
import {
  Advance,
  CapacityType,
  EnquiryRange,
  EnquiryType,
  EntrustType,
  FixDeductType,
  GoodsHall,
  InvoiceType,
  LossDeductType,
  PriceDifferenceType,
  PricingUnit,
  ReceiptType,
  Switch,
  TransportType,
} from '@/configs/trade-codes'
import { newAddress } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import type { Patch } from '@/utils/records'
import { TEMPLATES } from '../model/templates'

/**
 * Inner records may be given in part, as the quick form does with a `goodsItemInfo` that holds
 * nothing but `pricingUnit`.
 */
export type FormPatch = Patch<PublishFormData>

/**
 * Local time to the second makes 14 digits, and up to 8 base-36 characters follow; `slice(2, 10)`
 * cuts off the leading "0.". The length varies, since a short fraction gives few characters: 0.5
 * becomes "0.i" and adds just "i". Two ids made in the same second differ by chance alone.
 */
export const createTraceGoodsId = () =>
  dayjs().format('YYYYMMDDHHmmss') + Math.random().toString(36).slice(2, 10)

/**
 * The spelled address comes first, so the empty strings listed below it win wherever both have a
 * key. The default form spreads this in turn after the loading and unloading addresses.
 */
export const createEmptyReceiptLoc = (): ReceiptLoc => ({
  ...spellAddress('receipt', newAddress()),
  receiptLocAddrId: '',
  receiptLocTownStreetName: '',
  receiptAddrStreet: '',
  receiptLocConerName: '',
  receiptLocConerPhone: '',
})

/** A field's value here also says which type a stored form's value is given: see `normalizePublishForm`. */
export const createDefaultPublishForm = (tmplType: PublishTemplateType = BULK): PublishFormData => ({
  tmplType,
  publishMainBodyType: CapacityType.DRIVER,
  traceGoodsId: createTraceGoodsId(),
  orderSn: '',

  alias: '',
  customGoodsNo: '',
  orgId: '',
  orgShortName: '',

  shippingInfo: {
    ...spellAddress('load', newAddress()),
    ...spellAddress('unload', newAddress()),
    ...createEmptyReceiptLoc(),
    sendLocInstId: '',
    sendLocInstName: '',
    recvLocInstId: '',
    recvLocInstName: '',
    lineId: '',
    saveSendAddressStatus: '20',
    saveReceiveAddressStatus: '20',
    loadStime: '',
    loadEtime: '',
    unloadStime: '',
    unloadEtime: '',
    transportMileage: '',
    goodsValidEtime: '',
    resvPublishTime: '',
  },

  goodsItemInfo: {
    goodsName: '',
    goodsNameId: '',
    goodsNameAuditStatus: '',
    goodsType: '',
    packType: '',
    pricingUnit: TEMPLATES[tmplType].pricingUnit,
    pricingTotalQuantity: 0,
    goodsTotalWeight: 0,
    tempCtrlRangeType: 0,
    goodsRemark: '',
    goodsAttachments: [],
  },
  vehicleTypeLength: '',
  goodsVehicleRelList: [],

  settlementInfo: {
    invoiceType: InvoiceType.NONE,
    networkMainBodyId: '',
    networkMainBodyName: '',
    networkMainBodySubjPlfFlagCode: '',
    taxRate: '',
    enquiryType: EnquiryType.FIXED,
    unitPrice: '',
    priceUnit: '',
    priceDifferenceType: PriceDifferenceType.EXCLUSIVE,
    enquiryRange: EnquiryRange.PUBLIC,
    plfDriverReceiveFlag: GoodsHall.HIDDEN,
    entrustType: EntrustType.OWN,
    freightPaymentMethod: '',
    settlementPeriod: '',
    settWeightType: 'A00104',
    zeroRoundingMethod: '0',
    lossDeductible: { deductibleType: LossDeductType.NONE, deductibleValue: '', goodsLostValue: '' },
    goodsFixDetCommand: {
      fixDetType: FixDeductType.NONE,
      fixDetAmt: '',
      fixDetRatio: '',
      fixDetReasonType: '',
      fixDetReasonRemark: '',
    },
    batchPaymentSwitch: Switch.OFF,
    signPaymentSwitch: Switch.ON,
    advancePaymentFlag: Advance.NONE,
    advancePayment: '',
    otherReceiptType: ReceiptType.NONE,
    receiptPaymentSwitch: Switch.OFF,
    receiptAmount: '',
    receiptDeductFlag: 0,
    receiptDeductAmount: '',
    receiptMailDays: 7,
    transportType: TransportType.ROAD,
    settMethod: '10',
    settUnit: PricingUnit.VEHICLE,
    quoteEtime: '',
  },

  assignSupplierList: [],
  assignCarrierList: [],
  identifyCode: '',
  identifyCodeName: '',

  customerId: '',
  customerName: '',
  handlerId: '',
  handlerName: '',
  rptnoPhone: '',
  goodsSourceRemark: '',
  tagList: [],
  receiptAddressLabel: '',
})
