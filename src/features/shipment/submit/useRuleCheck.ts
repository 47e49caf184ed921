/*
 * Collects from the page's context what the rules ask for, waits for the first issue and shows it.
 * Route status, day limit and agreement are read when a check starts, so a change during the wait
 * counts only for the next one. The answer is true when no issue was found.
 */
import type { Step } from '@/hooks/command/step'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import type { PublishPageContext } from '../context/context'
import { firstIssue, type Facts, type PublishValidationIssue, type RuleList } from './rule'

/** Checks a form by its rules, and leads the user to the first one that is broken. */
export function useRuleCheck(context: PublishPageContext, rules: RuleList) {
  const { form, visible, route, price, invoice, agreement, validLimitDays } = context
  const page = usePage()

  function openRemedy({ field, open }: PublishValidationIssue) {
    // The user may have been quicker, and gone there themselves.
    if (!open || !page.onTop) return
    if (open === 'editor') context.openField(field)
    else void context.openPage(context.pages.address, open)
  }

  function showIssue(issue: PublishValidationIssue) {
    context.scrollToField(issue.field)
    // Without a text the remedy opens at once. With one it waits until the toast has closed, so
    // the user can read why they are led away.
    if (!issue.text) openRemedy(issue)
    else if (issue.open) toast.show(issue.text, { duration: 1500, closed: () => openRemedy(issue) })
    else toast.show(issue.text)
  }

  return async function checkRules(step: Step, { isDraft }: Pick<Facts, 'isDraft'>) {
    const issue = await step.wait(
      firstIssue(rules, {
        form,
        visible,
        isDraft,
        routeStatus: route.status.value,
        validLimitDays: validLimitDays.value,
        isAgreed: agreement.isAgreed.value,
        // Passed as a function, so the limit is looked up, and the busy text shown, only if a rule
        // gets that far.
        checkPriceLimit: () => step.wait(price.checkLimit(), { busy: '提交中...' }),
        checkGuarantee: context.guarantee.findComplaint,
        ensureMainBodyContractSigned: invoice.ensureMainBodyContractSigned,
      }),
    )
    if (issue) showIssue(issue)
    return !issue
  }
}
