import { right } from '@/store/rights'

export const AccountRights = {
  /** This right also tells to which organisations the user may switch. */
  switchOrganisation: right('483693478260988'),
}
