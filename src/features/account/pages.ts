import type { AccountType } from '@/configs/business-enums'
import { LOGIN_PAGE, PROFILE_PAGE, RECRUIT_PAGE } from '@/configs/routes'
import { pageLink } from '@/hooks/page-link'

interface LoginQuery {
  /** Where the login leads. */
  redirect?: string
  h5Redirect?: string
  /** The invitation that has brought the user. */
  inviteCode?: string
}

export const loginPage = pageLink<LoginQuery>(LOGIN_PAGE)

interface DocumentQuery {
  name?: string
  fileUrl?: string
  /** In place of a file: the page on which it is signed. */
  signUrl?: string
  from?: 'waybill'
}

/** Agreements, policies, contracts and invoices. */
export const documentPage = pageLink<DocumentQuery>('/subs/settings/web-view/privacy-web-view')

interface RecruitQuery {
  identifyCode?: string
  activityId?: string | number
  /** Where the user comes from, or a scanned invitation code. */
  scene?: string
}

export const recruitPage = pageLink<RecruitQuery>(RECRUIT_PAGE)

interface IdentityQuery {
  /** The user goes on to the recruit campaign's page afterwards. */
  isRecruit?: 1
  activityId?: string
  /** It acts for the person behind the company's account. */
  fromRewardRecruit?: 1
}

export const identityPage = pageLink<IdentityQuery>('/subs/login/identity/index')
export const identitySuccessPage = pageLink<IdentityQuery>('/subs/login/identity/success')
/** Where a link leads that asks the user `id` to certify their real name. */
export const realNameRequestPage = pageLink<{ id: string }>('/pages/post-view/index')

export const passwordPage = pageLink<{ accountType: AccountType }>(
  '/subs/settings/change-login-password/index',
)

/** Each step of a change of the phone number hands `path`, the page to show after it, on to the next. */
interface PhoneChangeQuery {
  path?: string
}

export const oldPhonePage = pageLink<PhoneChangeQuery>('/subs/settings/update-phone-number/index')
export const newPhonePage = pageLink<PhoneChangeQuery>('/subs/settings/update-phone-number/new-phone')
export const phoneCodePage = pageLink<PhoneChangeQuery & { mobile?: string; type?: 'new' }>(
  '/subs/settings/update-phone-number/get-code',
)

/** The forms for a company's papers. `type` is "add" or "update". */
export interface PaperQuery {
  type?: string
  /** Whose papers are changed, if not those of the user's company. */
  companyId?: string
  /** Where the user comes from, for the analysts. */
  source?: string
}

export interface LicenceQuery extends PaperQuery {
  /** The type of the company. */
  value?: string
  companyType?: string
  carryCooperatorType?: string
  fromCache?: 1
  smeAuth?: 1
  authMode?: string
  echoRealName?: 0
}

export const papersPage = pageLink<PaperQuery & { smeSuccessNotice?: string }>(PROFILE_PAGE)
export const licenceFormPage = pageLink<LicenceQuery>('/subs/user/create-enterprise/index')
export const letterFormPage = pageLink<PaperQuery & { isOnlineSignature?: 1 }>(
  '/subs/user/delegation-form/index',
)
export const permitFormPage = pageLink<PaperQuery>('/subs/user/road-form/index')
export const accountOpeningPage = pageLink<PaperQuery>('/subs/user/enterprise-info-form/index')
