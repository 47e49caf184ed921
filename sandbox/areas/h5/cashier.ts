import type { getCheckstandUrl } from '../../../src/api/h5/cashier'
import { ok } from '../../answer'
import { area } from '../../area'
import wallet, { openPayment } from '../payments/wallet'

const cashier = area()

cashier.on<typeof getCheckstandUrl>('S /account/checkstand-url', ({ of, user, text, outsideUrl }) =>
  ok({ preId: openPayment(of(wallet).payments, text('uCode'), user), url: `${outsideUrl}/h5/cashier` }),
)

export default cashier
