import { AccountRights } from '@/features/account/rights'
import { right } from '@/store/rights'

export const CertificationRights = {
  change: AccountRights.changePapers,
  personalESign: right('181100824540920'),
  enterpriseESign: right('181110094045204'),
}
