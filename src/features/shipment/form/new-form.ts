import dayjs from 'dayjs'
import type { PublishFormData, PublishTemplateType, ReceiptLoc } from '@/api/shipment/shipment-types'
import { newAddress } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import type { Patch } from '@/utils/records'
import { BULK, TEMPLATES } from '../templates/templates'

export type FormPatch = Patch<PublishFormData>

export const createTraceGoodsId = () =>
  dayjs().format('YYYYMMDDHHmmss') + Math.random().toString(36).slice(2, 10)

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
  publishMainBodyType: '10',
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
    invoiceType: 10,
    networkMainBodyId: '',
    networkMainBodyName: '',
    networkMainBodySubjPlfFlagCode: '',
    taxRate: '',
    enquiryType: '20',
    unitPrice: '',
    priceDifferenceType: 10,
    enquiryRange: '10',
    plfDriverReceiveFlag: 20,
    entrustType: 10,
    freightPaymentMethod: '',
    settlementPeriod: '',
    settWeightType: 'A00104',
    zeroRoundingMethod: '0',
    lossDeductible: { deductibleType: '0', deductibleValue: '', goodsLostValue: '' },
    goodsFixDetCommand: {
      fixDetType: 0,
      fixDetAmt: '',
      fixDetRatio: '',
      fixDetReasonType: '',
      fixDetReasonRemark: '',
    },
    batchPaymentSwitch: '0',
    signPaymentSwitch: '1',
    advancePaymentFlag: '1',
    advancePayment: '',
    otherReceiptType: '11',
    receiptPaymentSwitch: '0',
    receiptAmount: '',
    receiptDeductFlag: 0,
    receiptDeductAmount: '',
    receiptMailDays: 7,
    transportType: '3',
    settMethod: '10',
    settUnit: '30',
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
})
