import { once } from '@/async/once'
import { MATCH_WALLET_FUNC_ID, WH_WALLET_FUNC_ID, ORG_QUOTA_FUNC_ID } from '@/configs/function-ids'
import { intercept, interceptAll } from '@/features/account/guards'
import { requirePermission } from '@/features/account/usePermission'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { switchPlatform } from '@/features/h5/platform-site'
import { useIsAccount } from '@/features/payments/wallet-gate'
import { walletStatus } from '@/features/payments/wallet-status'
import { usePage } from '@/kit/pages'

export const ACCOUNT_CENTER_FUNC_IDS = {
  MATCH_WALLET: MATCH_WALLET_FUNC_ID,
  WALLET_BALANCE: MATCH_WALLET_FUNC_ID,
  WALLET_BANK_CARD: '170544386215261',
  WALLET_ACCOUNT_FLOW: '163603117839697',
  WALLET_OPEN: '878555910553732',
  WH_WALLET: WH_WALLET_FUNC_ID,
  WH_WALLET_BALANCE: '382608411495353',
  ORG_QUOTA: ORG_QUOTA_FUNC_ID,
} as const

interface Flow {
  funcId?: string
  guard: () => Promise<boolean>
  open: () => Promise<unknown>
}

const IDS = ACCOUNT_CENTER_FUNC_IDS
const { OPEN_WALLET, WALLET_BILL, BIND_WALLET } = CashierPageCode

// Asked anew, for the wallet may have been opened a moment ago.
const needsWallet = () =>
  interceptAll(undefined, { needCompanyAuth: true, needRoadPermit: false, forceRefresh: true })
const needsCompany = () =>
  interceptAll(undefined, { needCompanyAuth: true, needRealName: false, needRoadPermit: false })

const inWallet = (to: { code?: CashierPageCode; path?: string; title?: string }) => () =>
  useIsAccount(walletStatus.value.accountAuthTag, to.code, to.path, to.title)
const onPlatform = (pathName: number) => () => switchPlatform({ pathName })

// prettier-ignore
const FLOWS = {
  balance: { funcId: IDS.WALLET_BALANCE, guard: needsWallet, open: inWallet({ code: OPEN_WALLET, title: '余额' }) },
  bankCards: { funcId: IDS.WALLET_BANK_CARD, guard: needsWallet, open: inWallet({ path: '/subs/user/bank-list/index' }) },
  bill: { funcId: IDS.WALLET_ACCOUNT_FLOW, guard: needsWallet, open: inWallet({ code: WALLET_BILL, title: '交易明细' }) },
  openWallet: { funcId: IDS.WALLET_OPEN, guard: needsWallet, open: () => openCashierPage(BIND_WALLET) },
  freightWallet: { funcId: IDS.WH_WALLET_BALANCE, guard: needsCompany, open: onPlatform(20) },
  rechargeAccount: { guard: needsCompany, open: onPlatform(74) },
  loan: { guard: () => intercept(), open: onPlatform(110) },
} satisfies Record<string, Flow>

/** Leads from a wallet's card to where its money is handled, one way at a time. */
export function useWalletFlows() {
  const page = usePage()
  return once(async (name: keyof typeof FLOWS) => {
    const { funcId, guard, open }: Flow = FLOWS[name]
    if (funcId) await requirePermission(funcId)
    if (page.onTop && (await guard())) await open()
  }).run
}
