import { pageLink } from '@/hooks/page-link'

/** Where a certification begins. With "add" it offers one that was left unfinished. */
export const companyKindPage = pageLink<{ type: 'add' }>('/subs/user/select-enterprise/index')

/** What kind of shipper a company is. As a prompt it follows a submission. */
export const companyIdentityPage = pageLink<{ companyId: string; mode?: 'prompt'; returnTo?: 'profile' }>(
  '/subs/user/company-identity/index',
)

export const esealAgreementPage = pageLink<{ scene: 'agreement'; sessionId: string }>(
  '/subs/user/e-seal/agreement',
)

export const esealFacePage = pageLink<{ scene: 'face'; sessionId: string }>('/subs/user/e-seal/web-view')

interface EsealQuery {
  companyId?: string
  from?: 'onboarding'
  showPersonalSmeSuccess?: 1
}

export const personalEsealPage = pageLink<EsealQuery>('/subs/user/e-seal/personal-e-seal')
export const enterpriseEsealPage = pageLink<EsealQuery>('/subs/user/e-seal/enterprise-e-seal')
