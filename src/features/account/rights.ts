import { right } from '@/store/rights'

export const AccountRights = {
  /** To hand in or change any of a company's papers. */
  changePapers: right('165659046714722'),
  /** This right also tells to which organisations the user may switch. */
  switchOrganisation: right('483693478260988'),
}
