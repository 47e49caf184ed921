// Risk control answers in two shapes: to the receiving pages itself, and through the shippers' service.
import type { pageQueryOperationRecords } from '../../../src/api/waybills/settlement-checks'
import type * as api from '../../../src/api/waybills/waybill-risks'
import { fail, ok, page } from '../../answer'
import { area, type Call } from '../../area'
import { nameOf } from '../../people/people'
import { anyWaybill, ownWaybill } from '../../trade/book'
import { RISK_LEVEL_CODES } from '../../trade/codes'
import { timeText } from '../../trade/entries'
import type { Finding, Waybill } from '../../trade/records'
import {
  appealStatusOf,
  decideAppeal,
  fetchTrackAgain,
  fileAppeal,
  holdForRisk,
  takesAppeal,
} from '../../trade/waybills/risks'
import files, { fileAt } from '../pictures/files'

const risks = area()

/**
 * A waybill without a risk gives an empty list. Each id joins the waybill's id and the finding's
 * position, so reordering the findings would change their ids. An appeal is against the waybill,
 * not one finding, which is why its flag is the same on all items.
 */
const itemsOf = (waybill: Waybill) =>
  (waybill.risk?.findings ?? []).map(({ name, text, level }, index) => ({
    id: `${waybill.id}-${index}`,
    bizId: waybill.id,
    riskLevel: RISK_LEVEL_CODES[level],
    appealFlag: appealStatusOf(waybill) ? '10' : '20',
    riskName: name,
    riskContent: text,
    bussScene: 'B7000',
  }))

// With no risk the counts are 0 and the list is empty. Mind the two appeal flags, which use the
// same codes in opposite senses: appealNeed says '20' where an appeal can be taken, while
// appealNeedV1 says '10' where there is a risk.
risks.on<typeof api.queryRiskCalculate>('S /risk-flow/query-risk-calculate', call => {
  const waybill = ownWaybill(call, call.body.bizId)
  const { risk } = waybill
  const count = (level: Finding['level']) => risk?.findings.filter(one => one.level === level).length ?? 0
  return ok({
    allowPass: risk ? '200' : '100',
    highCount: count('high'),
    middleCount: count('medium'),
    lowCount: count('low'),
    appealNeed: takesAppeal(waybill) ? '20' : '10',
    appealNeedV1: risk ? '10' : '20',
    riskList: itemsOf(waybill),
  })
})

// The same findings as above, cut down to level and text, and wrapped in a list of one. Here
// appealNeedV1 depends on takesAppeal and not on the mere presence of a risk.
risks.on<typeof api.queryRmsRiskCalculate>('/gateway/rms/trans/queryRiskCalculate', call => {
  const waybill = ownWaybill(call, call.body.bizId)
  const riskList = itemsOf(waybill).map(({ riskLevel, riskContent }) => ({ riskLevel, riskContent }))
  return ok([{ appealNeedV1: takesAppeal(waybill) ? '10' : '20', riskList }])
})

/** Here the level follows from the findings, so there is nothing to write. */
risks.on<typeof api.updateWaybillRiskLevel>('/gateway/bms/BmsWaybillPool/updRiskLevel', 'anybody', () => ok())

// The waybill is looked up through ownWaybill before the track is fetched, so the change is made
// to what that lookup returns for this user.
risks.on<typeof api.reGetTrack>('S /bizrisk/track/re-get-track', 'anybody', call => {
  fetchTrackAgain(ownWaybill(call, call.body.bizId))
  return ok()
})

/**
 * Serves both addresses for appeals. The checks come before fileAppeal, so a refused request
 * leaves no appeal behind.
 */
function takeAppeal(call: Call<unknown, api.RiskAppeal>) {
  const { bizId, dealMsg, riskFileMap } = call.body
  const waybill = ownWaybill(call, bizId)
  // The map is keyed by file, so its keys are what gets looked up among the uploads. An appeal
  // needs at least one, and a reason that isn't just spaces.
  const keys = Object.keys(riskFileMap)
  if (!dealMsg.trim() || !keys.length) return fail('请填写申诉原因并上传附件')
  // An entry without bytes counts as missing too. One such key refuses the whole appeal.
  if (keys.some(key => !fileAt(call.of(files), key)?.bytes)) return fail('文件不存在')
  fileAppeal(waybill, { reason: dealMsg, files: riskFileMap, by: nameOf(call.user), at: new Date() })
  return ok()
}

risks.on<typeof api.addRiskAppealRecord>('S /risk-flow/add-risk-appeal-record', 'anybody', takeAppeal)
risks.on<typeof api.addRmsRiskAppealRecord>(
  '/gateway/rms/riskAppealBuss/addRiskAppealRecord',
  'anybody',
  takeAppeal,
)

/**
 * Appeals are numbered by position, from 1: the second one on YD7 is SS72. A dealTime appears once
 * there is a verdict, and until then it stays undefined.
 */
const recordsOf = ({ id, appeals = [] }: Waybill): api.RiskAppealRecord[] =>
  appeals.map(({ reason, files: riskFileMap, by, at, verdict }, index) => ({
    bizId: id,
    riskAppealNo: `${id.replace('YD', 'SS')}${index + 1}`,
    createdDate: timeText(at),
    dealName: by,
    dealTime: verdict && timeText(verdict.at),
    dealMsg: reason,
    riskFileMap,
  }))

/**
 * The answer is a map from waybill id to its appeals, laid over the usual envelope in place of its
 * model. Each id passes through ownWaybill, and an id without appeals gets an empty list. An id
 * asked for twice still has one key.
 */
const listAppeals = (call: Call<unknown, { bizIdList: string[] }>) => ({
  ...ok(),
  model: Object.fromEntries(call.body.bizIdList.map(id => [id, recordsOf(ownWaybill(call, id))])),
})

risks.on<typeof api.queryRiskAppealRecords>('S /risk-flow/query-risk-appeal-record', listAppeals)
risks.on<typeof api.findRmsRiskAppealRecords>('/gateway/rms/riskAppealBuss/findRiskAppealRecord', listAppeals)

risks.on<typeof pageQueryOperationRecords>('/gateway/bms/OperationRecord/dcsOperationRecordPaging', call => {
  // The busId is the waybill's id behind the prefix SP, the form that asInboundWaybill gives out
  // as waybillPoolId. The pattern is anchored, so an id without the prefix passes unchanged.
  const { id, appeals = [] } = ownWaybill(call, call.body.filterModel?.busId.replace(/^SP/, ''))
  // An appeal still under review has no verdict and is skipped. The ids are numbered before the
  // list is reversed, so a later verdict added at the end doesn't renumber the earlier records.
  const records = appeals
    .flatMap(({ verdict }) => verdict ?? [])
    .map(({ isUpheld, remark, at }, index) => ({
      operationRecordId: `${id}-${index}`,
      operationType: isUpheld ? '370' : '380',
      createDate: timeText(at),
      createBy: '风控专员',
      remark,
    }))
  return page(records.reverse(), call.body)
})

/** `/control/risky?waybillId=…`, with `&appeal=reviewing` or `rejected` for one that has been appealed against. */
risks.control('risky', call => {
  const { waybillId, appeal } = call.query
  const waybill = anyWaybill(call, waybillId)
  // The order matters: the hold comes first, then the appeal, then the verdict on it. A rejected
  // appeal is thus filed in the same way as one under review.
  holdForRisk(waybill)
  // This goes straight to fileAppeal and not through takeAppeal, so no uploaded files are needed.
  // Any value but an empty one files an appeal.
  if (appeal)
    fileAppeal(waybill, { reason: '卸货地信号弱，定位有偏差', files: {}, by: '货主', at: new Date() })
  if (appeal === 'rejected') decideAppeal(waybill, false)
})

/** `/control/decide-appeal?waybillId=…` upholds the appeal and frees the waybill; with `&upholds=no` it is rejected. */
risks.control('decide-appeal', call =>
  decideAppeal(anyWaybill(call, call.query.waybillId), call.query.upholds !== 'no'),
)

export default risks
