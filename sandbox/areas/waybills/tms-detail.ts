// A waybill in the blocks of the transport management.
import type { fetchTmsWaybillDetail } from '../../../src/api/waybills/tms/waybills'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownWaybill } from '../../trade/book'
import { SEEING } from './detail'
import { asFeeBlocks } from './fees'
import { asDriver, asState } from './shapes'

const tmsDetail = area()

tmsDetail.on<typeof fetchTmsWaybillDetail>(
  '/gateway/rdk-wbquery/waybill-query/tms-waybill-detail',
  SEEING,
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    return ok({
      ...asFeeBlocks(waybill),
      tmsWaybillBase: { ...asState(waybill), waybillAlias: waybill.alias },
      tmsWaybillCapacity: asDriver(waybill),
      tmsWaybillTransport: { remark: waybill.remark },
    })
  },
)

export default tmsDetail
