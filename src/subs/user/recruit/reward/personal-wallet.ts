/*
 * Leads a user to an open wallet of their own, or ends the command at what is missing. The person
 * is checked first, then the personal token is fetched, and only then is the wallet queried,
 * because that query is sent with the token. A check that returns false has already opened the
 * page where the user can go on, while stopWith ends with a message alone. The checks start from
 * the top when the command is run again.
 */
import { queryWalletRelationTags } from '@/api/payments/wallet'
import { RealNameStatus, WalletOpenStatus } from '@/configs/business-enums'
import { identityPage } from '@/features/account/pages'
import { CashierPageCode, openCashierPage, openCashierPageWithPersonalToken } from '@/features/h5/cashier'
import { ensureRecruitPersonalToken, findPersonalUserId } from '@/features/marketing/recruit-personal-token'
import { stopWith, type Step } from '@/hooks/command/step'
import { navigateTo } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'

const LOADING = { busy: '加载中...' }

const UNBOUND = {
  msg: '账号提现需绑定个人钱包，请先绑定手机号，完成实名认证后可开通个人钱包',
  shown: 'unbound_wallet_page_view',
  confirmed: 'binding_click',
}
const UNVERIFIED = {
  msg: '账号提现需绑定个人钱包，您当前未实名，实名认证后可开通个人钱包',
  shown: 'unverified_window_page_view',
  confirmed: 'certification_click',
}

const OPENING_OFFERS: Record<string, { title: string; msg: string } | undefined> = {
  [WalletOpenStatus.ACCOUNT_FAILED]: { title: '提示', msg: '钱包开户失败，请稍后重试或联系客服' },
  [WalletOpenStatus.UNACCOUNT]: {
    title: '温馨提示',
    msg: '账号提现需使用个人钱包，您当前尚未开通，请先完成开户',
  },
}

/**
 * A personal account opens the cashier as itself; a company account needs the personal token to
 * reach the same person's wallet.
 */
export const openPersonalCashier = (code: CashierPageCode, title?: string) =>
  (useUserStore().isPersonalAccount ? openCashierPage : openCashierPageWithPersonalToken)(code, { title })

const actAsPerson = async (step: Step) => step.ask(await step.wait(ensureRecruitPersonalToken(), LOADING))

async function offerBinding(step: Step, { msg, shown, confirmed }: typeof UNBOUND) {
  globalTracker.track(shown)
  await step.confirm({ title: '温馨提示', msg, confirmButtonText: '去绑定' })
  globalTracker.track(confirmed)
}

/**
 * A running review is ruled out first, so nobody is sent to verify again while it lasts.
 */
async function hasVerifiedPerson(step: Step) {
  const user = useUserStore()
  if (user.userModel?.realNameStatus === RealNameStatus.AUDITING) stopWith('实名认证审核中，请耐心等待')
  // Only a company account can lack a linked person, so a personal account skips the search.
  if (!user.isPersonalAccount && !(await step.wait(findPersonalUserId(), LOADING))) {
    await offerBinding(step, UNBOUND)
    await navigateTo('/subs/user/recruit/bind-phone')
    return false
  }
  if (!user.isRealName) {
    await offerBinding(step, UNVERIFIED)
    // The identity page is opened for the person, so the token has to be there before it.
    await actAsPerson(step)
    await identityPage.open({ fromRewardRecruit: 1 })
    return false
  }
  return user.memberModel?.id ? true : stopWith('未获取到会员信息，请稍后重试')
}

async function hasOpenWallet(step: Step) {
  const tags = queryWalletRelationTags({ useRecruitPersonalToken: true })
  const { accountAuthTag: status } = await step.wait(tags, LOADING)
  if (status === WalletOpenStatus.ACCOUNT_SUCCESS) return true
  // A missing status means the query told nothing; a status that is present but has no offer below
  // counts as an abnormal account.
  if (!status) stopWith('查询钱包状态失败，请稍后重试')
  if (status === WalletOpenStatus.ACCOUNT_OPENING) stopWith('钱包开户处理中，请耐心等待')

  const offer = OPENING_OFFERS[status] ?? stopWith('账户状态异常，请稍后重试')
  await step.confirm({ ...offer, confirmButtonText: '去开户' })
  await openPersonalCashier(CashierPageCode.BIND_WALLET)
  return false
}

/** Rewards go to a person's own wallet. Without one the command ends, and the user is led to what they lack. */
export async function demandPersonalWallet(step: Step) {
  await step.ask(hasVerifiedPerson(step))
  await actAsPerson(step)
  await step.ask(hasOpenWallet(step))
}
