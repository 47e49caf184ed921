import { post } from '@/service'

export interface BankCard {
  id: string
  bankCardNo: string
  /** The bank's name. */
  bankCardName: string
  bankCardCode?: string
  /** "21" to withdraw to, "22" to pay with; one with "1" can't be edited. */
  bankCardTag: string
  /** Of a card to pay with: "1" savings, else credit. */
  cardType?: string
  /** Of a card to withdraw to: "1" debit card, "2" corporate account, "3" settlement card, "4" passbook. */
  cardAccountType?: string
  bindCardId?: string
}

export const queryBankCardList = post<undefined, BankCard[] | null>('shipper', '/bankcard/card-list')

export const unbindBankCard = post<Pick<BankCard, 'bankCardNo' | 'bankCardTag'>, unknown>(
  'shipper',
  '/bankcard/unbind-card',
)
