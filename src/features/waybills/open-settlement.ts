import { queryBmsWaybillPoolStatus } from '@/api/waybills/settlement-checks'
import { guardLogin } from '@/features/account/guards'
import { PlatformPageRights } from '@/features/h5/rights'
import { toast } from '@/kit/toast'
import { demand } from '@/store/rights'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText } from '@/utils/text'
import { switchPlatform } from '@/features/h5/platform-site'

/** What the settlement page is told beside the waybill. */
const PASSED_ON = ['loadTime', 'isTransferred']

/** The settlement of a waybill, named by `waybillId` or `waybillCode`. */
export async function openSettlement(query: Record<string, unknown>) {
  const waybillCode = asText(query.waybillId) || asText(query.waybillCode)
  if (!waybillCode) return toast.show('运单号不存在')
  const more = PASSED_ON.map(key => [key, asText(query[key])]).filter(([, text]) => text)
  const tmpParams = more.length ? encodeURIComponent(JSON.stringify(Object.fromEntries(more))) : undefined

  if (!guardLogin()) return
  await demand(PlatformPageRights[30])
  await switchPlatform({ pathName: 30, waybillCode, tmpParams })
}

/** What has been settled of a waybill. Callers have checked that the user may see it. */
export async function openSettlementDetail(waybillCode: string) {
  if (!waybillCode) return toast.error('运单号不存在')
  const { model, message } = await queryBmsWaybillPoolStatus({ waybillId: waybillCode })
  const { waybillPoolId, waybillId = waybillCode, riskLevel } = model ?? {}
  if (!waybillPoolId) return toast.error(message || '获取结算信息失败')
  const pagePath = buildUrlWithQuery('/settlementPages/waybillSettlement/read', {
    waybillPoolId,
    waybillId,
    riskLevel,
  })
  await switchPlatform({ pagePath, waybillCode, name: '运单结算' })
}
