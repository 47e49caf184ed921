/*
 * Maps each wallet action to the right it needs, the guard that must let the user through and the
 * page it opens. The returned function takes an action's name and runs these three stages in order
 * through one command. Destinations are of three sorts: a part of the wallet, the cashier and the
 * platform site.
 */
import type { PagePath } from '@/configs/pages'
import { guardLogin, guardCertification } from '@/features/account/guards'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { switchPlatform } from '@/features/h5/platform-site'
import { PlatformPageRights } from '@/features/h5/rights'
import { PaymentRights } from '@/features/payments/rights'
import { openWalletPart } from '@/features/payments/wallet-gate'
import { walletStatus } from '@/features/payments/wallet-status'
import { useCommand } from '@/hooks/command/useCommand'
import type { Right } from '@/store/rights'

interface Flow {
  /**
   * Left out by `rechargeAccount` and `loan`. The command hands the undefined on to step.demand
   * all the same.
   */
  needs?: Right
  guard: () => Promise<boolean>
  open: () => Promise<unknown>
}

const { OPEN_WALLET, WALLET_BILL, BIND_WALLET } = CashierPageCode

// Asked anew, for the wallet may have been opened a moment ago.
const needsWallet = () =>
  guardCertification(undefined, { needCompanyAuth: true, needRoadPermit: false, forceRefresh: true })
/**
 * Unlike needsWallet it waives the real-name requirement and doesn't force a refresh.
 */
const needsCompany = () =>
  guardCertification(undefined, { needCompanyAuth: true, needRealName: false, needRoadPermit: false })

/**
 * The first call only fixes the destination. walletStatus is read in the inner function, when the
 * flow opens, and so after the guard has run; reading it earlier would freeze the status at load
 * time.
 */
const inWallet = (to: { code?: CashierPageCode; path?: PagePath; title?: string }) => () =>
  openWalletPart(walletStatus.value.accountAuthTag, to.code, to.path, to.title)
const onPlatform = (pathName: number) => () => switchPlatform({ pathName })

// prettier-ignore
const FLOWS = {
  balance: { needs: PaymentRights.matchWallet, guard: needsWallet, open: inWallet({ code: OPEN_WALLET, title: '余额' }) },
  bankCards: { needs: PaymentRights.bankCards.view, guard: needsWallet, open: inWallet({ path: '/subs/user/bank-list/index' }) },
  bill: { needs: PaymentRights.walletBill, guard: needsWallet, open: inWallet({ code: WALLET_BILL, title: '交易明细' }) },
  openWallet: { needs: PaymentRights.openWallet, guard: needsWallet, open: () => openCashierPage(BIND_WALLET) },
  freightWallet: { needs: PlatformPageRights[20], guard: needsCompany, open: onPlatform(20) },
  rechargeAccount: { guard: needsCompany, open: onPlatform(74) },
  loan: { guard: async () => guardLogin(), open: onPlatform(110) },
} satisfies Record<string, Flow>

/** Leads from a wallet's card to where its money is handled, one way at a time. */
export function useWalletFlows() {
  return useCommand({
    async run(step, name: keyof typeof FLOWS) {
      // The annotation gives every entry an optional `needs`; the narrower type kept by
      // `satisfies` lacks it on some of them.
      const { needs, guard, open }: Flow = FLOWS[name]
      await step.demand(needs)
      await step.ask(guard())
      await open()
    },
  }).run
}
