/*
 * Asks the platform whether a company's authorization letter is signed, and sends the signing link
 * as a template message. The link is fetched and its code cut out inside one `step.send`, so a
 * missing link stops the command before any message leaves.
 */
import {
  getAuthorizationLetterDetail,
  getAuthorizationLetterUrl,
  SIGNING_CHANNEL,
} from '@/api/certification/esign'
import { sendTemplateMessage } from '@/api/platform/messages'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { useTimerStore } from '@/features/account/verification-codes/timer-store'
import { appScheme, Signing } from '@/features/certification/signing/esign-service'
import { stopWith, type Step } from '@/hooks/command/step'
import { globalTracker } from '@/utils/track'

const SIGNING_LINK_TEMPLATE = '100000000001'
const { sysType } = APP_CONSTANTS

export async function isLetterSigned(companyId: string) {
  const { model } = await getAuthorizationLetterDetail({ companyId, sysType, channel: SIGNING_CHANNEL })
  return model?.flowStatus === Signing.SIGNED
}

/** Sends the legal person the link under which they sign the letter. */
export async function sendSigningLink(step: Step, companyId: string, telephone: string) {
  const letter = { sysType, companyId, appScheme: appScheme() }
  globalTracker.track('cg_authorization_letter_url', { ...letter, ch_channel: SIGNING_CHANNEL })
  await step.send(async () => {
    const { model } = await step.wait(
      getAuthorizationLetterUrl({ ...letter, channel: SIGNING_CHANNEL, telephone }),
    )
    // The message carries just the last path segment of the short URL: one that ends in "/s/Ab12"
    // gives "Ab12". A missing list and an empty segment both stop here.
    const code =
      model?.signUrlList?.[0]?.shortUrl?.split('/').at(-1) || stopWith('未获取到签署链接，请稍后重试')
    return sendTemplateMessage({
      templateId: SIGNING_LINK_TEMPLATE,
      phoneList: [telephone],
      templateParameterMap: { code, text: '授权委托书' },
    })
  })
  // Reached only once the message call has resolved, so a failed attempt starts no countdown.
  useTimerStore().startTimer()
}
