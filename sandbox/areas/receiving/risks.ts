import type { queryRmsRiskCalculate } from '../../../src/api/waybills/waybill-risks'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownWaybill } from '../../trade/book'

const risks = area()

/** One appeal at a time. */
risks.on<typeof queryRmsRiskCalculate>('/gateway/rms/trans/queryRiskCalculate', call => {
  const { risk } = ownWaybill(call, call.body.bizId)
  return ok([
    {
      appealNeedV1: risk && risk.appeal !== 'reviewing' ? '10' : '20',
      riskList: risk?.findings.map(({ text }) => ({ riskLevel: '300', riskContent: text })) ?? [],
    },
  ])
})

export default risks
