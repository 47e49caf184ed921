/** One row of a table of rules: when it is broken, and what the user is told then. */
export type Rule<Subject> = readonly [isBroken: (subject: Subject) => unknown, complaint: string]

/** What the first broken rule says; undefined when all hold. */
export const firstComplaint = <Subject>(rules: readonly Rule<Subject>[], subject: Subject) =>
  rules.find(([isBroken]) => isBroken(subject))?.[1]
