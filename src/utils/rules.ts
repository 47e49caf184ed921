/** One row of a table of rules: when it is broken, and what the user is told then. */
export type Rule<Subject> = readonly [isBroken: (subject: Subject) => unknown, complaint: string]

/** What the first broken rule says; undefined when all hold. */
export const firstComplaint = <Subject>(rules: readonly Rule<Subject>[], subject: Subject) =>
  rules.find(([isBroken]) => isBroken(subject))?.[1]

/** The rules of a form whose fields each show their own complaint. */
export type FieldRules<Subject> = Record<string, readonly Rule<Subject>[]>

/** By field; only those that have one. */
export type Complaints = Record<string, string | undefined>

export const complaintsOf = <Subject>(rules: FieldRules<Subject>, subject: Subject): Complaints =>
  Object.fromEntries(
    Object.entries(rules)
      .map(([field, ownRules]) => [field, firstComplaint(ownRules, subject)])
      .filter(([, complaint]) => complaint),
  )
