/*
 * Names the payment rights, so that callers ask for one by key and not by its number. The ids are
 * texts; the quota tree sends that of `orgQuota` as text in one query and as a number in another.
 */
import { right } from '@/store/rights'

export const PaymentRights = {
  matchWallet: right('170527911871399'),
  networkFreightWallet: right('381264932374456'),
  openWallet: right('878555910553732'),
  walletBill: right('163603117839697'),
  bankCards: {
    view: right('170544386215261'),
    add: right('226393464457945'),
    edit: right('226396855261427'),
    unbind: right('226399600961822'),
  },
  orgQuota: right('633379870442584'),
  paymentPassword: right('282754854439386'),
  depositCard: right('170537129317352'),
  payDeposit: right('226411120431339'),
  withdrawDeposit: right('226425707051508'),
  /** Shows the button that opens the deposit's bill; using it takes `openDepositBill`. */
  seeDepositBill: right('226416990977352'),
  openDepositBill: right('277921545742660'),
}
