import type { CashierRequest } from '@/api/h5/cashier'
import { once } from '@/async/once'
import { interceptRealName } from '@/features/account/guards'
import { requirePermission } from '@/features/account/usePermission'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'

export const DEPOSIT_FUNC_IDS = {
  CARD: '170537129317352',
  PAY: '226411120431339',
  REFUND: '226425707051508',
  DETAIL_VISIBLE: '226416990977352',
  DETAIL: '277921545742660',
} as const

/** What can be done with the deposit. All of it happens in the cashier. */
const STEPS = {
  pay: { funcId: DEPOSIT_FUNC_IDS.PAY, uCode: CashierPageCode.PAY_DEPOSIT },
  /** On the deposit's own page, without a set amount. */
  topUp: { funcId: DEPOSIT_FUNC_IDS.PAY, uCode: CashierPageCode.DEPOSIT_BILL },
  withdraw: { funcId: DEPOSIT_FUNC_IDS.REFUND, uCode: CashierPageCode.WITHDRAW_DEPOSIT },
  showBill: { funcId: DEPOSIT_FUNC_IDS.DETAIL, uCode: CashierPageCode.DEPOSIT_BILL },
}
const DEPOSIT_BUSINESS = '50'

interface StepOptions extends Pick<CashierRequest, 'bizType' | 'amount' | 'mount'> {
  title?: string
  needsRealName?: boolean
  /** Asked once the user may take the step. */
  isWanted?: () => boolean | Promise<boolean>
}

/** Takes one step at a time, from the tap until the cashier shows, has failed or the user has left. */
export function useDepositCashier(noPageText?: string) {
  const page = usePage()
  return once(async (step: keyof typeof STEPS, options: StepOptions = {}) => {
    const { title = '保证金', needsRealName = true, isWanted = () => true, ...rest } = options
    const { bizType = step === 'pay' ? DEPOSIT_BUSINESS : undefined, ...fields } = rest
    if (needsRealName && !(await interceptRealName())) return
    await requirePermission(STEPS[step].funcId)
    if (!page.onTop || !(await isWanted()) || !page.onTop) return
    await openCashierPage(STEPS[step].uCode, {
      title,
      bizType,
      noPageText,
      fields: { ...fields, channel: 'ALIPAY' },
    })
  }).run
}

/** Tells the user when the agreement's box isn't ticked. */
export function demandTick(isTicked: boolean) {
  if (!isTicked) toast.show('请勾选协议')
  return isTicked
}
