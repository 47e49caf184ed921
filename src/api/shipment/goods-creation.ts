import { post, type ApiResponse } from '@/service'
import { reportGoodsCreationRisk } from './goods-creation-risk'

/** What a publishing form sends; the form itself knows the other fields. */
export interface GoodsPayload {
  transportType?: string | number | null
  settlementInfo?: { transportType?: string | number | null } | null
}

type Created = { goodsId?: string } | null

const createForDrivers = post<GoodsPayload, Created>(
  'shipper',
  '/goods/goods-source/create-driver-goods-source',
)
const createForCarriers = post<GoodsPayload, Created>(
  'shipper',
  '/goods/goods-source/create-enterprise-goods-source',
)

const BY_ROAD = '3'

const transportTypeOf = ({ settlementInfo, transportType }: GoodsPayload) =>
  String(settlementInfo?.transportType ?? transportType ?? BY_ROAD)

function reported(answer: ApiResponse<Created>) {
  void reportGoodsCreationRisk(answer)
  return answer
}

/** Publishes a goods source that looks for drivers. */
export async function createGoodsDriver<Payload extends GoodsPayload>(payload: Payload) {
  const transportType = transportTypeOf(payload)
  const settlementInfo = { ...payload.settlementInfo, transportType }
  return reported(await createForDrivers({ ...payload, transportType, settlementInfo }))
}

/** Publishes a goods source that looks for carriers. */
export async function createEnterpriseGoodsSource<Payload extends GoodsPayload>(payload: Payload) {
  const settlementInfo = { ...payload.settlementInfo, transportType: transportTypeOf(payload) }
  return reported(await createForCarriers({ ...payload, settlementInfo }))
}
