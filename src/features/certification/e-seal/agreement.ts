import { shallowReactive } from 'vue'
import { getEnterpriseAgreementUrl, getPersonalAgreementUrl } from '@/api/certification/e-seal'
import { PROFILE_PAGE } from '@/configs/routes'
import { navigateTo, onShow, redirectTo, reLaunch } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { getActivityH5Url } from '@/service'
import { generateUuid } from '@/utils/crypto/uuid'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { enterpriseEsealPage, esealAgreementPage, personalEsealPage } from '../pages'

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

interface AgreementSession extends EsealPurpose {
  id: string
  url: string
  redirectUrl: string
  startedAt: number
  /** The agreement's page notes these two. */
  completed?: boolean
  returnedAt?: number
}

const SHORTEST_READING = 3000

/** The agreement that is being read, and what the e-seal page needs of it afterwards. */
export const agreement = shallowReactive<{
  session?: AgreementSession
  serialNo?: string
  enterprisePrefill?: EnterprisePrefill
}>({})

/** Where the platform's pages return to when they are done. */
export const buildEsealCallbackUrl = (scene: 'agreement' | 'face', sessionId: string) =>
  `${buildUrlWithQuery(getActivityH5Url('E_SEAL_CALLBACK'), { scene, sessionId, host: 'native' })}&hostOrigin=`

/** False when the agreement couldn't be had; the user has been told. */
export async function openEsealAgreement(purpose: EsealPurpose, isStillWanted = () => true) {
  const id = generateUuid()
  const redirectUrl = buildEsealCallbackUrl('agreement', id)
  const ask = purpose.scene === 'enterprise' ? getEnterpriseAgreementUrl : getPersonalAgreementUrl
  const answer = await ask({ channel: '151', redirectUrl }).catch(() => undefined)
  if (!answer || !isStillWanted()) return false

  const { agreementUrl: url, agreementSerialNo } = answer.model ?? {}
  if (!url || !agreementSerialNo) return (toast.error('获取协议失败，请重试'), false)
  agreement.session = { ...purpose, id, url, redirectUrl, startedAt: Date.now() }
  agreement.serialNo = agreementSerialNo
  agreement.enterprisePrefill = purpose.enterprisePrefill
  const open = purpose.fromOnboarding ? redirectTo : navigateTo
  await open(esealAgreementPage.address({ scene: 'agreement', sessionId: id }))
  return true
}

/** Back from the agreement: who has read it goes on to the e-seal. True when this leads to another page. */
export function consumeAgreementReturn() {
  const { session } = agreement
  if (!session) return false
  agreement.session = undefined
  const { scene, companyId, fromOnboarding, completed, startedAt, returnedAt = Date.now() } = session

  if (!completed || returnedAt - startedAt < SHORTEST_READING) {
    agreement.serialNo = undefined
    if (fromOnboarding) void redirectTo(PROFILE_PAGE)
    return Boolean(fromOnboarding)
  }
  const from = fromOnboarding ? 'onboarding' : undefined
  const address =
    scene === 'enterprise'
      ? enterpriseEsealPage.address({ companyId, from })
      : personalEsealPage.address({
          from,
          showPersonalSmeSuccess: session.showPersonalSmeSuccess ? 1 : undefined,
        })
  void (fromOnboarding ? reLaunch(address) : navigateTo(address)).catch(() => {
    agreement.serialNo = undefined
    toast.error('打开签署页失败，请重试')
    if (fromOnboarding) void reLaunch(PROFILE_PAGE)
  })
  return true
}

/** At each show of a page that may lie below the agreement, unless the user is only passing through. */
export const onShowUnlessAgreed = (listener: () => unknown) =>
  onShow(() => consumeAgreementReturn() || listener())
