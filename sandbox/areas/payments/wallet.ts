import { randomUUID } from 'node:crypto'
import type { payMoney } from '../../../src/api/payments/payments'
import type { checkAccountRelationStatus, getWalletOverview } from '../../../src/api/payments/wallet'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../own-rows'
import type { Account } from '../../people'
import bankCards from './bank-cards'

interface Payment {
  /** Which page of the cashier was asked for. */
  uCode: string
  /** Who asked, where the page changes what is his. */
  user?: Account
  status: 'open' | 'success' | 'processing' | 'failed'
}

type Payments = Map<string, Payment>

/** Gives the id that the cashier's page knows the payment by. */
export function openPayment(payments: Payments, uCode: string, user?: Account) {
  const preId = randomUUID()
  payments.set(preId, { uCode, user, status: 'open' })
  return preId
}

const wallet = area({
  seed: () => ({
    /** By company. */
    wallets: new Map([['61001', { balance: '128650.40', couponNum: 3 }]]),
    payments: new Map() as Payments,
  }),
})

wallet.on<typeof getWalletOverview>('S /wallet/account-overview', ({ state, of, user }) =>
  ok({
    ...(state.wallets.get(user.company?.companyId ?? '') ?? { balance: '0.00', couponNum: 0 }),
    bankNum: ownRows(of(bankCards), user).length,
  }),
)

wallet.on<typeof checkAccountRelationStatus>('S /account/relation-status-check', ({ user }) => {
  const accountAuthTag = user.company?.status.latestOpenStatus ?? '80'
  return ok({ accountAuthTag, enterpriseAuthTag: '30', realNameTag: user.person?.realNameStatus })
})

wallet.on<typeof payMoney>('S /account/call-checkstand', ({ state, text, outsideUrl }) =>
  ok({ preId: openPayment(state.payments, text('uCode')), url: `${outsideUrl}/h5/cashier` }),
)

export default wallet
