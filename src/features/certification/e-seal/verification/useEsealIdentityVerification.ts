/*
 * Runs the identity check for a person's or an enterprise's e-seal, with their differences
 * supplied by `setting`. One command gets a text message code, creating the flow or reusing it;
 * the other proves the signer by code or face, asks the judge and acts on the verdict. Both work
 * on a shared attempt, which is replaced as soon as the form or the identity changes, so a late
 * answer cannot reach a newer attempt. Neither command does anything while the other runs.
 */
import { computed, reactive, ref, watch, type Ref } from 'vue'
import {
  ESEAL_CHANNEL,
  type resendPersonalVerifyCode,
  type checkPersonalVerifyCode,
  type Signatory,
  type VerifyFlow,
  type VerifyMethod,
} from '@/api/certification/e-seal'
import { until } from '@/async/until'
import { useCountdown } from '@/async/useCountdown'
import { question } from '@/components/floating/question'
import { acceptedAgreement, type EsealScene } from '../agreement'
import { beginVisit, newVisitAddress, withFaceToken } from '../visit'
import { esealFacePage } from '../../pages'
import { CertificationRights } from '../../rights'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { navigateBack, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { complaintsOf, type FieldRules } from '@/utils/rules'
import { Stopped } from '@/utils/stopped'
import { validateSmsCodeWithToast } from '@/utils/validation'
import { PHONE_RULES, type SignerForm } from './signer-form'
import { useEsealExit } from './useEsealExit'
import type { Verdict } from './verdicts'

type Judge = (step: Step, verifyFlowId: string) => Promise<Verdict>

/** What a person's e-seal and an enterprise's do differently. */
interface EsealSetting {
  scene: EsealScene
  form: SignerForm
  /** What is proven beside the form: a change of it starts over. */
  identity: () => unknown[]
  /**
   * A function, so that `faults` evaluates the rules again when something reactive they read
   * changes.
   */
  rules: () => FieldRules<SignerForm>
  /** Why nothing can be sent yet, where no field is to blame. */
  obstacle: () => string | undefined
  create: (method: VerifyMethod, signatory: Signatory) => Promise<{ model: VerifyFlow | null }>
  resend: typeof resendPersonalVerifyCode
  checkCode: typeof checkPersonalVerifyCode
  /** After a right code, or back from the face check. */
  judge: Judge
  successTitle: string
}

const channel = ESEAL_CHANNEL
const RIGHTS = {
  personal: CertificationRights.personalESign,
  enterprise: CertificationRights.enterpriseESign,
}
const BY_CODE = { verifyType: 20, faceAuthMode: '', redirectUrl: '' } as const
/**
 * Has no `redirectUrl`, unlike `BY_CODE`: the address holds a new session id each time, so
 * `proveByFace` adds it.
 */
const BY_FACE = { verifyType: 10, faceAuthMode: 100 } as const

/** `isProven`: the user has done their part, and only the service's word is missing. */
const newAttempt = () => ({ verifyFlowId: '', isProven: false, faceStatusRetry: false })

/** Proves who a signer is: by a code from a text message, or by their face. */
export function useEsealIdentityVerification(setting: EsealSetting) {
  const { form, scene } = setting
  const page = usePage()
  const exit = useEsealExit()
  const countdown = useCountdown(60)
  const faceResultNotice = question<void, true>()
  const attempt = ref(newAttempt())
  const checkedFields = reactive(new Set<string>())

  // Phone rules apply only when proving by code. For a face check the spread `false` adds nothing,
  // so an empty phone is no fault.
  const faults = computed(() =>
    complaintsOf({ ...setting.rules(), ...(form.authType === 'phone' && PHONE_RULES) }, form),
  )

  // Emptying the flow id makes the next code create a new flow instead of resending on the old
  // one, and stopping the countdown lets the user ask for it at once.
  function startOver() {
    attempt.value = newAttempt()
    form.smsCode = ''
    countdown.stop()
  }
  // `smsCode` is left out on purpose of the comparison: typing the code must not discard the flow
  // it belongs to.
  const whoAndHow = () =>
    JSON.stringify([form.name, form.idNumber, form.phone, form.authType, setting.identity()])
  // Runs within the assignment itself. With the default timing, an answer arriving before the next
  // flush would still find the old attempt and be accepted.
  watch(whoAndHow, startOver, { flush: 'sync' })

  /** Stops the command when the form was changed while it waited. */
  async function forThisAttempt<Result>(work: Promise<Result>) {
    // The object itself is the token: `startOver` puts a new one in its place, so another object
    // after the wait means that the answer belongs to an abandoned attempt.
    const mine = attempt.value
    const result = await work
    if (mine !== attempt.value) throw new Stopped()
    return result
  }

  // An obstacle is reported first, since no field can cure it. Otherwise each faulty field is
  // marked as checked, which makes `complaintOf` show its complaint, and the command stops.
  function demandValid() {
    const obstacle = setting.obstacle()
    if (obstacle) stopWith(obstacle)
    const faulty = Object.keys(faults.value)
    for (const field of faulty) checkedFields.add(field)
    if (faulty.length) throw new Stopped()
  }

  // Needs an accepted agreement, whose serial number goes into the flow. The signatory is read
  // from the form before sending, and the telephone stays empty for a face check.
  async function createFlow(step: Step, how: Pick<VerifyMethod, keyof typeof BY_CODE>, userTelephone = '') {
    const { agreementSerialNo } = acceptedAgreement(scene) ?? stopWith('协议信息已失效，请返回重新阅读协议')
    const signatory = { userName: form.name, userCertNo: form.idNumber, userTelephone }
    const create = () => setting.create({ channel, agreementSerialNo, ...how }, signatory)
    return (await forThisAttempt(step.send(create))).model ?? {}
  }

  /** A new company comes here straight from its certification, and needs no right. */
  const needs = acceptedAgreement(scene)?.fromOnboarding ? undefined : RIGHTS[scene]

  const sendCode = useCommand({
    needs,
    async run(step) {
      // `submitting` is declared further down, which works because it is read only when the
      // command runs.
      if (submitting.value) return
      if (countdown.left || attempt.value.isProven) return
      demandValid()
      // The first request creates the flow and later ones resend on it, so the id that
      // `proveByCode` uses stays the same. After a change of phone number the id is empty again,
      // and a flow for the new number is created.
      const { verifyFlowId } = attempt.value
      if (verifyFlowId) await forThisAttempt(step.send(() => setting.resend({ channel, verifyFlowId })))
      else {
        const flow = await createFlow(step, BY_CODE, form.phone)
        attempt.value.verifyFlowId = flow.verifyFlowId || stopWith('创建核身流程失败，请重试')
      }
      // A code typed earlier is cleared once a new one is sent. This doesn't start over, as the
      // watcher ignores `smsCode`.
      form.smsCode = ''
      void countdown.start()
    },
  })

  async function proveByCode(step: Step) {
    const { verifyFlowId } = attempt.value
    if (!verifyFlowId) stopWith('请先获取验证码')
    await step.ask(validateSmsCodeWithToast(form.smsCode))
    const check = () => setting.checkCode({ channel, verifyFlowId, checkCode: form.smsCode })
    await forThisAttempt(step.send(check))
    // Reached only when the check didn't throw: a wrong code leaves the countdown running.
    countdown.stop()
  }

  async function proveByFace(step: Step) {
    const { sessionId, redirectUrl } = newVisitAddress('face')
    const { verifyFlowId, authUrl, faceToken } = await step.wait(
      createFlow(step, { ...BY_FACE, redirectUrl }),
    )
    if (!verifyFlowId || !authUrl) stopWith('获取人脸核身地址失败，请重试')
    const url = withFaceToken(authUrl, faceToken) ?? stopWith('人脸核身地址无效，请重试')
    attempt.value.verifyFlowId = verifyFlowId

    beginVisit({ scene: 'face', sessionId, url, end: () => navigateBack() })
    await esealFacePage.open({ scene: 'face', sessionId }).catch(() => stopWith('打开人脸验证失败，请重试'))
    // Coming back is not enough: once this page is on top again, the user must also answer the
    // notice. Until then the attempt isn't proven, and another confirm would open a new face
    // check.
    await forThisAttempt(step.wait(until(() => page.onTop)))
    await forThisAttempt(step.ask(faceResultNotice.ask()))
    attempt.value.faceStatusRetry = true
  }

  async function follow({ is, text }: Verdict) {
    // `&&=` can only switch the flag off: it stays on while the face result is undecided and drops
    // with any other verdict.
    attempt.value.faceStatusRetry &&= is === 'undecided'
    if (is === 'passed') return exit.finish(text ?? setting.successTitle)
    // The page is left before the toast is shown. A foreign answer keeps the page but drops the
    // flow, while undecided and waiting keep both, so the user can confirm again.
    if (is === 'over') await exit.onBack()
    if (is === 'foreign') startOver()
    if (text) toast.show(text)
  }

  const confirm = useCommand({
    needs,
    async run(step, judge: Judge = setting.judge) {
      if (sendCode.isRunning.value) return
      demandValid()
      // After an undecided verdict the attempt is already proven, so the next confirm skips the
      // code or face and only asks the judge again, with the same flow id.
      if (!attempt.value.isProven) await (form.authType === 'face' ? proveByFace : proveByCode)(step)
      attempt.value.isProven = true
      // Started outside `step.wait`: it may hand in a letter, which must go on when the user leaves the page.
      const verdict = await forThisAttempt(judge(step, attempt.value.verifyFlowId))
      await follow(await step.wait(verdict))
    },
  })

  // The written type breaks a circle of inference: the two commands read each other's running
  // state.
  const submitting: Ref<boolean> = confirm.isRunning
  const isBusy = computed(() => sendCode.isRunning.value || submitting.value)

  return reactive({
    ...exit,
    form,
    attempt,
    countdown,
    faceResultNotice,
    checkedFields,
    // A complaint shows only for a field marked as checked, though `canGetCode` counts the faults
    // of unmarked fields too.
    complaintOf: (field: keyof SignerForm) => (checkedFields.has(field) ? faults.value[field] : undefined),
    canGetCode: computed(
      () =>
        !isBusy.value &&
        !countdown.left &&
        !attempt.value.isProven &&
        !setting.obstacle() &&
        !Object.keys(faults.value).length,
    ),
    isBusy,
    sendingCode: sendCode.isRunning,
    submitting,
    onGetCode: sendCode.run,
    /** Takes a `judge` in place of the setting's, for what follows once the person is verified. */
    onConfirm: confirm.run,
    startOver,
  })
}

export type EsealVerification = ReturnType<typeof useEsealIdentityVerification>
