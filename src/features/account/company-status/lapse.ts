import type { LatestStatus } from '@/api/account/account-status'
import { until } from '@/async/until'
import { CertificationStatus } from '@/configs/business-enums'
import { Switch } from '@/configs/trade-codes'
import { topPage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { isSameCode } from '@/utils/text'
import { openStepChange, PAPERS, type CertificationStep } from '../papers'

const { AUDITING, FAILED, EXPIRED } = CertificationStatus
const EXPIRY_IS_ENFORCED = '20'

/** Says how an expired paper stands, when the company is barred until it has a new one. */
export function describeLapse(latest: LatestStatus, step: CertificationStep) {
  const { status, renewed } = PAPERS[step]
  if (latest.qualificationExpireControlSwitch !== EXPIRY_IS_ENFORCED) return undefined
  if (latest[status] === EXPIRED) return '已过期'
  if (!renewed || !isSameCode(latest[renewed], Switch.ON)) return undefined
  if (latest[status] === AUDITING) return '审核中'
  return latest[status] === FAILED ? '审核不通过' : undefined
}

export const lapseText = (paper: string, lapse: string) =>
  `您好，您的${paper}${lapse}，暂无法操作。请更新资质并审核通过后，方可使用`

/** From a page that is barred meanwhile: who may not renew the paper leaves it, once they have read that. */
export async function renewOrLeave(step: CertificationStep, leave: () => unknown) {
  const page = topPage.value
  if (await openStepChange(step)) return
  await until(() => !useGlobalMessageStore().message)
  if (topPage.value === page) await leave()
}
