import { getCheckstandUrl, type CashierPage, type CashierRequest } from '@/api/h5/cashier'
import { once } from '@/async/once'
import type { PagePath } from '@/configs/pages'
import { WEB_VIEW_PAGE } from '@/configs/routes'
import { hideLoading, showLoading } from '@/kit/feedback'
import { navigateTo, topPage, type PageAddress } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildH5Address } from '@/service'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { useTokenStore } from '@/store/token'
import { appendAppChannel } from '@/utils/phone/app-channel'
import { cashierPage } from './pages'

/** What the cashier is opened for. */
export const CashierPageCode = {
  BIND_WALLET: '410',
  EDIT_BANK_CARD: '430',
  WALLET_BILL: '600',
  COUPON_LIST: '502',
  BANK_LIST: '400',
  OPEN_WALLET: '200',
  PAYMENT_PASSWORD: '510',
  DEPOSIT_BILL: '300',
  PAY_DEPOSIT: '310',
  WITHDRAW_DEPOSIT: '320',
} as const
export type CashierPageCode = (typeof CashierPageCode)[keyof typeof CashierPageCode]

interface CashierOptions {
  title?: string
  bizType?: string
  /** What else the purpose needs: the bank card to edit, the amount to pay. */
  fields?: Omit<CashierRequest, 'uCode' | 'bizType'>
  /** What the user reads when the platform names no page. */
  noPageText?: string
  /** In whose name; the login's by default. */
  token?: string
  /** The page that shows it. */
  webView?: PagePath
  /** Where the user goes on after this payment; by default back. It travels with the page, so no other follows it. */
  entrustPathType?: number
  /** What is paid, by which a payment is remembered that isn't through when the cashier closes. */
  bill?: string
}

/** Two payments that were prepared at once have two addresses; one cashier opens. */
const { run: showCashier } = once((address: PageAddress) => navigateTo(address))

/** Opens a page that the payment services have prepared. It learns its payment and the user from its address. */
export async function openCashier(page: Partial<CashierPage> | null, options: CashierOptions = {}) {
  const {
    title,
    entrustPathType,
    bill,
    token = useTokenStore().token,
    webView = WEB_VIEW_PAGE,
    noPageText = '获取页面信息失败',
  } = options
  if (!page?.preId || !page.url) return toast.show(noPageText)
  const url = buildH5Address(appendAppChannel(page.url), { bid: page.preId, aid: token })
  await showCashier(cashierPage(webView).address({ url, title, entrustPathType, bill }))
}

/** Asks for a page of the cashier and opens it, unless the user has left by then. */
export async function openCashierPage(
  uCode: CashierPageCode,
  { bizType, fields, ...options }: CashierOptions = {},
) {
  const page = topPage.value
  showLoading()
  const request = getCheckstandUrl({ uCode, bizType, ...fields }, { asToken: options.token })
  const { model } = await request.finally(hideLoading)
  if (page === topPage.value) await openCashier(model, options)
}

/** The same in the name of the personal account that the recruit campaign acts for. */
export async function openCashierPageWithPersonalToken(uCode: CashierPageCode, options: CashierOptions = {}) {
  const token = useRecruitPersonalTokenStore().overrideToken
  if (token) await openCashierPage(uCode, { ...options, token })
  else toast.show('缺少个人身份凭证，请重试')
}
