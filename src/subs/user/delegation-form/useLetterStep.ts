/*
 * Runs the letter step of the certification form, from live field checks to submission. `confirm`
 * takes one of two paths: online signing, which ends in a request for the legal person's phone
 * that `sendLink` then uses, or direct submission with an SMS code and an identity check. Both
 * paths end in `goToNextStep`, which submits the certification or opens the next step. The paths
 * share the reactive form, and `isAskingForPhone` connects the two halves of online signing.
 */
import { computed, ref, watch } from 'vue'
import {
  LETTER_UNDER_WAY,
  validateDelegatePhone,
  verifyCompanyAuthorizeApply,
} from '@/api/certification/authorisation'
import { CompanyType } from '@/configs/business-enums'
import { PROFILE_TAB_PATH } from '@/configs/routes'
import { letterFormPage } from '@/features/account/pages'
import { CertificationStep, openNextStep } from '@/features/account/papers'
import { isSignedOnline, isSmeEnterpriseOnboarding, trusteeOf } from '@/features/certification/form/model'
import { trusteeRules } from '@/features/certification/form/rules'
import { useCertificationStep } from '@/features/certification/form/useCertificationStep'
import { useComplaints } from '@/features/certification/form/useComplaints'
import { demandSmsCode, demandTwoFactors } from '@/features/certification/identity/checks'
import { letterRules, SignType, trusteePhoneRules } from '@/features/certification/papers/letter'
import { ensureEsignAccountsOpened, hasEsignAccounts } from '@/features/certification/signing/esign-service'
import { letterCommand } from '@/features/certification/submit/commands'
import { useStepCommand, type StepCommand } from '@/features/certification/submit/useStepCommand'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { useFieldCheck } from '@/hooks/useFieldCheck'
import { switchTab, usePage } from '@/kit/pages'
import { isRefusal } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { complaintsOf } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { downloadAuthorizationLetter } from './letter-template'
import { isLetterSigned, sendSigningLink } from './online-signing'
import { findPhoneInUse, tellPhoneInUse } from './phone-in-use'
import { resumeAfterFaceVerification, verifyLegalPerson } from './verify-legal-person'

/** These need no road permit: once the signing link is sent, the letter is their last step. */
const SHIPPERS: string[] = [CompanyType.SHIPPER, CompanyType.SMALL_SHIPPER, CompanyType.STATE_OWNED_COMPANY]

export function useLetterStep() {
  const { isOnlineSignature } = letterFormPage.useQuery()
  const page = usePage()
  const user = useUserStore()
  const message = useGlobalMessageStore()
  const visit = useCertificationStep(CertificationStep.LETTER)
  const { certification, track } = visit
  const { form } = certification
  const { letter } = form
  const isAskingForPhone = ref(false)
  const isLastStep = computed(() => certification.mode === 'update' || isSmeEnterpriseOnboarding(form))

  // A legal person who is their own trustee answers for the phone rules alone. For anybody else
  // the letter's and the trustee's rules apply too, and on a shared field the complaint spread
  // last, that of the phone rules, wins.
  const { complaints, demandValid } = useComplaints(() => ({
    ...(!letter.isLegalPersonTrustee && {
      ...complaintsOf(letterRules, letter),
      ...complaintsOf(trusteeRules, form.trustee),
    }),
    ...complaintsOf(trusteePhoneRules, letter),
  }))

  // A malformed number gives false, so no request is made for it. A refusal that arrives when
  // another page is on top opens no dialog there.
  useFieldCheck(
    () => letter.authorizedMobile,
    delegatePhone =>
      VALIDATION_PATTERNS.phone.test(delegatePhone) &&
      findPhoneInUse(
        validateDelegatePhone({
          delegatePhone,
          delegateIdCard: trusteeOf(form).idCardNo,
          operatorUserId: user.tokenInfoModel?.userId ?? '',
        }),
      ),
    refusal => refusal && page.onTop && tellPhoneInUse(refusal, form),
  )

  // Of the two method fields one is blank: a legal person reports how they are verified, anybody
  // else how the letter is signed.
  const trackButton = (event: string) =>
    track.event(event, {
      verify_type: letter.isLegalPersonTrustee ? String(letter.legalPersonVerifyMethod) : '',
      sign_method: letter.isLegalPersonTrustee ? '' : letter.signType,
      is_selected: letter.isLegalPersonTrustee,
    })

  async function submit(step: StepCommand) {
    try {
      // Leaves out a permit from an earlier try: it hasn't been checked, and doesn't show here.
      await step.submit(CertificationStep.LETTER)
    } catch (failure) {
      // A letter that is already under way isn't a failure for the user: they read the platform's
      // text and land on the profile tab. Every other failure is passed on.
      if (!isRefusal(failure, LETTER_UNDER_WAY)) throw failure
      await step.confirm({ title: '提示', msg: failure.text, showCancelButton: false })
      await switchTab(PROFILE_TAB_PATH)
    }
  }

  // The default is read at each call, so a change of mode or form counts up to that moment.
  // `sendLink` passes its own answer, because for some companies the step is the last one only
  // after the link is sent.
  async function goToNextStep(step: StepCommand, isLast = isLastStep.value) {
    if (isLast) return submit(step)
    if (step.isOnPage()) await openNextStep(CertificationStep.LETTER)
  }

  async function submitAuthorization(step: StepCommand) {
    // Throws on invalid fields, so nothing is sent for them.
    demandValid()
    const { authorizedMobile, authorizedPersonIdCardNo, authorizedPersonName, signType } =
      letterCommand(certification)
    const applied = {
      companyId: form.companyId,
      authorizedMobile,
      authorizedPersonIdCardNo,
      authorizedPersonName,
      signType,
    }
    // The order matters: a phone number that is taken ends the attempt before the SMS code is
    // checked, and the identity check comes last. `verifyLegalPerson` throws `Stopped` when it
    // hands over to the face check, so the next step isn't opened until the user has come back and
    // submitted again.
    await step.send(async () => {
      const refusal = await step.wait(findPhoneInUse(verifyCompanyAuthorizeApply(applied)))
      if (refusal) {
        step.demandUser()
        return tellPhoneInUse(refusal, form)
      }
      trackButton('cargo_btn_authorization_verify_submit')
      track.click('confirm')
      await demandSmsCode(step, authorizedMobile, letter.smsVerificationCode)
      if (letter.isLegalPersonTrustee) await verifyLegalPerson(step, form)
      else await demandTwoFactors(step, form.trustee, '二要素校验结果不一致')
      await goToNextStep(step)
    })
  }

  async function startOnlineSigning(step: StepCommand) {
    trackButton('cargo_btn_authorization_verify_submit')
    track.click('next')
    if (!user.isRealName)
      return message.notify('在线签约登录个人的账号必须实名通过，您可以用手机号登录后，进行实名认证')
    // Somebody who has signed already skips the question for a phone number and goes straight on.
    if (await step.wait(isLetterSigned(form.companyId))) {
      await step.confirm({ title: '提示', msg: '您已经签署成功，无需再次签署。', showCancelButton: false })
      return goToNextStep(step)
    }
    // Either answer opens the phone question: accounts that were opened just now, or accounts that
    // exist. The second query is spared when the first is true. The flag also opens `sendLink`,
    // which is closed until then.
    isAskingForPhone.value =
      (await ensureEsignAccountsOpened(step, certification)) || (await hasEsignAccounts(step, form.companyId))
  }

  // The path is chosen at each run from the form as it stands, so the form must be set before
  // `confirm.run()` is called.
  const confirm = useStepCommand(visit, step =>
    (isSignedOnline(form) ? startOnlineSigning : submitAuthorization)(step),
  )

  const sendLink = useStepCommand(
    visit,
    async (step, legalPhone: string) => {
      await sendSigningLink(step, form.companyId, legalPhone)
      // For a small shipper whose `isLastStep` is false, `SHIPPERS` still makes the argument true,
      // and the certification is submitted. A type outside that list opens the next step instead.
      // A link that couldn't be sent throws above and leaves the user where they are.
      await goToNextStep(step, isLastStep.value || SHIPPERS.includes(form.companyType))
    },
    { isOpen: () => isAskingForPhone.value },
  )

  const download = useCommand({
    failureText: '获取下载链接失败，请稍后重试',
    // The comma expression records the tap first and then returns the download's own result to the
    // command.
    run: step => (
      trackButton('cargo_btn_authorization_verify_download'),
      downloadAuthorizationLetter(step, certification)
    ),
  })

  const resume = useCommand({ run: step => resumeAfterFaceVerification(step, form) })
  onReturn(resume.run)
  // `once` ends the watcher after its first change, so later visits to the page don't start a
  // signing again. Those are left to `onReturn`.
  watch(
    () => visit.loaded.status.value === 'loaded' && page.onTop,
    () => {
      if (!isOnlineSignature) return resume.run()
      // Signing online is for a trustee who isn't the legal person. Both fields are set before
      // `confirm` runs, since it picks its path by them.
      Object.assign(letter, { isLegalPersonTrustee: false, signType: SignType.ONLINE })
      return confirm.run()
    },
    { once: true },
  )

  // Covers submission and the return from the face check. `sendLink` and `download` are commands
  // with their own running state.
  const isBusy = computed(() => confirm.isRunning.value || resume.isRunning.value)
  return { visit, complaints, isBusy, isLastStep, isAskingForPhone, confirm, sendLink, download }
}
