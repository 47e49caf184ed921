import { LOGIN_PAGE, RECRUIT_PAGE } from '@/configs/routes'
import { pageLink } from '@/hooks/page-link'

interface LoginQuery {
  /** Where the login leads. */
  redirect?: string
  h5Redirect?: string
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

export const recruitPage = pageLink<{ activityId?: string | number }>(RECRUIT_PAGE)
