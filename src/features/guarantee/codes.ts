import { PricingUnit } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'

export const GuaranteeType = { FIXED_QUOTA: '10', CUSTOMER_VALUE: '20' } as const
export const GuaranteeBuyerType = { SHIPPER: '10', DRIVER: '20' } as const

/** What a shipper buys unless the value leads elsewhere. */
export const INSURER_A_PRODUCT_ID = '1638719376665546752'
export const INSURER_B_PRODUCT_ID = '1638719376665546755'
export const DRIVER_GUARANTEE_PRODUCT_ID = '1600000000000000001'

/** A guarantee is priced by the vehicle, whatever the goods are priced by. */
export const PER_VEHICLE_UNIT = PricingUnit.VEHICLE

export const isInsurerBProduct = (productId: unknown) => isSameCode(productId, INSURER_B_PRODUCT_ID)

const SPECIAL_CHANNEL = 2

/** The first that is given counts. */
export const isSpecialInsurerChannel = (...channels: unknown[]) =>
  isSameCode(channels.find(Boolean), SPECIAL_CHANNEL)
