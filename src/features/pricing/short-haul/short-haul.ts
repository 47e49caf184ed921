// Over short ways, goods with a special invoice need the platform's permission.
import { checkShortPourByMileage, queryFreightDiffRateAlert } from '@/api/pricing/freight-margins'
import { ownCompanyId } from '@/store/own-company'

async function fetchThresholdKm() {
  const query = { companyId: ownCompanyId() }
  return (await queryFreightDiffRateAlert(query)).model?.shortPourMileage
}

/** Why such goods can't be published over this mileage in metres; '' when they can. */
export async function getShortHaulBlockMessage(enabled: boolean, mileage: string, shortPourMileage?: number) {
  if (!enabled) return ''
  if (!(Number(mileage) > 0)) return '请先获取运输里程后重试'
  try {
    const { model: isBlocked } = await checkShortPourByMileage({ transportMileage: Number(mileage) })
    if (typeof isBlocked !== 'boolean') throw new Error('No verdict')
    if (!isBlocked) return ''
    const km = Number(shortPourMileage ?? (await fetchThresholdKm()))
    const which = km > 0 ? `，无法发布${km}km及以内的货源` : ''
    return `当前企业无专票短途权限${which}，请调整运输里程或联系平台运营开通权限`
  } catch {
    return '短倒权限校验失败，请稍后重试'
  }
}
