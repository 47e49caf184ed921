/*
 * Opens the cashier's page for a payment or another account matter. The page's code decides both
 * the right that is needed and whether an amount goes along.
 */
import type { getCheckstandUrl } from '../../../src/api/h5/cashier'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Needs } from '../../rights/demand'
import deposits, { DEPOSIT_AMOUNT, depositOf } from '../payments/deposit'
import { entry } from '../payments/ledger'
import { openPayment } from '../payments/payments'

const PAY_DEPOSIT = '310'

/** By the code of the cashier's page. */
const NEEDS: Partial<Record<string, Needs>> = {
  [PAY_DEPOSIT]: 'deposit.pay',
  300: ['deposit.pay', 'deposit.openBill'],
  320: 'deposit.withdraw',
  430: 'bankCards.edit',
  510: 'wallet.password',
}

const cashier = area()

// A code that NEEDS doesn't list asks for no particular right.
cashier.on<typeof getCheckstandUrl>(
  'S /account/checkstand-url',
  ({ text }) => NEEDS[text('uCode')] ?? 'anybody',
  call => {
    const { of, user, text } = call
    const uCode = text('uCode')
    // Other pages are opened without an amount and without onPaid.
    if (uCode !== PAY_DEPOSIT) return ok(openPayment(call, { uCode, user }))

    // An empty amount means the usual deposit. Unreadable text becomes NaN, which equals nothing
    // and so fails below.
    const amount = Number(text('amount') || DEPOSIT_AMOUNT)
    if (amount !== DEPOSIT_AMOUNT) return fail('保证金金额不正确')
    // Nothing is booked yet: the ledger gets its entry only when onPaid is called.
    const onPaid = () => depositOf(of(deposits), user).entries.push(entry('缴纳保证金', amount))
    return ok(openPayment(call, { uCode, user, amount, onPaid }))
  },
)

export default cashier
