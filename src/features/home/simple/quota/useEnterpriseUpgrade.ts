/*
 * Takes a small shipper to the professional edition, by one request or by way of creating an
 * enterprise. `upgrade` chooses between them; the request runs as a command that reads the
 * company's present type, sends the change and closes the guide. `catchUp` then brings the stores
 * in line with the changed company.
 */
import { computed } from 'vue'
import { queryLatestStatus } from '@/api/account/account-status'
import { updateCompanyType } from '@/api/account/companies'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { clearTrackOpenedScope } from '@/features/account/opened-scope'
import { NO_COMPANY } from '@/features/payments/deposit-freeze'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { loadRights, may } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { HomeRights } from '../../rights'
import { openEnterpriseCreation, shipperKind } from '../shipper'

const PROFESSIONAL = '70'
const FAILED = '升级失败，请稍后重试'

/** The way out of the deposit: an enterprise may become a professional one with a tap, all others create one. */
export function useEnterpriseUpgrade(closeGuide: () => void, refreshQuota: () => void) {
  const user = useUserStore()
  // Both are needed: an enterprise without the right is sent to the creation page, like the other
  // kinds.
  const isOneTap = computed(() => shipperKind() === 'enterprise' && may(HomeRights.upgrade))

  const upgrading = useCommand({
    failureText: FAILED,
    async catchUp() {
      clearTrackOpenedScope()
      // The order counts. The user's company is loaded first, status and rights follow together,
      // and the quota comes last, because a refresh such as `useQuota`'s goes by the company in
      // the user store.
      await user.loadUserInfo(true)
      await Promise.all([useLatestStatusStore().queryLatestStatusInfo(true), loadRights({ force: true })])
      refreshQuota()
    },
    async run(step) {
      const companyId = user.companyModel?.companyId
      const userBaseId = user.userModel?.userBaseId
      if (!companyId || !userBaseId) stopWith(NO_COMPANY)
      await step.send(async () => {
        // The change names the type it starts from, so that type is asked for right before sending
        // and not taken from a store.
        const { model } = await step.wait(
          queryLatestStatus({ companyId, userBaseId }, { refusalText: '获取企业认证状态失败' }),
        )
        const currentCarryCooperatorType = asText(model?.carryCooperatorType)
        // With no present type the command stops here, before anything has been changed.
        if (!currentCarryCooperatorType) stopWith('当前企业业务范围异常，请刷新后重试')
        const change = { companyId, currentCarryCooperatorType, targetCarryCooperatorType: PROFESSIONAL }
        return updateCompanyType(change, { refusalText: FAILED })
      })
      // A failed send never gets this far, so the guide stays open for another try.
      closeGuide()
      await step.done('升级成功')
    },
  })

  function upgrade() {
    if (isOneTap.value) return upgrading.run()
    closeGuide()
    return openEnterpriseCreation()
  }

  return { isOneTap, isUpgrading: upgrading.isRunning, upgrade }
}
