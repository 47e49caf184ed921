/*
 * Decides where a small shipper goes after submitting: to the e-seal agreement or to the profile
 * tab. The agreement opens only if the platform forces certification on the e-seal channel and the
 * person or company has neither passed nor applied. The second question is asked only after a yes
 * to the first.
 */
import {
  ESEAL_CHANNEL,
  PERSONAL_CERT_CHANNEL,
  queryCompanyEsignStatus,
  queryPersonalEsignCert,
  type CertResult,
} from '@/api/certification/e-seal'
import { ChannelFlag, EsignSwitch, queryEsignCertConfig } from '@/api/certification/esign-gate'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import type { Step } from '@/hooks/command/step'
import { switchTab } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { EsignStatus } from '../esign-status'
import { openEsealAgreement, type EsealPurpose } from './agreement'

/**
 * An application under way counts like a certificate. `includes` compares strictly, so
 * `certStatusOf` must give the same type as these constants.
 */
const UNDER_WAY_OR_CERTIFIED: unknown[] = [EsignStatus.PENDING, EsignStatus.PASSED]

/** Whether the platform wants an e-seal of every new shipper. */
export async function isEsignForced() {
  // The general switch and the e-seal channel's own flag must both be on. An answer without a
  // model means not forced.
  const { strongAuthSwitch, channelConfigs = [] } = (await queryEsignCertConfig()).model ?? {}
  return (
    strongAuthSwitch === EsignSwitch.ON &&
    channelConfigs.some(
      ({ certChannel, forceCertEffFlag }) =>
        certChannel === ESEAL_CHANNEL && forceCertEffFlag === ChannelFlag.ON,
    )
  )
}

/**
 * The result may be a bare code or an object. Of an object, the first of the three fields that is
 * neither null nor undefined counts.
 */
const certStatusOf = (result?: CertResult) =>
  numberOf(
    typeof result === 'object' ? (result.certStatus ?? result.signStatus ?? result.resultCertStatus) : result,
  )

async function hasEseal({ scene, companyId = '' }: EsealPurpose) {
  const { model } = await (scene === 'enterprise'
    ? queryCompanyEsignStatus({ companyId, certChannel: ESEAL_CHANNEL })
    : queryPersonalEsignCert({
        memberId: useUserStore().memberModel?.id ?? '',
        channel: PERSONAL_CERT_CHANNEL,
      }))
  return UNDER_WAY_OR_CERTIFIED.includes(certStatusOf(model?.certResult))
}

/** After a small shipper's submission: to the e-seal where one is wanted and missing, else to the user centre. */
export async function continueSmeOnboardingEsign(step: Step, purpose: EsealPurpose) {
  // The two failures lean opposite ways: if the first question fails, nothing is due and the user
  // goes to the profile; if the second fails, the seal counts as missing and the agreement opens.
  const isDue =
    (await step.wait(isEsignForced().catch(() => false))) &&
    !(await step.wait(hasEseal(purpose).catch(() => false)))
  if (!isDue) return switchTab(PROFILE_TAB_PATH)
  const showPersonalSmeSuccess = purpose.scene === 'personal'
  await openEsealAgreement({ ...purpose, fromOnboarding: true, showPersonalSmeSuccess }, step.isOnPage)
}
