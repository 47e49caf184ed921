import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { latest } from '@/async/latest'
import { CertificationStatus } from '@/configs/business-enums'
import { navigateTo, onShow, reLaunch, usePage } from '@/kit/pages'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { PERMIT_FORM } from './missing-papers'

const { AUDITING, FAILED, EXPIRED } = CertificationStatus
const UNUSABLE =
  '您好，您的道路运输许可证不可用，暂无法操作。请更新正确的道路运输许可证并审核通过后，方可使用'
const lapsed = (state: string) =>
  `您好，您的道路运输许可证${state}，暂无法操作。请更新资质并审核通过后，方可使用`

/** Why the company may not act as a carrier; undefined when it may. */
export function explainRoadPermit(status: LatestStatus | null | undefined) {
  if (!status) return UNUSABLE
  if (status.qualificationExpireControlSwitch === '20') {
    const isRenewed = isSameCode(status.roadTransportExpireSubmitFlag, 1)
    if (status.roadTransportStatus === EXPIRED) return lapsed('已过期')
    if (isRenewed && status.roadTransportStatus === AUDITING) return lapsed('审核中')
    if (isRenewed && status.roadTransportStatus === FAILED) return lapsed('审核不通过')
  }
  return status.roadTransportSpecialFlag === '1' ? UNUSABLE : undefined
}

async function findProblem() {
  const { userModel, companyModel } = useUserStore()
  if (!userModel?.userBaseId) return undefined
  // Not knowing bars nobody.
  return queryLatestStatus({ userBaseId: userModel.userBaseId, companyId: companyModel?.companyId }).then(
    ({ model }) => explainRoadPermit(model),
    () => undefined,
  )
}

/** At each show of its page, turns away a company whose road transport permit is unusable. */
export function useRoadPermitGuard() {
  const page = usePage()
  const check = latest(findProblem, msg => {
    if (!msg || !page.onTop) return
    void useGlobalMessageStore()
      .confirm({ title: '提示', msg, confirmButtonText: '去更新', cancelButtonText: '返回', passBack: true })
      .then(
        () => navigateTo(PERMIT_FORM),
        ({ result }: UserCancelled) =>
          result.action === 'cancel' ? reLaunch('/pages/profile/index') : undefined,
      )
  })
  onShow(() => check.run())
}
