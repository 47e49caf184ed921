import { ESEAL_CHANNEL, getEnterpriseAgreementUrl, getPersonalAgreementUrl } from '@/api/certification/e-seal'
import { PROFILE_PAGE } from '@/configs/routes'
import { navigateTo, redirectTo, reLaunch } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { accountKey } from '@/store/account-key'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { enterpriseEsealPage, esealAgreementPage, personalEsealPage } from '../pages'
import { beginVisit, newVisitAddress } from './visit'

export type EsealScene = 'personal' | 'enterprise'

/** What a certification that was just submitted knows of its company, so that nobody asks for it again. */
export interface EnterprisePrefill {
  companyName: string
  socialCreditCode: string
  legalName: string
  legalIdNumber: string
  /** The licence's picture: its address, and its key. */
  frontFileUrl: string
  licenseOssKey: string
}

export interface EsealPurpose {
  scene: EsealScene
  companyId?: string
  /** It follows a submission, and takes the place of its page. */
  fromOnboarding?: boolean
  showPersonalSmeSuccess?: boolean
  enterprisePrefill?: EnterprisePrefill
}

const SHORTEST_READING = 3000

let accepted: (EsealPurpose & { agreementSerialNo: string; account: string }) | undefined

/** The agreement that the user has read to its end last, if it was for this and under this account. */
export const acceptedAgreement = (scene: EsealScene) =>
  accepted?.scene === scene && accepted.account === accountKey() ? accepted : undefined

/** After a submission there is no page to go back to. */
export const leaveEsealFlow = (toProfile = false) =>
  toProfile ? reLaunch(PROFILE_PAGE) : navigateBackOrHome()

async function openSigningPage({ scene, companyId, fromOnboarding, showPersonalSmeSuccess }: EsealPurpose) {
  const from = fromOnboarding ? 'onboarding' : undefined
  const address =
    scene === 'enterprise'
      ? enterpriseEsealPage.address({ companyId, from })
      : personalEsealPage.address({ from, showPersonalSmeSuccess: showPersonalSmeSuccess ? 1 : undefined })
  try {
    await (fromOnboarding ? reLaunch : redirectTo)(address)
  } catch {
    accepted = undefined
    await leaveEsealFlow(fromOnboarding)
    toast.error('打开签署页失败，请重试')
  }
}

/**
 * Shows the agreement; who has read it goes on to the e-seal. False when it couldn't be had, which the user has been
 * told.
 */
export async function openEsealAgreement(purpose: EsealPurpose, isStillWanted = () => true) {
  accepted = undefined
  const { sessionId, redirectUrl } = newVisitAddress('agreement')
  const ask = purpose.scene === 'enterprise' ? getEnterpriseAgreementUrl : getPersonalAgreementUrl
  const answer = await ask({ channel: ESEAL_CHANNEL, redirectUrl }).catch(tellFailure)
  if (!answer || !isStillWanted()) return false

  const { agreementUrl: url, agreementSerialNo } = answer.model ?? {}
  if (!url || !agreementSerialNo) return (toast.error('获取协议失败，请重试'), false)

  const startedAt = Date.now()
  beginVisit({
    scene: 'agreement',
    sessionId,
    url,
    end(isCompleted) {
      if (!isCompleted || Date.now() - startedAt < SHORTEST_READING)
        return leaveEsealFlow(purpose.fromOnboarding)
      accepted = { ...purpose, agreementSerialNo, account: accountKey() }
      return openSigningPage(purpose)
    },
  })
  const open = purpose.fromOnboarding ? redirectTo : navigateTo
  await open(esealAgreementPage.address({ scene: 'agreement', sessionId }))
  return true
}
