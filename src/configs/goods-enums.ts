/** Names and codes of goods sources and of what is paid for them, as the server spells them. */

export const GoodsStatus = {
  PENDING_PUBLISH: '10',
  PENDING_AUDIT: '20',
  PUBLISHING: '30',
  AUDIT_FAILED: '40',
  COMPLETED: '50',
  PARTIAL_COMPLETED: '60',
  EXPIRED: '70',
  CANCELLED: '80',
  DELETED: '90',
  PENDING_EFFECTIVE: '100',
} as const
export type GoodsStatus = (typeof GoodsStatus)[keyof typeof GoodsStatus]

/** Whom the goods are meant for, where a fee is asked for. */
export const FeeBizType = { COMPANY_GOODS: 20, DRIVER_GOODS: 30 } as const
export type FeeBizType = (typeof FeeBizType)[keyof typeof FeeBizType]

export const BenefitType = {
  DEPUTE_FEE_DRIVER: 10,
  DEPUTE_FEE_COMPANY: 20,
  INFO_FEE: 30,
  TRACK_LOCATION: 40,
  PRIVACY_CALL: 50,
} as const
export type BenefitType = (typeof BenefitType)[keyof typeof BenefitType]
