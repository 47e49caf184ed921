import type { getCheckstandUrl } from '../../../src/api/h5/cashier'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import deposits, { DEPOSIT_AMOUNT, depositOf } from '../payments/deposit'
import { entry } from '../payments/ledger'
import { openPayment } from '../payments/payments'

const PAY_DEPOSIT = '310'

const cashier = area()

cashier.on<typeof getCheckstandUrl>('S /account/checkstand-url', call => {
  const { of, user, text } = call
  const uCode = text('uCode')
  if (uCode !== PAY_DEPOSIT) return ok(openPayment(call, { uCode, user }))

  const amount = Number(text('amount') || DEPOSIT_AMOUNT)
  if (amount !== DEPOSIT_AMOUNT) return fail('保证金金额不正确')
  const onPaid = () => depositOf(of(deposits), user).entries.push(entry('缴纳保证金', amount))
  return ok(openPayment(call, { uCode, user, amount, onPaid }))
})

export default cashier
