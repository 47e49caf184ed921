/*
 * Verifies an enterprise for its e-seal, either through its legal person or through a trustee with
 * a letter. `create` opens a flow and remembers it, `judge` turns the flow's status into a
 * verdict, and a trustee may then have to hand in the letter through `submitAuthorizationFile`.
 * The steps themselves are driven by `useEsealIdentityVerification`, which receives these
 * functions. They share the variable `flow`, which each new creation replaces, so progress of an
 * earlier flow doesn't carry over.
 */
import { ref, watch } from 'vue'
import {
  ESEAL_CHANNEL,
  checkEnterpriseVerifyCode,
  createEnterpriseVerify,
  queryCompanyEsignStatus,
  queryEnterpriseVerifyStatus,
  resendEnterpriseVerifyCode,
  uploadOrgAuthFile,
  type OrgVerifyCommand,
  type Signatory,
  type VerifyMethod,
} from '@/api/certification/e-seal'
import {
  evaluateTrusteeResult,
  FOREIGN,
  isIdentityVerified,
  judgeApplication,
  judgeLegalPerson,
  judgeLetter,
  PASSED,
  statusOfFlow,
  type Verdict,
} from '@/features/certification/e-seal/verification/verdicts'
import type { FileChangePayload } from '@/features/pictures/fields/FileField.vue'
import { stopWith, type Step } from '@/hooks/command/step'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { lastSegmentOf } from './enterprise-facts'
import { useEnterpriseForm } from './useEnterpriseForm'
import { useEsealIdentityVerification } from '@/features/certification/e-seal/verification/useEsealIdentityVerification'

const channel = ESEAL_CHANNEL

const statusOf = async (verifyFlowId: string) =>
  statusOfFlow(verifyFlowId, (await queryEnterpriseVerifyStatus({ channel, verifyFlowId })).model)

/**
 * Waiting is not a failure: the identity is proven, and choosing a letter continues the same flow.
 */
function askForLetter(): Verdict {
  useGlobalMessageStore().notify({
    title: '请补充授权委托书',
    msg: '受托人核身已通过，请上传加盖公章的授权委托书以完成企业认证。',
    confirmButtonText: '我知道了',
  })
  return { is: 'waiting' }
}

export function useEnterpriseESeal() {
  const { companyId, company, form, authorizationFile, faceEntryEnabled, rules, obstacle } =
    useEnterpriseForm()
  const authFileSubmitting = ref(false)
  /** The flow that was created last, and how far a trustee has come in it. */
  let flow: { command: OrgVerifyCommand; identityVerified?: boolean; submittedLetter?: string } | undefined

  // Needs a loaded company, since `!` merely silences the type check. A legal person acts under
  // the company's recorded name and ID number, a trustee under the ones entered; the telephone is
  // the entered one in both cases.
  function create(method: VerifyMethod, { userName, userCertNo, userTelephone }: Signatory) {
    const { companyName, socialCreditCode, legalName, legalIdNumber, frontFileUrl } = company.data.value!
    const command: OrgVerifyCommand = {
      ...method,
      companyName,
      companyCertNo: socialCreditCode,
      legalPersonName: legalName,
      legalPersonCertNo: legalIdNumber,
      transactorName: form.isLegalPerson ? legalName : userName,
      transactorCertNo: form.isLegalPerson ? legalIdNumber : userCertNo,
      transactorTelephone: userTelephone,
      frontFileUrl,
      frontFileName: lastSegmentOf(frontFileUrl),
      resultPage: 0,
    }
    // Kept because the upload of the letter must send the same command again. The new object also
    // forgets the proven identity and the submitted letter of the flow before.
    flow = { command }
    return createEnterpriseVerify(command)
  }

  async function judge(step: Step, verifyFlowId: string) {
    // A legal person verified by phone needs no status query here; the verdict is given at once.
    if (form.isLegalPerson && form.authType === 'phone') return PASSED
    const status = await step.wait(statusOf(verifyFlowId))
    // Without a status or a remembered flow the result can't be matched to this attempt.
    if (!status || !flow) return FOREIGN
    if (form.isLegalPerson) return judgeLegalPerson(status)

    // Remembered for `onAuthorizationChange`, which sends a letter chosen later only if this is
    // true.
    flow.identityVerified = isIdentityVerified(status)
    const letter = authorizationFile.value
    // True if the letter now chosen is the one already uploaded in this flow. After uploading key
    // "a1", choosing "b2" makes it false, so the new letter doesn't pass for the submitted one.
    const verdict = evaluateTrusteeResult(status, Boolean(letter && letter.ossKey === flow.submittedLetter))
    return verdict === 'wants letter' ? submitAuthorizationFile(step, verifyFlowId) : verdict
  }

  async function submitAuthorizationFile(step: Step, verifyFlowId: string) {
    const letter = authorizationFile.value
    if (!letter) return askForLetter()
    // Held in a constant across the awaits below: if `create` replaces `flow` meanwhile, the
    // uploaded letter is still noted on the flow it belongs to.
    const current = flow ?? stopWith('核身流程已失效，请重新完成企业核身')
    if (!letter.fileName) stopWith('授权书文件信息不完整，请重新上传')

    const { companyCertNo, frontFileUrl, frontFileName } = current.command
    const upload = () =>
      uploadOrgAuthFile({
        channel,
        verifyFlowId,
        companyCertNo,
        frontFileUrl,
        frontFileName,
        fileList: [letter],
        userId: useUserStore().userModel?.userBaseId ?? '',
        orgVerifyCreateCommand: current.command,
      })
    authFileSubmitting.value = true
    // `finally` resets the flag after a failed upload as well, or the page would stay in its
    // submitting state.
    await step.send(upload).finally(() => (authFileSubmitting.value = false))
    // Noted only after the upload has succeeded, so a letter that failed doesn't count as
    // submitted.
    current.submittedLetter = letter.ossKey

    const status =
      (await step.wait(statusOf(verifyFlowId))) ?? stopWith('核身结果与当前流程不一致，请重新查询')
    const lastApplication = async () =>
      (await queryCompanyEsignStatus({ companyId, certChannel: channel })).model?.lastApplyRecord
    // The letter's own verdict comes first. Only when it is null or undefined is the last
    // application fetched and judged, which spares a request otherwise.
    return judgeLetter(status) ?? judgeApplication(await lastApplication(), verifyFlowId)
  }

  const verification = useEsealIdentityVerification({
    scene: 'enterprise',
    form,
    identity: () => [form.isLegalPerson, company.data.value],
    rules,
    obstacle,
    create,
    resend: resendEnterpriseVerifyCode,
    checkCode: checkEnterpriseVerifyCode,
    judge,
    successTitle: '企业核身成功',
  })
  // The two roles have different rules, so marks from one role's fields don't apply to the other.
  watch(
    () => form.isLegalPerson,
    () => verification.checkedFields.clear(),
  )

  /** A trustee who has proven themselves hands the letter in by choosing it. */
  function onAuthorizationChange({ ossKey, fileName, fileUrl }: FileChangePayload) {
    // Set before `onConfirm`, because `submitAuthorizationFile` reads the letter from this ref. An
    // empty key means that the file was removed, and nothing is sent.
    authorizationFile.value = ossKey ? { fileType: '10', ossKey, fileName, fileUrl } : undefined
    if (ossKey && verification.attempt.isProven && flow?.identityVerified)
      void verification.onConfirm(submitAuthorizationFile)
  }

  return {
    company,
    form,
    verification,
    faceEntryEnabled,
    authorizationFile,
    authFileSubmitting,
    onAuthorizationChange,
  }
}
