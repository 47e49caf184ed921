import { randomUUID } from 'node:crypto'
import { area, ok } from '../area'

interface Payment {
  /** Which page of the cashier was asked for. */
  uCode: string
  status: 'open' | 'success' | 'processing' | 'failed'
}

export default area({
  seed: () => ({
    /** By company. */
    wallets: new Map([['61001', { balance: '128650.40', bankNum: 2, couponNum: 3 }]]),
    /** Payments that the cashier's pages were opened for, by the id that their address carries. */
    payments: new Map<string, Payment>(),
  }),
  signedIn: {
    'S /wallet/account-overview': ({ state, user }) =>
      ok(state.wallets.get(user.company?.companyId ?? '') ?? { balance: '0.00', bankNum: 0, couponNum: 0 }),

    'S /account/checkstand-url': ({ state, text, outsideUrl }) => {
      const preId = randomUUID()
      state.payments.set(preId, { uCode: text('uCode'), status: 'open' })
      return ok({ preId, url: `${outsideUrl}/h5/cashier` })
    },
  },
})
