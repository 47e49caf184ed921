import { codes } from '@/configs/codes'

/** How far a person or a company has come with their certificate at the e-sign service. */
export const EsignStatus = codes({
  PENDING: [20, '认证中', 'link'],
  PASSED: [30, '已认证', 'success'],
  FAILED: [40, '认证失败', 'danger'],
  EXPIRED: [50, '已失效', 'quiet'],
})
