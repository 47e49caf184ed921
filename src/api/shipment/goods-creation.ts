import { TransportType } from '@/configs/trade-codes'
import { post, type ApiResponse } from '@/service'
import { reportGoodsCreationRisk } from './goods-creation-risk'
import type { CarrierGoodsPayload, DriverGoodsPayload, ShipmentPayload } from './shipment-payload'

type Created = { goodsId?: string } | null

/** The platform has doubts about the goods, and takes them when the user insists. */
export const PUBLISH_WARNING = 'BU-LCG-023'

const createForDrivers = post<DriverGoodsPayload & { transportType: string }, Created>(
  'shipper',
  '/goods/goods-source/create-driver-goods-source',
)
const createForCarriers = post<CarrierGoodsPayload, Created>(
  'shipper',
  '/goods/goods-source/create-enterprise-goods-source',
)

const settlementOf = ({ settlementInfo }: ShipmentPayload) => ({
  ...settlementInfo,
  transportType: settlementInfo.transportType || TransportType.ROAD,
})

function reported(answer: ApiResponse<Created>) {
  void reportGoodsCreationRisk(answer)
  return answer
}

/** Saves or publishes a goods source that looks for drivers. */
export async function createGoodsDriver(payload: DriverGoodsPayload) {
  const settlementInfo = settlementOf(payload)
  const { transportType } = settlementInfo
  return reported(await createForDrivers({ ...payload, transportType, settlementInfo }))
}

/** Saves or publishes a goods source that looks for carriers. */
export const createEnterpriseGoodsSource = async (payload: CarrierGoodsPayload) =>
  reported(await createForCarriers({ ...payload, settlementInfo: settlementOf(payload) }))
