import { right } from '@/store/rights'

export const CertificationRights = {
  /** To hand in or change any of a company's papers. */
  change: right('165659046714722'),
  personalESign: right('181100824540920'),
  enterpriseESign: right('181110094045204'),
}
