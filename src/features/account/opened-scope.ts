import { queryCompanyLabelByType } from '@/api/account/company-settings'
import { CarryCooperatorType } from '@/configs/business-enums'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'
import { sharedLoad } from '@/async/shared-load'

const UNKNOWN = CarryCooperatorType.PROFESSIONAL

const load = sharedLoad(
  'track-opened-scope',
  async () => {
    const { companyId } = useUserStore().companyModel ?? {}
    // No user has asked for this: a failure is no news to them.
    const { model } = await queryCompanyLabelByType({ companyId, labelType: '30' })
    return model?.carryCooperatoryTypeList?.join(',') || UNKNOWN
  },
  { owner: accountKey, freshFor: Infinity },
)

/** The editions that the user's company is certified for, as events tell them: "60,90". */
export const getTrackOpenedScope = () =>
  load().catch((error: unknown) => {
    console.error('获取埋点opened_scope失败:', error)
    return UNKNOWN
  })

/** The company has changed its editions. */
export const clearTrackOpenedScope = load.forget
