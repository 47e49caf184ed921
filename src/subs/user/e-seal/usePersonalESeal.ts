/*
 * Prepares the signer form of a personal e-seal and hands it to the shared identity verification.
 * If the user has a member id, two lookups start at setup: one fills in name, number and phone
 * from the real-name record, the other preselects the method of the latest certification. Both
 * write to the same reactive form that the verification reads, and they may answer in either
 * order.
 */
import { reactive, ref } from 'vue'
import {
  ESEAL_CHANNEL,
  PERSONAL_CERT_CHANNEL,
  checkPersonalVerifyCode,
  createPersonalVerify,
  queryPersonalEsignCert,
  queryPersonalVerifyStatus,
  resendPersonalVerifyCode,
} from '@/api/certification/e-seal'
import { latest } from '@/async/latest'
import {
  FOREIGN,
  judgePerson,
  PASSED,
  statusOfFlow,
} from '@/features/certification/e-seal/verification/verdicts'
import { EsignStatus } from '@/features/certification/esign-status'
import { loadOwnRealName } from '@/features/certification/identity/real-name'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import {
  authTypeOf,
  blankSignerForm,
  identityRules,
} from '@/features/certification/e-seal/verification/signer-form'
import { useEsealIdentityVerification } from '@/features/certification/e-seal/verification/useEsealIdentityVerification'

export function usePersonalESeal() {
  const user = useUserStore()
  const loginPhone = asText(user.userModel?.phoneNum)
  const form = reactive({ ...blankSignerForm(), phone: loginPhone })
  /** Name and number are those of their real-name record. */
  const identityLocked = ref(false)
  // The last phone number filled in by code. lastMethod compares the form with it to tell a typed
  // number from a prefilled one.
  let knownPhone = loginPhone

  const realName = latest(loadOwnRealName, record => {
    // A phone the user has already altered is kept. knownPhone moves along with the form, or else
    // the prefilled number would look typed and lastMethod would not preselect anything.
    if (form.phone === loginPhone) form.phone = knownPhone = asText(record?.telephone) || loginPhone
    form.name = asText(record?.realName)
    form.idNumber = asText(record?.idNumber)
    // A record with a missing name or a number that fails the pattern leaves the identity
    // unlocked.
    identityLocked.value = Boolean(form.name) && VALIDATION_PATTERNS.idNumber.test(form.idNumber)
  })

  const verification = useEsealIdentityVerification({
    scene: 'personal',
    form,
    identity: () => [],
    rules: () => identityRules('创建人'),
    // Name and number are overwritten when the record arrives, hence the obstacle while it loads.
    obstacle: () => (realName.isRunning.value ? '实名资料加载中，请稍候' : undefined),
    create: (method, signatory) => createPersonalVerify({ ...method, ...signatory, userBankCardNo: '' }),
    resend: resendPersonalVerifyCode,
    checkCode: checkPersonalVerifyCode,
    async judge(_step, verifyFlowId) {
      // The phone method passes without a query; the others ask for the state of this very flow,
      // and an answer that doesn't belong to it counts as FOREIGN.
      if (form.authType === 'phone') return PASSED
      const { model } = await queryPersonalVerifyStatus({
        channel: ESEAL_CHANNEL,
        verifyFlowId,
        userCertNo: form.idNumber,
      })
      const status = statusOfFlow(verifyFlowId, model)
      return status ? judgePerson(status) : FOREIGN
    },
    successTitle: '个人核身成功',
  })

  const lastMethod = latest(
    (memberId: string) => queryPersonalEsignCert({ memberId, channel: PERSONAL_CERT_CHANNEL }),
    ({ model }) => {
      const { signStatus, certMethod } = model?.latestResult ?? {}
      // The answer may come late, so one sign of a choice or of a running flow is enough to leave
      // the method alone.
      const hasBegun =
        form.authType !== 'phone' ||
        form.phone !== knownPhone ||
        form.smsCode ||
        verification.isBusy ||
        verification.attempt.verifyFlowId
      if (!hasBegun && EsignStatus.wordOf(signStatus)) form.authType = authTypeOf(certMethod)
    },
  )

  const memberId = user.memberModel?.id
  if (memberId) {
    realName.run().catch(() => toast.show('实名资料加载失败，请手动填写姓名和身份证号'))
    lastMethod.run(memberId).catch(() => toast.show('历史认证资料加载失败，请手动选择认证方式'))
  }

  return { form, verification, identityLocked, identityLoading: realName.isRunning }
}
