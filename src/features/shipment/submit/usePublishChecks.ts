/*
 * Binds each check to the form and the context of one page, and gives it a name by which a host
 * can put it into the list for `usePublishSubmit`. A check answers true when the sending may go
 * on.
 */
import type { PublishPageContext } from '../context/context'
import { isQuantityInDoubt } from '../goods/quantity-check'
import { useQuantityGate } from '../goods/useQuantityGate'
import { checkPublishEntrustFee, checkShortHaul, completeRegions, rightToPublish } from './checks'
import type { RuleList } from './rule'
import { whenPublishing, type PublishCheck } from './usePublishSubmit'
import { useRuleCheck } from './useRuleCheck'

/** What may be asked before a form is sent. Each host lists those that it needs, in its order. */
export function usePublishChecks(context: PublishPageContext, rules: RuleList) {
  const { form, pages, openPage, guarantee } = context
  const checkRules = useRuleCheck(context, rules)
  const redirectForQuantityCheck = useQuantityGate(() => openPage(pages.goods, {}))

  return {
    shortHaul: step => checkShortHaul(step, form),
    // A check has to answer with a boolean, so a demand that is met becomes true, whatever it
    // resolves with.
    rights: step => step.demand(rightToPublish(form)).then(() => true),
    entrustFee: whenPublishing(step => checkPublishEntrustFee(step, form)),
    rules: (step, action) => checkRules(step, { isDraft: action === 'save' }),
    async quantity(step) {
      if (isQuantityInDoubt(form.goodsItemInfo)) step.demandUser()
      // The gate answers true when it takes the user elsewhere, which has to stop the sending,
      // hence the negation.
      return !(await redirectForQuantityCheck(form.goodsItemInfo))
    },
    regions: step => completeRegions(step, form),
    guarantee: () => guarantee.validateGuaranteeBeforeSubmit(),
  } satisfies Record<string, PublishCheck>
}
