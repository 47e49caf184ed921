/*
 * Answers for the contracts of a waybill: the state of their signing, starting a signing again,
 * the documents and the template. No signing is stored as such; its state is worked out from the
 * waybill's status and from a set of broken-off ids, which the renewed signing shrinks. The
 * documents are put together from the waybill on request and end with the same terms. The carriage
 * contract that is marked by hand is separate and lives as a flag on the waybill.
 */
import type {
  downloadContractDoc,
  findSignFlowByBizId,
  markCarryContractPending,
  queryCarryContracts,
  queryContractTemplateFile,
  resignContract,
} from '../../../src/api/waybills/waybill-contracts'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import { ownWaybill } from '../../trade/book'
import { agreedFreight } from '../../trade/prices'
import type { Waybill } from '../../trade/records'
import { WAYBILLS } from '../../trade/seed/ids'
import { requireStatus } from '../../trade/waybills/waybills'
import { issueDocument } from '../pictures/documents'

const TEMPLATE_ID = 'T3200001'
const NAMES: Partial<Record<string, string>> = { 210: '承运合同', 220: '托运合同' }
const SIGNED = '200'
const BROKEN_OFF = '300'
const EXPIRED = '400'
const TERMS = [
  '一、承运人应按约定的时间、线路将货物安全送达。',
  '二、托运人应在确认收货后按约定支付运费。',
  '三、货物毁损、灭失的，由承运人依法承担赔偿责任。',
]

/** The signings that have to be started again. A signing's id is its waybill's and its kind's. */
const contracts = area({
  seed: () => ({ brokenOff: new Set([`${WAYBILLS.networkAccepted}-220`]) }),
  tables: { parameters: { '260509285': TEMPLATE_ID } },
})

const issue = (call: Pick<Call<unknown>, 'of' | 'outsideUrl'>, id: string, lines: string[]) =>
  issueDocument(call, 'contracts', id, [...lines, ...TERMS])

const particularsOf = (waybill: Waybill) => [
  `运单号：${waybill.id}`,
  `承运司机：${waybill.driver.name} ${waybill.driver.vehicle.plate}`,
  `线路：${waybill.stops[0].shortName} 至 ${waybill.stops.at(-1)!.shortName}`,
  `运费：${agreedFreight(waybill).exclusive}元`,
]

/** They are signed when the driver accepts. */
contracts.on<typeof findSignFlowByBizId>('/gateway/cont/signFlow/findSignflowByBizId', call => {
  const { bizId, typeModel } = call.body
  const { status } = ownWaybill(call, bizId)
  if (status === 'created') return ok([])
  const id = `${bizId}-${typeModel}`
  // Cancellation is tested first, so a broken-off signing of a cancelled waybill reads as expired.
  const flowStatus = status === 'cancelled' ? EXPIRED : call.state.brokenOff.has(id) ? BROKEN_OFF : SIGNED
  return ok([{ id, typeModel, flowStatus }])
})

// Deleting from the set tells whether the id was in it. A second call for the same signing
// therefore fails, and the signing reads as signed from the first call on.
contracts.on<typeof resignContract>(
  '/gateway/cont/resign',
  ['waybills.carriageContract', 'waybills.freightContract'],
  call =>
    call.state.brokenOff.delete(`${ownWaybill(call, call.body.bizId).id}-${call.body.typeModel}`)
      ? ok()
      : fail('合同无需重签'),
)

contracts.on<typeof downloadContractDoc>('/gateway/cont/contractServer/downloadContractDoc/*', call => {
  const id = call.pathEnd
  // Only the first two parts are used, so a waybill's id must not contain a hyphen. An id without
  // one has no kind, finds no name and ends in the failure below.
  const [waybillId, typeModel] = id.split('-')
  const name = NAMES[typeModel]
  return name
    ? ok({ contractUrl: issue(call, id, [name, ...particularsOf(ownWaybill(call, waybillId))]) })
    : fail('合同不存在')
})

contracts.on<typeof queryContractTemplateFile>(
  '/hqzn-orch-platform/sign-template/query-template-file',
  call =>
    call.body.templateId === TEMPLATE_ID ? ok({ fileUrl: issue(call, TEMPLATE_ID, ['承运合同']) }) : ok(),
)

contracts.on<typeof markCarryContractPending>(
  '/gateway/rdk-waybill/waybill-modify/carry-cntr-pending',
  'anybody',
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    requireStatus(waybill, ['created'], '签署合同')
    // The flag is set once and a repeated call fails without changing anything.
    if (waybill.hasCarryContract) return fail('合同已签署')
    waybill.hasCarryContract = true
    return ok()
  },
)

// Waybills without the flag are dropped, so the answer can be shorter than the list of ids and
// can't be matched to it by position.
contracts.on<typeof queryCarryContracts>('S /contract-query/list-by-condition', call =>
  ok(
    call.body.bizIdList
      .map(id => ownWaybill(call, id))
      .filter(waybill => waybill.hasCarryContract)
      .map(waybill => ({
        signedFileList: [
          { fileUrl: issue(call, `${waybill.id}-320`, ['承运合同', ...particularsOf(waybill)]) },
        ],
      })),
  ),
)

export default contracts
