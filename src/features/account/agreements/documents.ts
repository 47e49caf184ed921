import { queryProtocolList, type Agreement } from '@/api/account/agreements'
import { documentPage } from '../pages'

export const AGREEMENT_LIST_PAGE = '/subs/settings/privacy/index'

/** `dispLocation` is an `AgreementDisplayLocation`. */
export const loadAgreements = async (dispLocation: string) =>
  (await queryProtocolList({ dispLocation })).model ?? []

/** Does nothing while the agreement hasn't loaded. */
export async function openAgreement(agreement?: Agreement, name = agreement?.shortName) {
  const fileUrl = agreement?.fileUrl
  if (fileUrl) await documentPage.open({ fileUrl, name })
}
