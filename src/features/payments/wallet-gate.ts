import { WalletOpenStatus } from '@/configs/business-enums'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { navigateTo, type PageAddress } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'

/** Opens a part of the wallet: a page of the app or, without one, of the cashier. Else it tells what is missing. */
export async function openWalletPart(
  accountAuthTag: string,
  code?: CashierPageCode,
  toPath?: PageAddress | '',
  title?: string,
) {
  const { notify, isConfirmed } = useGlobalMessageStore()
  if (accountAuthTag === WalletOpenStatus.ACCOUNT_SUCCESS) {
    if (toPath) await navigateTo(toPath)
    else if (code) await openCashierPage(code, { title })
  } else if (accountAuthTag === WalletOpenStatus.ACCOUNT_FAILED) notify('开户失败，请联系管理员')
  else if (accountAuthTag === WalletOpenStatus.ACCOUNT_OPENING) notify('银行开户中，请耐心等待开户')
  else if (accountAuthTag !== WalletOpenStatus.UNACCOUNT) notify('账户状态异常，请联系管理员')
  else if (await isConfirmed(NOT_OPEN)) await openCashierPage(CashierPageCode.BIND_WALLET)
}

const NOT_OPEN = {
  title: '开通钱包',
  msg: '当前尚未开通钱包，是否立即开通？',
  confirmButtonText: '立即开通',
  cancelButtonText: '暂不开通',
}
