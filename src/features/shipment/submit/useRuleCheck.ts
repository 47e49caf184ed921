import type { Step } from '@/hooks/command/step'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import type { PublishPageContext } from '../context/context'
import { placePage } from '../pages'
import type { Facts, PublishValidationIssue } from './rule'
import { validatePublishForm } from './rules'

/** Checks a form by its rules, and leads the user to the first one that is broken. */
export function useRuleCheck(context: PublishPageContext, options: Pick<Facts, 'skipAddressRules'> = {}) {
  const { form, visible, route, price, invoice, agreement, validLimitDays } = context
  const page = usePage()

  function openRemedy({ field, open }: PublishValidationIssue) {
    // The user may have been quicker, and gone there himself.
    if (!open || !page.onTop) return
    if (open === 'editor') context.openField(field)
    else void context.openPage(placePage, open)
  }

  function showIssue(issue: PublishValidationIssue) {
    context.scrollToField(issue.field)
    if (issue.open) toast.show(issue.text, { duration: 1500, closed: () => openRemedy(issue) })
    else if (issue.text) toast.show(issue.text)
  }

  return async function checkRules(step: Step, { isDraft }: Pick<Facts, 'isDraft'>) {
    const issue = await step.wait(
      validatePublishForm({
        ...options,
        form,
        visible,
        isDraft,
        routeStatus: route.status.value,
        validLimitDays: validLimitDays.value,
        isAgreed: agreement.isAgreed.value,
        checkPriceLimit: price.checkLimit,
        checkGuarantee: context.guarantee.findComplaint,
        ensureMainBodyContractSigned: invoice.ensureMainBodyContractSigned,
      }),
    )
    if (issue) showIssue(issue)
    return !issue
  }
}
