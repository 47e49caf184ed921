// One record that several people change at the same time.
import { isSame } from './records'

/** Fields that are only taken over together, such as a place with its coordinates. */
export interface Part<Form> {
  /** What people enter in it, as plain data. */
  read: (form: Form) => unknown
  take: (form: Form, stored: Form) => void
}

export const partOf = <Form extends object>(...fields: (keyof Form)[]): Part<Form> => ({
  read: form => fields.map(field => form[field]),
  take(form, stored) {
    for (const field of fields) form[field] = stored[field]
  },
})

/**
 * What others have changed since `known[0]`: `news` where the user has left it alone, `clashes` where they
 * haven't. The rest of `known` is what the user has sent, which is no change by others.
 */
export function sortNews<Form, One extends Part<Form>>(
  parts: One[],
  { form, known, stored }: { form: Form; known: Form[]; stored: Form },
) {
  const agrees = (part: One, one: Form, other: Form) => isSame(part.read(one), part.read(other))
  const moved = parts.filter(part => !known.some(one => agrees(part, one, stored)))
  const isClash = (part: One) => !agrees(part, form, known[0]) && !agrees(part, form, stored)
  return { news: moved.filter(part => !isClash(part)), clashes: moved.filter(isClash) }
}
