import { reGetTrack, type WaybillRisk } from '@/api/waybills/waybill-risks'
import { whileLoading } from '@/async/while-loading'
import { succeeded } from '@/features/platform/succeeded'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isSameCode } from '@/utils/text'
import { AppealNeed } from '../model/codes'
import { AppealFlag, RISK_BUSS_SCENE } from './codes'

export const openPreReviewPage = (page: string, query: Record<string, string>) =>
  navigateTo(buildUrlWithQuery(`/subs/online-waybill/${page}/index`, query))

/** What can be done about a waybill's risks, the most important first. */
export function riskActionsOf(waybillId: string, { appealNeed, riskList }: WaybillRisk) {
  const bussScene = riskList?.[0]?.bussScene || RISK_BUSS_SCENE.DEFAULT
  return [
    {
      text: '异常处理',
      isOffered: isSameCode(appealNeed, AppealNeed.YES),
      run: () => openPreReviewPage('exception-handle', { waybillId, bussScene }),
    },
    {
      text: '查看申诉结果',
      isPlain: true,
      isOffered: riskList?.some(({ appealFlag }) => isSameCode(appealFlag, AppealFlag.APPEALED)),
      run: () => openPreReviewPage('appeal-result', { waybillId }),
    },
  ].filter(({ isOffered }) => isOffered)
}

/** True when the track has been fetched: the risks may be others now. */
export async function fetchTrackAgain(bizId: string) {
  if (!bizId) return void toast.error('运单号不能为空')
  const request = succeeded(reGetTrack({ bizId }), '重新获取轨迹失败')
  const answer = await whileLoading('正在重新获取轨迹...', request).catch(() => undefined)
  if (answer) toast.success(answer.message || '重新获取轨迹成功')
  return Boolean(answer)
}
