import type { queryBmsWaybillPoolStatus } from '../../../src/api/waybills/settlement-checks'
import { ok } from '../../answer'
import { area } from '../../area'

const pool = area()

/** Waybills are in the settlement pool from the start. */
pool.on<typeof queryBmsWaybillPoolStatus>('S /sett/bms-waybill-pool/query-status', ({ text }) =>
  ok({ waybillPoolId: `SP${text('waybillId')}`, waybillId: text('waybillId'), riskLevel: '10' }),
)

export default pool
