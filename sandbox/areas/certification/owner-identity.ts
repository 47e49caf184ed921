/*
 * Answers that no identity popup is needed, after companyOf, called only for its refusal, has
 * turned away companies that aren't the user's.
 */
import type { needIdentityPopup } from '../../../src/api/certification/certification'
import { ok } from '../../answer'
import { area } from '../../area'
import { companyOf } from './papers'

/** What kind of shipper a company is. */
const ownerIdentity = area()

ownerIdentity.on<typeof needIdentityPopup>('S /company/need-identity-popup', call => {
  companyOf(call)
  return ok({ needPopup: false })
})

export default ownerIdentity
