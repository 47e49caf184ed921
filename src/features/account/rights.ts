import { right } from '@/store/rights'

export const AccountRights = {
  /** It also says to which organisations. */
  switchOrganisation: right('483693478260988'),
}
