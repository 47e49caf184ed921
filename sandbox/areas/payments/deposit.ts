/*
 * Tells a shipper how its deposit stands, what a deposit costs and whether the agreement has been
 * shown before. No balance is stored: what was paid in is summed from the ledger entries, and what
 * is held is added up from the trade book's running sources at each request. A freeze covers the
 * whole company and is kept apart from the entries, so lifting it restores nothing but the status.
 */
import { Big } from 'big.js'
import type {
  checkDepositAgreement,
  getDepositOverview,
  listDepositConfigs,
} from '../../../src/api/payments/deposit'
import { ok } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import type { Account } from '../../people/people'
import { sourcesOf, trade } from '../../trade/book'
import { coverOf } from '../../trade/settling/deposit'
import { isRunning } from '../../trade/sources'
import { balanceOf, entry } from './ledger'

/** What a shipper deposits, in yuan. */
export const DEPOSIT_AMOUNT = 2000

const deposits = area({
  seed: () => ({
    /** By company. */
    entries: new Map([['61002', [entry('缴纳保证金', DEPOSIT_AMOUNT, 64)]]]),
    frozenCompanies: new Set<string | undefined>(),
    /** Who has been shown the agreement. */
    informed: new Set<Account>(),
  }),
})

/**
 * Takes the state as an argument, so other areas can use it with the deposit state they have at
 * hand. Entries are given along with their sum, because a sum of zero does not tell whether
 * anything was ever paid in.
 */
export function depositOf(state: ReturnType<typeof deposits.seed>, user: Account) {
  const entries = ownRows(state.entries, user)
  return {
    entries,
    balance: balanceOf(entries),
    isFrozen: state.frozenCompanies.has(user.company?.companyId),
  }
}

/** What the company's running goods sources have frozen. */
export const heldOf = ({ of, user }: Pick<Call<unknown>, 'of' | 'user'>) =>
  sourcesOf(of(trade), user)
    .filter(source => source.isCoveredByDeposit && isRunning(source))
    .reduce((sum, { shipment }) => sum.plus(coverOf(shipment)), Big(0))
    .toNumber()

deposits.on<typeof getDepositOverview>('S /earnest/earnest-overview', call => {
  const { entries, balance, isFrozen } = depositOf(call.state, call.user)
  const held = heldOf(call)
  // With 2000 paid in and 300 held, this tells 1700 available, 2000 in total and 300 frozen. If
  // the company is frozen, the frozen amount is the full 2000.
  return ok({
    // Missing for whoever has never paid in.
    balance: entries.length ? Big(balance).minus(held).toNumber() : undefined,
    totalBalance: balance,
    frozen: isFrozen ? balance : held,
    status: isFrozen ? '73' : '71',
  })
})

deposits.on<typeof listDepositConfigs>('S /fund-fee-config/fund-deposit-config/list', ({ outsideUrl }) =>
  ok([
    {
      roleType: 10,
      depositAmount: DEPOSIT_AMOUNT,
      mobileRightsUrl: `${outsideUrl}/assets/shipper/deposit-rights.png`,
    },
  ]),
)

// The same check answers under both services. They share one set, so an agreement shown through
// either counts for both.
for (const service of ['S ', '/gateway/pvx-user'])
  deposits.on<typeof checkDepositAgreement>(
    `${service}/cust-popup-rec/check-or-create`,
    ({ state, user }) => {
      // Read before the account is added, so the first call answers false and later ones true. It
      // is kept by account, so a colleague is still told separately.
      const wasInformed = state.informed.has(user)
      state.informed.add(user)
      return ok(wasInformed)
    },
  )

/** A dispute freezes the deposit, and its end frees it: `?companyId=61001&frozen=1`. */
deposits.control('deposit', ({ state, query }) => {
  // Any value but '1', or none, lifts the freeze.
  if (query.frozen === '1') state.frozenCompanies.add(query.companyId)
  else state.frozenCompanies.delete(query.companyId)
})

export default deposits
