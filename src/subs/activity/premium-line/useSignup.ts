/*
 * Runs the sign-up page: it loads the configuration and the agreements, fills in what is known of
 * the user, and submits the form. Submitting goes through the rules, then the consent, then the
 * request, and ends on the success page. The configuration, agreements and user load
 * independently, and a failure of one doesn't hold up the others.
 */
import { computed, reactive, shallowRef } from 'vue'
import { AgreementDisplayLocation, type Agreement } from '@/api/account/agreements'
import { fetchPremiumLineActivityConfig, submitPremiumLineSignup } from '@/api/marketing/premium-line'
import { orNothing } from '@/async/or-nothing'
import { loadAgreements, openAgreement } from '@/features/account/agreements/documents'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { firstComplaint } from '@/utils/rules'
import type { EventProperties } from '@/utils/track/properties'
import { getPremiumLineUserPhone, signupSuccessPage, trackPremiumLineEvent } from './campaign'
import { PREMIUM_LINE_DEFAULT_CONFIG } from './defaults'
import { blankForm, SIGNUP_RULES, toSignupRequest } from './signup-form'

export function useSignup() {
  const user = useUserStore()
  const form = reactive(blankForm())
  const track = (event: string, extra?: EventProperties) => trackPremiumLineEvent(event, form.identity, extra)

  // The defaults wait for the platform's answer: a route ticked among them might not be among its own.
  const config = useLoaded(async () => ({
    ...PREMIUM_LINE_DEFAULT_CONFIG,
    ...(await orNothing(fetchPremiumLineActivityConfig(), '获取活动配置失败:'))?.model,
  }))

  // Replaced as a whole, so a shallow ref is enough. It stays empty if loading fails.
  const agreements = shallowRef<Agreement[]>([])
  const agreementNames = computed(() => agreements.value.map(({ shortName }) => shortName).join(''))
  void orNothing(loadAgreements(AgreementDisplayLocation.S30), '获取协议失败:').then(
    loaded => (agreements.value = loaded ?? []),
  )

  // Runs once with the stored user and again after the reload. `||=` fills only empty fields, so
  // what was typed in between stays.
  function prefill() {
    form.phone ||= getPremiumLineUserPhone()
    if (user.isMtUser) form.companyName ||= user.companyModel?.companyName ?? ''
  }
  // Without a login nothing is filled in and no user is requested.
  if (useTokenStore().isLogin) {
    prefill()
    void orNothing(user.reloadUser(), '获取用户信息失败:').then(prefill)
  }
  // Sent once for each use of this composable, under the identity that a blank form starts with.
  track('route_activity_form_exposure')

  function setAgreed(isAgreed: boolean) {
    form.agreed = isAgreed
    track('route_agreement_check', { click_position: isAgreed ? '勾选协议' : '勾选又取勾协议' })
  }

  async function read(agreement: Agreement) {
    track('route_activity_pdf_click')
    if (agreement.fileUrl) await openAgreement(agreement)
    else toast.show('协议加载中，请稍后重试')
  }

  // The last 协议 is cut from the joined names because the sentence adds its own: 《甲》协议 and 《乙》协议
  // read 《甲》协议《乙》协议, not with 协议 twice at the end. Without loaded agreements it says 相关协议.
  async function askForConsent() {
    const answer = await useGlobalMessageStore().choose({
      title: '温馨提示',
      msg: `您需要同意${agreementNames.value.replace(/协议$/, '') || '相关'}协议，才能报名成功。`,
      confirmButtonText: '同意',
      closeOnMask: false,
    })
    form.agreed = answer === 'confirm'
    // Closing the dialog without an answer isn't tracked, but it leaves the form without consent
    // just as a refusal does.
    if (answer !== 'dismiss')
      track('route_activity_pdf_confirm_click', { button_name: form.agreed ? '同意' : '取消' })
    return form.agreed
  }

  const submit = useCommand({
    async run(step) {
      track('route_activity_form_submit_click')
      // Checked before consent is asked for, so nobody agrees to a form that can't be sent yet.
      const complaint = firstComplaint(SIGNUP_RULES, form)
      if (complaint) stopWith(complaint)
      if (!form.agreed) await step.ask(askForConsent())

      // Taken before the request, so that the success page shows what was sent even if the form
      // changes meanwhile.
      const { identity } = form
      const request = toSignupRequest(form)
      // The last sign-up of a phone number counts.
      await step.send(() => submitPremiumLineSignup(request))
      // Whoever left the page during the request gets only the message and isn't pulled to the
      // success page.
      if (!step.isOnPage()) return step.done('报名成功')
      await signupSuccessPage.open({ routes: JSON.stringify(request.selectedRoutes), identity })
    },
  })

  return { form, config, agreements, setAgreed, read, submit }
}
