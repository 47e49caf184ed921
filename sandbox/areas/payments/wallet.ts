/*
 * Tells what a company has in its wallet and in its freight account, and how far the account has
 * been opened. Balances are summed from ledger entries when asked, and the number of cards is
 * counted in the bank cards' area, so it follows each binding and unbinding.
 */
import type {
  checkAccountRelationStatus,
  getAccountAmounts,
  getWalletOverview,
} from '../../../src/api/payments/wallet'
import { fail, ok, okInData } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../people/own-rows'
import { usernameOf } from '../../people/people'
import bankCards from './bank-cards'
import { balanceOf, entry } from './ledger'

/** All by company. */
const wallet = area({
  // The trading entries sum to 128650.4, which the overview gives as '128650.40', and the freight
  // entries to 356820.5.
  seed: () => ({
    trading: new Map([
      ['61001', [entry('充值', 150_000, 21), entry('提现', -12_860, 9), entry('提现', -8_489.6, 2)]],
    ]),
    freight: new Map([['61001', [entry('充值', 400_000, 30), entry('提现', -43_179.5, 6)]]]),
    coupons: new Map([['61001', 3]]),
  }),
})

wallet.on<typeof getWalletOverview>('S /wallet/account-overview', ({ state, of, user }) =>
  ok({
    balance: balanceOf(ownRows(state.trading, user)).toFixed(2),
    couponNum: state.coupons.get(user.company?.companyId ?? '') ?? 0,
    bankNum: ownRows(of(bankCards), user).length,
  }),
)

// Both the company code and the operator's name must be the user's own. Either one alone is
// refused.
wallet.on<typeof getAccountAmounts>(
  '/gateway/account/v1/accountAmount/getAccountAmounts',
  ({ state, user, text }) =>
    user.company?.companyId === text('companyCode') && usernameOf(user) === text('operatorAccount')
      ? okInData([{ usableAmount: balanceOf(ownRows(state.freight, user)) }])
      : fail('无权查看该企业的账户'),
)

wallet.on<typeof checkAccountRelationStatus>('S /account/relation-status-check', ({ user, text }) => {
  // The campaigns ask with this tag, for the wallet that comes with a real name.
  const hasOwnWallet = text('statusTag') === '10' && user.person?.realNameStatus === '30'
  // The company's status goes first. Only without one does the person's own wallet decide between
  // '51' and '80'.
  const accountAuthTag = user.company?.status.latestOpenStatus ?? (hasOwnWallet ? '51' : '80')
  return ok({ accountAuthTag, enterpriseAuthTag: '30', realNameTag: user.person?.realNameStatus })
})

export default wallet
