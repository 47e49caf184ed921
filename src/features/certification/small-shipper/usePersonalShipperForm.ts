/*
 * Holds the state and the submission of the form on which a person shipping in their own name
 * gives identity card and phone. Loading fills `card` and `phone` and keeps the loaded card apart,
 * which decides what is locked and what counts as changed. On submit the fields are checked, then
 * the person is proven by text message code and identity checks, and then the card is registered
 * or, in update mode, changed.
 */
import { computed, reactive } from 'vue'
import { useCommand } from '@/hooks/command/useCommand'
import { stopAtDialog, stopWith, type Step } from '@/hooks/command/step'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { AccountRights } from '@/features/account/rights'
import { useRepeatSubmitGuard } from '@/features/platform/useRepeatSubmitGuard'
import { RealNameStatus } from '@/configs/business-enums'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { complaintsOf, type FieldRules } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { continueSmeOnboardingEsign } from '../e-seal/onboarding'
import { demandUnsubmitted, endCertification, type Certification } from '../form/certification'
import { useComplaints } from '../form/useComplaints'
import { demandSmsCode, judgeTwoFactors, passesThreeFactors } from '../identity/checks'
import { loadOwnRealName } from '../identity/real-name'
import { blankIdCard, idCardOfRealName, idCardRules, type IdCard } from '../papers/id-card'
import { changePersonalShipper, registerPersonalShipper } from './commands'

const CARD_RULES = idCardRules({
  photos: '请上传身份证照片',
  name: '请输入姓名',
  number: '请输入身份证号',
  minor: '须年满18周岁',
})

const PHONE_RULES: FieldRules<{ mobile: string; code: string }> = {
  mobile: [
    [({ mobile }) => !mobile, '请输入手机号'],
    [({ mobile }) => !VALIDATION_PATTERNS.phone.test(mobile), '手机号格式不正确'],
  ],
  code: [[({ code }) => !code, '请输入短信验证码']],
}

/** A person who ships in their own name: they register with their identity card, or show a new one. */
export function usePersonalShipperForm(certification: Certification) {
  const user = useUserStore()
  const leave = useLeave()
  const isUpdate = certification.mode === 'update'
  const card = reactive(blankIdCard())
  const phone = reactive({ mobile: '', code: '' })
  const recognised = reactive({ front: false, back: false })
  const repeatGuard = useRepeatSubmitGuard({
    fields: ['name', 'idCardNo', 'validEndDate', 'isLongTerm'].map(key => ({ key })),
  })

  /** What the platform has. */
  const known = useLoaded(async () => {
    // An update starts from the legal person in the certification and doesn't ask for the real
    // name; the spread makes a separate copy of that card.
    const realName = isUpdate ? undefined : await loadOwnRealName()
    const stored = isUpdate ? { ...certification.form.legalPerson } : idCardOfRealName(realName)
    // The first number that isn't empty wins. In an update there is no real name loaded, so the
    // company's phone comes first.
    const mobile =
      realName?.telephone || certification.stored?.companyDTO?.phone || user.userModel?.phoneNum || ''
    Object.assign(card, stored)
    phone.mobile = mobile
    if (isUpdate) repeatGuard.setOriginData(stored)
    // `card` received the values by copy, so the user's edits leave this one as it was. It later
    // serves as `before` in a change.
    return { card: stored, mobile }
  })

  /** What the platform already has is locked; what it lacks can always be filled in. */
  const locked = computed(() => {
    // Judged by the loaded data and not by `card`, or a field would lock as soon as the user had
    // typed into it. Until loading ends nothing is locked, and the photos lock only when both
    // sides are stored.
    const { card: stored, mobile } = known.data.value ?? {}
    return {
      photos: !isUpdate && Boolean(stored?.idCardFrontOsskey && stored.idCardBackOsskey),
      number: Boolean(stored?.idCardNo),
      mobile: Boolean(mobile),
    }
  })

  const { complaints, demandValid } = useComplaints(() => ({
    ...complaintsOf(CARD_RULES, card),
    ...complaintsOf(PHONE_RULES, phone),
  }))

  // Each check stops the command when it fails, so the later ones run only for a person who passed
  // the earlier: first the code sent to the phone, then name and number, then these together with
  // the phone.
  async function demandProvenPerson(step: Step) {
    await demandSmsCode(step, phone.mobile, phone.code)
    const { isPassed, reason } = await judgeTwoFactors(step, card)
    if (!isPassed) stopAtDialog(reason || '请核实证件准确性')
    if (!(await passesThreeFactors(step, card, phone.mobile)))
      stopWith('手机号、姓名与身份证号校验未通过，请核对后重试')
  }

  async function register(step: Step) {
    // The proof runs inside the sending, ahead of the registration, so a failed check leaves
    // nothing registered.
    await step.send(async () => {
      await demandProvenPerson(step)
      await registerPersonalShipper(step, card, phone.mobile)
    })
    endCertification(certification)
    toast.success('创建中小货主-个人成功')
    // The shipper exists by now, so a failure here doesn't undo the registration. It is thrown on
    // to the command after the user's data has begun to reload, without waiting for that.
    await continueSmeOnboardingEsign(step, { scene: 'personal' }).catch((failure: unknown) => {
      // Whoever has gone back sees a page that doesn't know their company yet.
      void user.reloadUser()
      throw failure
    })
  }

  async function change(step: Step, before: IdCard) {
    // The repeat check is asked only of someone whose real name is already approved; it was given
    // the stored card on loading.
    if (user.userModel?.realNameStatus === RealNameStatus.AUTH_SUCCESS)
      await step.ask(repeatGuard.checkBeforeSubmit(card))
    const { companyId } = certification.form
    const isApproved = await step.send(async () => {
      await demandProvenPerson(step)
      return changePersonalShipper(step, { companyId, card, before, recognised })
    })
    // Reloaded before leaving, because the change may have altered the user's real-name status.
    await user.loadUserInfo(true)
    await leave(isApproved ? '审核已通过' : '提交成功')
  }

  const submit = useCommand({
    failureText: '提交失败',
    needs: isUpdate ? AccountRights.changePapers : undefined,
    async run(step) {
      // Without loaded data there is no stored card to compare with, so a submit before that does
      // nothing.
      if (!known.data.value) return
      demandUnsubmitted(certification)
      demandValid()
      await (isUpdate ? change(step, known.data.value.card) : register(step))
    },
  })

  return { known, card, phone, recognised, locked, complaints, submit }
}
