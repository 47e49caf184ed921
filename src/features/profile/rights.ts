import { settings } from '@/configs/settings'
import { right } from '@/store/rights'

/** For the entries of the user centre that belong to no other subject. */
export const ProfileRights = {
  shipperWaybills: right('821701059975726'),
  enterpriseInfo: right(settings.enterpriseInfoFuncId),
  businessScope: right(settings.businessScopeFuncId),
  coupons: right('120673889501270'),
  benefits: right('120682496304107'),
  serviceFeeInvoices: right('370760368915667'),
  goodsCodes: right('880596939145158'),
  complaints: right('876234454267277'),
}
