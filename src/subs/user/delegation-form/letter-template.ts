/*
 * Has the platform write an authorisation letter from the certification's trustee and hands the
 * resulting link over for copying. The payload sets the new trustee beside the earlier one, and
 * the answer is searched for a usable web address.
 */
import { changeTrustee } from '@/api/certification/authorisation'
import { copyDownloadLink } from '@/features/certification/copy-download-link'
import type { Certification } from '@/features/certification/form/certification'
import { stopWith, type Step } from '@/hooks/command/step'
import { isWebAddress } from '@/utils/routes/web-address'
import { asText } from '@/utils/text'

function buildChangeTrusteePayload({ form: { trustee, letter }, mode, stored }: Certification) {
  const admin = stored?.currentAdmin
  // A new certification has no earlier trustee, so these stay empty. An update takes the stored
  // administrator's value, or the new trustee's where none is known.
  const before = (known: string | undefined, now: string) => (mode === 'add' ? '' : asText(known) || now)
  return {
    newTrusteeName: trustee.name,
    newTrusteeIdCard: trustee.idCardNo,
    newTrusteePhone: letter.authorizedMobile,
    originalTrusteeName: before(admin?.name, trustee.name),
    originalTrusteeIdCard: before(admin?.idCardNo, trustee.idCardNo),
    originalTrusteePhone: before(
      admin?.mobile || admin?.telephone || admin?.authorizedMobile,
      letter.authorizedMobile,
    ),
  }
}

/** The platform writes the names into the letter. */
async function requestLetter(step: Step, certification: Certification) {
  const { model } = await step.wait(
    changeTrustee(buildChangeTrusteePayload(certification), { refusalText: '获取下载链接失败' }),
    {
      busy: '生成中...',
    },
  )
  // The answer may be the link itself or an object with it under one of three names. The first
  // that is a web address wins, and with none the command stops with a message.
  const named = typeof model === 'string' ? [model] : [model?.url, model?.downloadUrl, model?.fileUrl]
  return named.map(asText).find(isWebAddress) ?? stopWith('未获取到有效的下载链接')
}

/**
 * The pending request is passed on as a promise, without waiting for the link here.
 */
export const downloadAuthorizationLetter = (step: Step, certification: Certification) =>
  copyDownloadLink(requestLetter(step, certification))
