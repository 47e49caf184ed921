/*
 * Names the two rights that guard personal and enterprise e-signing.
 */
import { right } from '@/store/rights'

export const CertificationRights = {
  personalESign: right('181100824540920'),
  enterpriseESign: right('181110094045204'),
}
