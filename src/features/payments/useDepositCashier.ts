import type { CashierRequest } from '@/api/h5/cashier'
import { guardRealName } from '@/features/account/guards'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { PaymentRights } from './rights'

/** What can be done with the deposit. All of it happens in the cashier. */
const DEEDS = {
  pay: { needs: PaymentRights.payDeposit, uCode: CashierPageCode.PAY_DEPOSIT },
  /** On the deposit's own page, without a set amount. */
  topUp: { needs: PaymentRights.payDeposit, uCode: CashierPageCode.DEPOSIT_BILL },
  withdraw: { needs: PaymentRights.withdrawDeposit, uCode: CashierPageCode.WITHDRAW_DEPOSIT },
  showBill: { needs: PaymentRights.openDepositBill, uCode: CashierPageCode.DEPOSIT_BILL },
}
const DEPOSIT_BUSINESS = '50'

interface DeedOptions extends Pick<CashierRequest, 'bizType' | 'amount' | 'mount'> {
  title?: string
  needsRealName?: boolean
  /** Asked once the user may do it. */
  isWanted?: () => boolean | Promise<boolean>
}

/** Does one thing at a time, from the tap until the cashier shows, has failed or the user has left. */
export const useDepositCashier = (noPageText?: string) =>
  useCommand({
    async run(step, deed: keyof typeof DEEDS, options?: DeedOptions) {
      const { title = '保证金', needsRealName = true, isWanted = () => true, ...rest } = options ?? {}
      const { bizType = deed === 'pay' ? DEPOSIT_BUSINESS : undefined, ...fields } = rest
      const { needs, uCode } = DEEDS[deed]
      if (needsRealName) await step.ask(guardRealName())
      await step.demand(needs)
      await step.ask(isWanted())
      await openCashierPage(uCode, { title, bizType, noPageText, fields: { ...fields, channel: 'ALIPAY' } })
    },
  }).run

/** Tells the user when the agreement's box isn't ticked. */
export function demandTick(isTicked: boolean) {
  if (!isTicked) toast.show('请勾选协议')
  return isTicked
}
