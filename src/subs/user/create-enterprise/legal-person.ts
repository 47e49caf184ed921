import { papersBefore, type Certification } from '@/features/certification/form/certification'
import { blankIdCard } from '@/features/certification/papers/id-card'
import { normalizeRecognizedText } from '@/features/certification/papers/photo'
import { formVariant } from './form-variant'

/**
 * After a change of the licence, which named `namedBefore`: the identity card of another legal person must not go out
 * with it. Where the card has rows, the user may have corrected a name that was misread.
 */
export function fitCardToLicence(certification: Certification, namedBefore: string) {
  const { form, recognitions } = certification
  const { licence, legalPerson: card } = form
  const [named, owner, earlier] = [licence.legalPerson, card.name, namedBefore].map(normalizeRecognizedText)
  const hasRows = formVariant(certification, 'enterprise') === 'professional'
  // After an unread photo the licence of a known company has its stored name again, which says nothing of the card.
  const isUnread = !recognitions.licence?.legalPerson
  const isKept = hasRows ? isUnread || !owner || [owner, earlier].includes(named) : named && named === owner
  if (isKept) {
    card.name ||= licence.legalPerson
    return
  }
  const before = papersBefore(certification)
  const storedNames = [before.licence.legalPerson, before.legalPerson.name].map(normalizeRecognizedText)
  const isStored = storedNames.includes(named)
  Object.assign(card, isStored ? before.legalPerson : { ...blankIdCard(), name: licence.legalPerson })
  delete recognitions.legalPerson
}
