// The outside service at which people and companies sign.
import {
  getOrgAuthUrl,
  getOrgIdentityInfo,
  getPsnIdentityInfo,
  SIGNING_CHANNEL,
} from '@/api/certification/esign'
import { until } from '@/async/until'
import { openWebView, type WebViewOpenOptions } from '@/features/h5/open-web-view'
import type { Step } from '@/hooks/command/step'
import { topPage } from '@/kit/pages'
import { getOsPlatform } from '@/utils/phone/os-platform'
import { globalTracker } from '@/utils/track'
import type { Certification } from '../form/certification'

const channel = SIGNING_CHANNEL

/** How far the signing of a paper has come. */
export const Signing = { UNDER_WAY: '100', SIGNED: '200', FAILED: '300' } as const

/** Where the service's pages return to. */
export const appScheme = () =>
  getOsPlatform() === 'ios' ? 'com.zhouHengOwnerApp.app://' : 'zhouHengOwnerApp://'

type Marks = WebViewOpenOptions['otherParams']

/** The web view watches for what the marks name, and then leads back to the step. */
export const openSigningPage = (url: string, { mode, form }: Certification, marks: Marks) =>
  openWebView({ url, otherParams: { isOnlineSign: true, companyId: form.companyId, type: mode, ...marks } })

export const hasOwnAccount = async () => Boolean((await getPsnIdentityInfo({ channel })).model?.thirdPartyId)

export const hasCompanyAccount = async (companyId: string) =>
  Boolean((await getOrgIdentityInfo({ channel, companyId })).model?.thirdPartyId)

export async function hasEsignAccounts(step: Step, companyId: string) {
  const [hasPerson, hasCompany] = await step.wait(
    Promise.all([hasOwnAccount(), hasCompanyAccount(companyId)]),
  )
  globalTracker.track('cg_getPsnIdentityInfo', { ch_channel: channel, has_account: hasPerson })
  globalTracker.track('cg_getOrgIdentityInfo', { ch_channel: channel, companyId, has_account: hasCompany })
  return hasPerson && hasCompany
}

/**
 * The user and the company both need an account there. False when they were missing: by then the
 * user is back from the page that opens them.
 */
export async function ensureEsignAccountsOpened(step: Step, certification: Certification, marks: Marks = {}) {
  const { companyId } = certification.form
  const page = topPage.value
  if (await hasEsignAccounts(step, companyId)) return true

  await step.confirm({ title: '第三方电子签未开通', msg: '请您先进行开通', confirmButtonText: '去开通' })
  const opening = { companyId, appScheme: appScheme() }
  const { model } = await step.wait(getOrgAuthUrl({ ...opening, channel, authModeList: [1, 2, 3] }))
  globalTracker.track('cg_getOrgAuthUrlAPI', { ...opening, ch_channel: channel })
  if (!model?.authUrl) throw new Error('The signing service named no page')
  await openSigningPage(model.authUrl, certification, { isCompanySign: true, ...marks })
  await step.wait(until(() => page?.onTop || page?.stage === 'closed'))
  return false
}
