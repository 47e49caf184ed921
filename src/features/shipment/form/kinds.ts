// What the form's codes mean.
import type { VehicleChoice } from '@/api/cargo/vehicles'
import type { CapacityType, PublishFormData } from '@/api/shipment/shipment-types'
import { isRailOrMultimodalTransportType } from '@/features/cargo/transport-types'

export const CAPACITY_NAMES: Record<CapacityType, string> = { '10': '找司机', '20': '找承运商' }

export const isFindDriver = (form: PublishFormData) => form.publishMainBodyType === '10'
export const isFindCarrier = (form: PublishFormData) => form.publishMainBodyType === '20'
export const isSpecialInvoice = (form: PublishFormData) => form.settlementInfo.invoiceType === 20
export const isBargaining = (form: PublishFormData) => form.settlementInfo.enquiryType === '10'
export const isEntrusted = (form: PublishFormData) => form.settlementInfo.entrustType === 20

/** With a special invoice, drivers are engaged through a network main body. */
export const needsMainBody = (form: PublishFormData) => isFindDriver(form) && isSpecialInvoice(form)

/** Only then is there anything to say about price and terms. */
export const hasPlacesAndGoods = ({ shippingInfo, goodsItemInfo }: PublishFormData) =>
  [shippingInfo.sendAddrDetail, shippingInfo.receiveAddrDetail, goodsItemInfo.goodsName].every(text =>
    text.trim(),
  )

/** Those who are designated bring their own, and a train needs none. */
export const isVehicleModelOptional = (form: PublishFormData) =>
  form.settlementInfo.enquiryRange === '20' ||
  (isFindCarrier(form) && isRailOrMultimodalTransportType(form.settlementInfo.transportType))

export const isUnrestrictedVehicleAllowed = (form: PublishFormData) =>
  needsMainBody(form) && !isEntrusted(form)

const isUnrestricted = ({ vehicleTypeCode, vehicleTypeName, vehicleLength }: VehicleChoice) =>
  !vehicleTypeCode ||
  vehicleTypeName === '不限车型' ||
  vehicleLength.some(length => !length || length === '不限车长')

export const hasUnrestrictedVehicle = (form: PublishFormData) =>
  form.vehicleTypeLength.includes('不限') || form.goodsVehicleRelList.some(isUnrestricted)
