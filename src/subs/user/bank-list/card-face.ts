/*
 * Turns a bank card record into what its card displays: purpose, kind, colour, the last four
 * digits and whether it can be edited. Only the LOCKED tag rules out editing.
 */
import type { BankCard } from '@/api/payments/bank-cards'
import { asText, isSameCode } from '@/utils/text'

const CardTag = { LOCKED: '1', WITHDRAWAL: '21', PAYMENT: '22' }
const SAVINGS_CARD = '1'
const RED_BANKS = ['CMBCHINA', 'BOC', 'HXB', 'BCCB', 'ICBC', 'ECITIC', 'CEB', 'CGB', 'CZ']
const BLUE_BANKS = ['CCB', 'SPDB', 'BOCO', 'CIB', 'SHYH', 'EGB', 'TJYH']
const ACCOUNT_TYPES = new Map([
  ['1', '借记卡'],
  ['2', '对公账号'],
  ['3', '单位结算卡'],
  ['4', '存折'],
])

/**
 * The tag picks the field that names the kind: cardAccountType for withdrawal, cardType for
 * payment. With any other tag the result is empty, and both properties are absent from the face.
 */
function purposeOf({ bankCardTag, cardType, cardAccountType }: BankCard): { use?: string; kind?: string } {
  if (isSameCode(bankCardTag, CardTag.WITHDRAWAL))
    return { use: '提现', kind: ACCOUNT_TYPES.get(asText(cardAccountType)) }
  if (isSameCode(bankCardTag, CardTag.PAYMENT))
    return { use: '支付', kind: isSameCode(cardType, SAVINGS_CARD) ? '储蓄卡' : '信用卡' }
  return {}
}

/**
 * 'ICBC' gives red and 'CCB' blue; an unlisted or missing code gives green.
 */
const colorOf = (bank = '') =>
  RED_BANKS.includes(bank) ? 'red' : BLUE_BANKS.includes(bank) ? 'blue' : 'green'

/** What a bank card shows. */
export const cardFace = (card: BankCard) => ({
  ...purposeOf(card),
  color: colorOf(card.bankCardCode),
  lastDigits: asText(card.bankCardNo).slice(-4),
  canEdit: !isSameCode(card.bankCardTag, CardTag.LOCKED),
})
