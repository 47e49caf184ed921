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
}

/** What opens once the user has read the complaint: the field's own editor, or the page of a place. */
export type Remedy = 'editor' | PlaceQuery

type Condition = (form: PublishFormData, facts: Facts) => unknown
type Question<Answer> = (form: PublishFormData, facts: Facts) => Answer | Promise<Answer>

/** It holds only while its field shows: nobody is sent to a row that isn't there. */
export type PublishRule = { field: FieldTarget; open?: Remedy; applies?: Condition } & (
  | { when: Question<unknown>; text: string }
  /** For a check that has its own words; it has none when all is well. */
  | { says: Question<string | false | null | undefined> }
)

export interface PublishValidationIssue {
  field: FieldTarget
  /** '' when the check has spoken for itself, or the remedy opens without a word. */
  text: string
  open?: Remedy
}

/** In the order in which the user is told. Rules that always go together are one entry. */
export type RuleList = (PublishRule | PublishRule[])[]

/** These rules, for the forms that meet a condition. */
export const only = (condition: Condition, ...rules: RuleList): PublishRule[] =>
  rules.flat().map(rule => ({
    ...rule,
    applies: (form, facts) => condition(form, facts) && (!rule.applies || rule.applies(form, facts)),
  }))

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
export async function firstIssue(rules: RuleList, facts: Facts): Promise<PublishValidationIssue | undefined> {
  for (const rule of rules.flat()) {
    if (!shows(rule.field, facts) || (rule.applies && !rule.applies(facts.form, facts))) continue
    const text = await complaintOf(rule, facts)
    if (text !== undefined) return { field: rule.field, text, open: rule.open }
  }
  return undefined
}
