/*
 * Leads from the classic form to the full one. A single command takes the conditions in a fixed
 * order, from the user's standing as a shipper and the licence to the form's rules, the guarantee
 * and the times; the fee and the short haul come last before the page opens.
 */
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { isFindDriver } from '@/features/shipment/model/kinds'
import { oldPublishPage } from '@/features/shipment/pages'
import { checkShortHaul, fillEntrustFee } from '@/features/shipment/submit/checks'
import { useRuleCheck } from '@/features/shipment/submit/useRuleCheck'
import { useCommand } from '@/hooks/command/useCommand'
import { ensureShipper } from '../entries'
import { NEXT_STEP_RULES } from './next-step-rules'
import { checkShippingTimes } from './times'

/** "下一步". The full form finds the shipment in the draft. */
export function useNextStep(context: PublishPageContext) {
  const { form, guarantee } = context
  const checkRules = useRuleCheck(context, NEXT_STEP_RULES)

  return useCommand({
    async run(step) {
      await ensureShipper(step)
      await step.ask(ensureBusinessLicenseApproved())
      await step.ask(checkRules(step, { isDraft: false }))
      await step.ask(guarantee.validateGuaranteeBeforeSubmit())
      // Times count only while a driver is sought. In that case the rules above have already asked
      // for a loading time.
      if (isFindDriver(form)) await step.ask(checkShippingTimes(form.shippingInfo))
      await fillEntrustFee(step, form)
      await step.ask(checkShortHaul(step, form))
      await oldPublishPage.open({})
    },
  })
}
