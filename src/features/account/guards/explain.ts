import { PROFILE_PAGE } from '@/configs/routes'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import type { MissingPaper, WalletProblem } from '@/features/account/company-status'
import { hideLoading } from '@/kit/feedback'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore, type MessageOptions } from '@/store/global-message'
import { isGranted } from '@/store/rights'
import { documentPage } from '../pages'

/** Doesn't wait for the page. Without a network it may fail to open, which is only logged. */
export const leadTo = (opening: Promise<unknown> | undefined) =>
  void opening?.catch((error: unknown) => console.error('[guards]', error))

/** Tells what is missing. If the user wants to, they are led to what mends it. */
async function explain(options: MessageOptions, mend?: () => Promise<unknown> | undefined) {
  hideLoading()
  if (await useGlobalMessageStore().isConfirmed(options)) leadTo(mend?.())
}

export const explainRealName = (msg: string) =>
  explain({ title: '请先实名认证', msg, confirmButtonText: '去认证' }, () => navigateTo(PROFILE_PAGE))

export const explainMissingPaper = ({ title, msg, path, needs }: MissingPaper) =>
  path
    ? explain({ title, msg, confirmButtonText: '去认证' }, async () => {
        if (!needs || (await isGranted(needs))) await navigateTo(path)
      })
    : explain({ title, msg, showCancelButton: false })

export const explainWallet = ({ title, msg, confirmButtonText, next }: WalletProblem, tip: string) =>
  explain({ title, msg: msg || tip, confirmButtonText }, () => {
    if (next === 'open') return openCashierPage(CashierPageCode.BIND_WALLET)
    if (next === 'wait') return undefined
    return documentPage.open({ signUrl: next.sign, name: '签署协议' })
  })
