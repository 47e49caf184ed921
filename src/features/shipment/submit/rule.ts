import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { FieldTarget } from '../context/field-guide'
import type { PlaceQuery } from '../pages'
import type { RouteStatus } from '../route/useRouteLoader'
import type { FieldKey } from '../templates/fields'

/** A form, and all that its rules need to know beside it. */
export interface Facts {
  form: PublishFormData
  visible: (key: FieldKey) => boolean
  routeStatus: RouteStatus
  validLimitDays: number
  isAgreed: boolean
  /** It is only saved for later. */
  isDraft: boolean
  /** What speaks against the price. */
  checkPriceLimit: () => Promise<string | undefined>
  /** What speaks against the cargo guarantee. */
  checkGuarantee: () => Promise<string | undefined>
  /** When it says false, the user has been told. */
  ensureMainBodyContractSigned: () => Promise<boolean>
  /** For a form that checks places, times and contacts in its own way. The mileage is checked all the same. */
  skipAddressRules?: boolean
}

/** What opens once the user has read the complaint: the field's own editor, or the page of a place. */
export type Remedy = 'editor' | PlaceQuery

type Question<Answer> = (form: PublishFormData, facts: Facts) => Answer | Promise<Answer>

/** It holds only while its field shows: nobody is sent to a row that isn't there. */
export type PublishRule = { field: FieldTarget; open?: Remedy } & (
  | { when: Question<unknown>; text: string }
  /** For a check that has its own words; it has none when all is well. */
  | { says: Question<string | false | null | undefined> }
)

export interface PublishValidationIssue {
  field: FieldTarget
  /** '' when the check has spoken for itself. */
  text: string
  open?: Remedy
}

export interface RuleGroup {
  /** For every form when it is missing. */
  applies?: (form: PublishFormData, facts: Facts) => boolean
  rules: PublishRule[]
}

/** No template hides these. */
const shows = (field: FieldTarget, { visible }: Facts) =>
  field === 'address' ||
  field === 'agreement' ||
  field === 'insuranceEntity' ||
  field === 'guaranteeTick' ||
  visible(field)

async function complaintOf(rule: PublishRule, facts: Facts) {
  if ('says' in rule) return (await rule.says(facts.form, facts)) || undefined
  return (await rule.when(facts.form, facts)) ? rule.text : undefined
}

/** One rule after the other, so that the platform is asked nothing while an earlier one is broken. */
export async function firstIssue(
  groups: RuleGroup[],
  facts: Facts,
): Promise<PublishValidationIssue | undefined> {
  for (const { applies, rules } of groups) {
    if (applies && !applies(facts.form, facts)) continue
    for (const rule of rules) {
      const text = shows(rule.field, facts) ? await complaintOf(rule, facts) : undefined
      if (text !== undefined) return { field: rule.field, text, open: rule.open }
    }
  }
  return undefined
}
