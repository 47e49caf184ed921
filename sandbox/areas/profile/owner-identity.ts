/*
 * Answers which kinds of shipper and cargo there are to choose from, and keeps one saved identity
 * record per company. The area's state is a map keyed by company id: having an entry there ends
 * the popup, and the entry's id must be quoted by a later save. A client therefore reads the
 * stored record before it changes it.
 */
import type { needIdentityPopup } from '../../../src/api/certification/certification'
import type {
  getCompanyCustomConfig,
  queryDictValueList,
  saveCompanyCustomConfig,
} from '../../../src/api/profile/owner-identity'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { isAdministrator } from '../../people/people'
import { companyOf, papersOf } from '../certification/papers'

const DICTIONARIES: Record<string, [code: string, name: string, description: string][] | undefined> = {
  company_identity: [
    ['MANUFACTURER', '生产厂家', '自产自销，发运原料和成品'],
    ['DEALER', '经销商', '采购分销，多批次发运'],
    ['INFORMATION_DEPT', '信息部', '为货主找车，为司机找货'],
    ['LOGISTICS_COMPANY', '物流公司', '承接运输，组织车辆承运'],
    ['DEDICATED_LINE', '专线公司', '固定线路，定时发车'],
    ['MULTIMODAL', '多式联运', '公路、铁路、水路联运'],
    ['WATER_TRANSPORT', '水运企业', '港口集疏运、内河航运'],
    ['RAIL_TRANSPORT', '铁运企业', '铁路货场两端短驳'],
  ],
  cargo_type: [
    ['BULK', '大宗货物', '煤炭、矿石、砂石'],
    ['BUILDING', '钢材建材', '钢材、水泥、板材'],
    ['FARM', '农副产品', '粮食、果蔬、饲料'],
    ['GENERAL', '普通货物', '日用百货、家电、设备'],
  ],
}

/** What kind of shipper each company says it is. */
const ownerIdentity = area({ seed: () => new Map<string, { id: string; content: string }>() })

ownerIdentity.on<typeof queryDictValueList>('P /dict/query-value-list', ({ body }) => {
  // The order of the tuples matters, since the index becomes sortNum: MANUFACTURER gets 0, DEALER
  // 1. A code without a dictionary maps to undefined instead of making the whole request fail.
  const itemsOf = (code: string) =>
    DICTIONARIES[code]?.map(([dictValue, valueName, dictDesc], sortNum) => ({
      dictValue,
      valueName,
      dictDesc,
      sortNum,
      enableFlag: '1',
    }))
  return ok(Object.fromEntries(body.dictCodeList.map(code => [code, itemsOf(code)])))
})

/** Only a company that has just been founded is asked. */
ownerIdentity.on<typeof needIdentityPopup>('S /company/need-identity-popup', call => {
  const company = companyOf(call)
  const isNew = papersOf(call, company).applicant && company.realnameStatus !== '2'
  return ok({ needPopup: Boolean(isNew) && !call.state.has(company.companyId) })
})

ownerIdentity.on<typeof getCompanyCustomConfig>('S /company/get-custom-cfg-by-company-id', call =>
  ok(call.state.get(companyOf(call).companyId)),
)

ownerIdentity.on<typeof saveCompanyCustomConfig>('S /company/save-company-custom-cfg', call => {
  const company = companyOf(call)
  const { companyId } = company
  if (!isAdministrator(call.user) && papersOf(call, company).applicant !== call.user.person)
    return fail('只有企业管理员可以修改身份信息')
  // Before the first save both sides are undefined, so that save must come without an id.
  // Afterwards a save without the stored id is turned down.
  if (call.body.id !== call.state.get(companyId)?.id) return fail('配置已存在，请刷新后重试')
  // Built from the company id alone, so 123 gives 9123 on each save and the id a client holds
  // stays valid.
  const id = `9${companyId}`
  call.state.set(companyId, { id, content: call.body.content })
  return ok(id)
})

export default ownerIdentity
