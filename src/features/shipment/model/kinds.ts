// What the form's codes mean.
import type { VehicleChoice } from '@/api/cargo/vehicles'
import type { PublishFormData, SettlementInfo } from '@/api/shipment/shipment-types'
import { CLASSIC, QUICK } from '@/configs/publish-templates'
import { CapacityType, EnquiryRange, EnquiryType, EntrustType, InvoiceType } from '@/configs/trade-codes'
import { isRailOrMultimodalTransportType } from '@/features/cargo/transport-types'

/** It is filled in on the classic home and in its full form. */
export const isClassic = (form: PublishFormData) => form.tmplType === CLASSIC
/** It is filled in on the simple home. */
export const isQuick = (form: PublishFormData) => form.tmplType === QUICK
export const isFindDriver = (form: PublishFormData) => form.publishMainBodyType === CapacityType.DRIVER
export const isFindCarrier = (form: PublishFormData) => form.publishMainBodyType === CapacityType.CARRIER
export const isSpecialInvoice = (form: PublishFormData) =>
  form.settlementInfo.invoiceType === InvoiceType.SPECIAL
export const isBargaining = (form: PublishFormData) => form.settlementInfo.enquiryType === EnquiryType.BARGAIN
export const isEntrusted = (form: PublishFormData) =>
  form.settlementInfo.entrustType === EntrustType.ENTRUSTED

export const hasRounding = ({ zeroRoundingMethod }: SettlementInfo) => Number(zeroRoundingMethod) > 0
export const hasLossDeduction = ({ lossDeductible }: SettlementInfo) =>
  Number(lossDeductible.deductibleType) > 0
export const hasFixedDeduction = ({ goodsFixDetCommand }: SettlementInfo) => goodsFixDetCommand.fixDetType > 0

/** With a special invoice, drivers are engaged through a network main body. */
export const needsMainBody = (form: PublishFormData) => isFindDriver(form) && isSpecialInvoice(form)

/** Without an invoice the classic forms don't ask how long the goods are on offer: until they are to be loaded. */
export const endsWithLoading = (form: PublishFormData) =>
  isClassic(form) && isFindDriver(form) && !isSpecialInvoice(form)

/** Only then is there anything to say about price and terms. */
export const hasPlacesAndGoods = ({ shippingInfo, goodsItemInfo }: PublishFormData) =>
  [shippingInfo.sendAddrDetail, shippingInfo.receiveAddrDetail, goodsItemInfo.goodsName].every(text =>
    text.trim(),
  )

/** Those who are designated bring their own, and a train needs none. */
export const isVehicleModelOptional = (form: PublishFormData) =>
  form.settlementInfo.enquiryRange === EnquiryRange.DESIGNATED ||
  (isFindCarrier(form) && isRailOrMultimodalTransportType(form.settlementInfo.transportType))

export const isUnrestrictedVehicleAllowed = (form: PublishFormData) =>
  needsMainBody(form) && !isEntrusted(form)

const isUnrestricted = ({ vehicleTypeCode, vehicleTypeName, vehicleLength }: VehicleChoice) =>
  !vehicleTypeCode ||
  vehicleTypeName === '不限车型' ||
  vehicleLength.some(length => !length || length === '不限车长')

export const hasUnrestrictedVehicle = (form: PublishFormData) =>
  form.vehicleTypeLength.includes('不限') || form.goodsVehicleRelList.some(isUnrestricted)
