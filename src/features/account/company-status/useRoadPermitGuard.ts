import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { checkTmsAdminRole } from '@/api/account/roles'
import { latest } from '@/async/latest'
import { whileLoading } from '@/async/while-loading'
import { onShow, reLaunch, usePage } from '@/kit/pages'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { CertificationStep } from '../papers'
import { describeLapse, lapseText, renewOrLeave } from './lapse'

const UNUSABLE =
  '您好，您的道路运输许可证不可用，暂无法操作。请更新正确的道路运输许可证并审核通过后，方可使用'

/** While the status is unknown, nobody is barred. */
const UNRESTRICTED: LatestStatus = {}

type Status = LatestStatus | null | undefined
type Scene = 'page' | 'button'

const lacksPermit = (status: Status) => status?.roadTransportSpecialFlag === '1'

/** Why the company may not act as a carrier; undefined when it may. */
export function explainRoadPermit(status: Status, countsLack = true) {
  if (!status) return UNUSABLE
  const lapse = describeLapse(status, CertificationStep.PERMIT)
  if (lapse) return lapseText('道路运输许可证', lapse)
  return countsLack && lacksPermit(status) ? UNUSABLE : undefined
}

const isTmsAdmin = () =>
  checkTmsAdminRole(undefined).then(
    ({ model }) => model === true,
    () => false,
  )

async function requestRoadPermitStatus(exemptsTmsAdmin: boolean): Promise<Status> {
  const { userModel, companyModel } = useUserStore()
  if (!userModel?.userBaseId || (exemptsTmsAdmin && (await isTmsAdmin()))) return UNRESTRICTED
  return queryLatestStatus({ userBaseId: userModel.userBaseId, companyId: companyModel?.companyId }).then(
    ({ model }) => model,
    () => UNRESTRICTED,
  )
}

/** A user who declines to update must leave a barred page; where only a button is barred, they stay. */
function showRoadPermitPermissionTip(msg: string, barred: Scene) {
  const passBack = barred === 'page'
  const leave = () => (passBack ? reLaunch('/pages/profile/index') : undefined)
  void useGlobalMessageStore()
    .confirm({ title: '提示', msg, confirmButtonText: '去更新', cancelButtonText: '返回', passBack })
    .then(
      () => renewOrLeave(CertificationStep.PERMIT, leave),
      ({ result }: UserCancelled) => (result.action === 'cancel' ? leave() : undefined),
    )
}

/**
 * At each show of its page, turns away a company whose road transport permit has lapsed. `scene` says what is barred
 * to one that lacks a permit: the page too, or only the buttons that ask `ensureRoadPermitAvailable`.
 */
export function useRoadPermitGuard(scene: Scene, { enableTmsAdminExemption = false } = {}) {
  const page = usePage()
  let newest: Promise<Status> | undefined

  const check = latest(
    () => (newest = requestRoadPermitStatus(enableTmsAdminExemption)),
    status => {
      const msg = explainRoadPermit(status, scene === 'page')
      if (msg && page.onTop) showRoadPermitPermissionTip(msg, 'page')
    },
  )
  onShow(() => check.run())

  /** Waits for a check that is under way. When false, the user has been told. */
  async function ensureRoadPermitAvailable() {
    const status = await (newest && check.isRunning.value ? whileLoading('加载中...', newest) : newest)
    const msg = lacksPermit(status) && explainRoadPermit(status)
    if (msg && page.onTop) showRoadPermitPermissionTip(msg, 'button')
    return !msg
  }

  return { ensureRoadPermitAvailable }
}
