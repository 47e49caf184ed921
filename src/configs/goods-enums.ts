/** Names and codes of what is paid for goods sources, as the server spells them. */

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
