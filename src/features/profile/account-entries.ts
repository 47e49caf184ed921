/*
 * Defines the entries of the account card and carries out a tap on one. openAccountCardEntry lets
 * mayEnter judge the entry first and then calls the entry's own open function with its name.
 * Entries wrapped in certified also track the tap and pass guardCertification before their page
 * opens; the coupon entry does neither.
 */
import type { ActivityH5Page } from '@/configs/activity-h5-pages'
import { isMinimalEdition } from '@/features/account/editions'
import { resolveCompanyKind } from '@/features/account/company-kind'
import { guardCertification } from '@/features/account/guards'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { PaymentRights } from '@/features/payments/rights'
import { ACCOUNT_FLOW_PNG, BENEFIT_MALL_PNG, COUPON_PNG, INVOICE_PNG } from '@/static/remote-pictures'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'
import type { Entry } from './menu'
import { mayEnter, openActivityPage } from './open-menu-entry'
import { ProfileRights } from './rights'

type AccountEntry = Entry & { open: (name: string) => Promise<unknown> }

/** Opens for a certified company only, where one is needed. */
const certified =
  (open: AccountEntry['open'], needsCompany = () => true) =>
  async (name: string) => {
    // Tracked before the certification check, so a user stopped there is still counted, while one
    // stopped earlier by mayEnter is not.
    globalTracker.track('entry_click_mine', { entry_name: name })
    // needsCompany is called at the tap and not when the list is built, so it follows the user
    // store as it is at that moment.
    if (await guardCertification(undefined, { needCompanyAuth: needsCompany(), needRealName: false }))
      await open(name)
  }

const titled = (page: ActivityH5Page) => (name: string) => openActivityPage(page, name)

/**
 * False for the minimal edition and for a company resolved as 'personal'. For the benefit centre,
 * false only lifts needCompanyAuth: guardCertification runs all the same and may still refuse.
 */
function isFullCompany() {
  const { userCarryType, companyModel } = useUserStore()
  return !isMinimalEdition(userCarryType) && resolveCompanyKind(companyModel ?? {}) !== 'personal'
}

export const ACCOUNT_CARD_ENTRIES: AccountEntry[] = [
  {
    name: '优惠券',
    icon: COUPON_PNG,
    needs: ProfileRights.coupons,
    // Takes no name, so the page is opened without a title, unlike the entries that go through
    // titled.
    open: () => openActivityPage('COUPON_LIST'),
  },
  {
    name: '权益商城',
    icon: BENEFIT_MALL_PNG,
    needs: ProfileRights.benefits,
    open: certified(titled('BENEFIT_CENTER'), isFullCompany),
  },
  {
    name: '账户流水',
    icon: ACCOUNT_FLOW_PNG,
    needs: PaymentRights.walletBill,
    open: certified(title => openCashierPage(CashierPageCode.WALLET_BILL, { title })),
  },
  {
    name: '服务费专票',
    icon: INVOICE_PNG,
    needs: ProfileRights.serviceFeeInvoices,
    open: certified(titled('SERVICE_FEE_INVOICE')),
  },
]

export async function openAccountCardEntry(entry: AccountEntry) {
  if (await mayEnter(entry)) await entry.open(entry.name)
}
