import type { insertTrackPoint } from '../../../src/api/shipment/goods-creation-risk'
import { ok } from '../../answer'
import { area } from '../../area'

/** Risk control hears of every new goods source, and objects to none. */
const risk = area()

risk.on<typeof insertTrackPoint>('/gateway/rdk-orch-trackpoint/track-point/insert', 'anybody', () => ok(true))

export default risk
