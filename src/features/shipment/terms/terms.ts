// The terms that take something off a freight, as they are edited: on a copy, until the user confirms.
import type { PublishFormData, ReceiptLoc, SettlementInfo } from '@/api/shipment/shipment-types'
import { readPad } from '@/components/form/figures/decimal-text'
import { Switch, ReceiptType } from '@/configs/trade-codes'
import type { Address } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import { isContractSignMainBody } from '@/features/pricing/main-bodies/contract'
import { deepCopy } from '@/utils/records'
import { createEmptyReceiptLoc } from '../form/new-form'

/** What is held back until the receipt has come, and where that is mailed. */
export interface Deposit {
  /** '' while a deposit lacks it. */
  type: SettlementInfo['otherReceiptType'] | ''
  amount: string
  place: ReceiptLoc
  /** What that place is called. */
  label: string
}

export interface Terms extends Pick<
  SettlementInfo,
  'zeroRoundingMethod' | 'lossDeductible' | 'goodsFixDetCommand'
> {
  deposit: Deposit
}

export const hasPrice = (form: PublishFormData) => Number(form.settlementInfo.unitPrice) > 0

export const takesDeposit = (form: PublishFormData) =>
  !isContractSignMainBody(form.settlementInfo.networkMainBodySubjPlfFlagCode)

const noDeposit = (): Deposit => ({
  type: ReceiptType.NONE,
  amount: '',
  place: createEmptyReceiptLoc(),
  label: '',
})

function depositOf(form: PublishFormData): Deposit {
  const { receiptPaymentSwitch, otherReceiptType, receiptAmount } = form.settlementInfo
  if (receiptPaymentSwitch !== Switch.ON || !takesDeposit(form)) return noDeposit()
  const place = createEmptyReceiptLoc()
  for (const key of Object.keys(place) as (keyof ReceiptLoc)[]) place[key] = form.shippingInfo[key]
  return {
    type: otherReceiptType === ReceiptType.NONE ? '' : otherReceiptType,
    amount: receiptAmount,
    place,
    label: form.receiptAddressLabel,
  }
}

export function termsOf(form: PublishFormData): Terms {
  const { zeroRoundingMethod, lossDeductible, goodsFixDetCommand } = deepCopy(form.settlementInfo)
  return { zeroRoundingMethod, lossDeductible, goodsFixDetCommand, deposit: depositOf(form) }
}

/** Without what typing leaves behind: a point at the end of an amount, blanks around a text. */
export function tidy(typed: Terms): Terms {
  const terms = deepCopy(typed)
  const { goodsFixDetCommand: fixed, deposit } = terms
  fixed.fixDetAmt = readPad(fixed.fixDetAmt)
  fixed.fixDetRatio = readPad(fixed.fixDetRatio)
  fixed.fixDetReasonRemark = fixed.fixDetReasonRemark.trim()
  deposit.amount = readPad(deposit.amount)
  deposit.place.receiptLocConerName = deposit.place.receiptLocConerName.trim()
  return terms
}

export const withReceiptType = (deposit: Deposit, type: SettlementInfo['otherReceiptType']): Deposit =>
  type === ReceiptType.NONE ? noDeposit() : { ...deposit, type }

/** A recipient who was typed stays where the address names none; that of an earlier address never does. */
export function withReceiptAddress({ place, ...deposit }: Deposit, address: Address, label = ''): Deposit {
  const typed = place.receiptLocDetlAddr ? createEmptyReceiptLoc() : place
  return {
    ...deposit,
    label,
    place: {
      ...createEmptyReceiptLoc(),
      ...spellAddress('receipt', address),
      receiptLocAddrId: address.id,
      receiptLocConerName: address.contact || typed.receiptLocConerName,
      receiptLocConerPhone: address.phone || typed.receiptLocConerPhone,
    },
  }
}
