import { checkEsignExpiry } from '@/api/certification/esign-expiry'
import { earlyLoad } from '@/async/early-load'
import { AccountType } from '@/configs/business-enums'
import { PROFILE_PAGE } from '@/configs/routes'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { describeExpiry, isRenewedByCreator, type Scene } from './texts'

/** Only companies sign with the service that runs out. */
export const isCompany = () =>
  useUserStore().accountType === AccountType.COMPANY && Boolean(useUserStore().companyModel?.companyId)

/** What the user must be told, if anything. A failure never holds up business. */
export async function findReminder(scene: Scene): Promise<string | undefined> {
  if (!isCompany()) return undefined
  try {
    const { model } = await checkEsignExpiry({ popupType: scene === 'login' ? 10 : 20 })
    return describeExpiry(model, useUserStore().companyModel?.companyType, scene)
  } catch (error) {
    console.error('[esign-expiry] 提醒查询失败，保留原业务校验', error)
    return undefined
  }
}

/** What a company is told before it ships. The tap that leads to a form may begin the question. */
export const shipmentReminder = earlyLoad(() => findReminder('shipment'), accountKey)

/** Resolves once the user has answered. */
export async function remind(msg: string) {
  const companyType = useUserStore().companyModel?.companyType
  const isForCreator = isRenewedByCreator(companyType)
  const isConfirmed = await useGlobalMessageStore().isConfirmed({
    title: '电子签服务到期提醒',
    msg,
    confirmButtonText: isForCreator ? '我知道了' : '立即认证',
    cancelButtonText: '暂不认证',
    showCancelButton: !isForCreator,
  })
  if (!isConfirmed || isForCreator) return
  if (companyType) void openRenewal()
  else toast.show('企业类型缺失，暂无法打开认证入口')
}

const openRenewal = () =>
  navigateTo(`${PROFILE_PAGE}?esignSubjectType=company`).catch(() =>
    toast.show('认证入口暂不可用，请稍后重试'),
  )
