import { post, type ApiResponse } from '@/service'
import { getRiskDeviceId } from '@/service/device-identifiers'
import { asText } from '@/utils/text'
import { trackEvent } from '@/utils/track'

export const insertTrackPoint = post<{ bizNo: string; bizType: 10; devId: string }, unknown>(
  'shipper',
  '/track-point/insert',
  // The user may have logged out by then.
  { urlPrefix: '/rdk-orch-trackpoint', isSilent: true },
)

/** Tells risk control which device a new goods source comes from. Never rejects. */
export async function reportGoodsCreationRisk({
  model,
}: ApiResponse<{ goodsId?: string } | null | undefined>) {
  const goodsId = asText(model?.goodsId)
  if (!goodsId) return
  try {
    trackEvent('qhn_cargo_match_truck_risk_intercept', {
      page_name: '舟衡_货源详情页（撮合）',
      page_code: 'qhn_fsrc_detail_broker',
      evt_type_id: 2201,
      fsrc_id: goodsId,
    })
    await insertTrackPoint({ bizNo: goodsId, bizType: 10, devId: getRiskDeviceId() })
  } catch {
    // The goods source is published either way.
  }
}
