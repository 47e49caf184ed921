/*
 * Tells a company which of the platform's companies can contract its transports, and whether it
 * has signed with one of them. Both lists and the sign status refuse a companyId other than the
 * caller's own before they look at anything else. The first list depends on the route, the second
 * doesn't; personal shippers get an empty one from either.
 */
import type {
  checkDynamicConfig,
  getMainBody,
  getMainBodyList,
  queryMainBodyCntrSignStatus,
} from '../../../src/api/pricing/main-bodies'
import { fail, ok } from '../../answer'
import { area } from '../../area'

/** The platform's companies that contract transports, and from how many kilometres on. */
const MAIN_BODIES = [
  { mainBodyId: '71001', mainBodyName: '江苏岚岳网络货运有限公司', subjPlfFlagCode: '', fromKm: 0 },
  { mainBodyId: '71002', mainBodyName: '安徽岚岳智运科技有限公司', subjPlfFlagCode: '', fromKm: 100 },
  { mainBodyId: '71003', mainBodyName: '天津海岚供应链管理有限公司', subjPlfFlagCode: 'BJHV', fromKm: 0 },
]

/** None of them is licensed for Hainan or Tibet. */
const UNSERVED = /^(46|54)/
const PERSONAL_SHIPPER = '72'

/**
 * One contract belongs to a pair of companies. The same key is looked up in the state and ends the
 * contract's URL.
 */
const contractOf = (companyId: string, mainBodyId: string) => `${companyId}-${mainBodyId}`

/** The contracts that have been signed: none, at first. */
const mainBodies = area({ seed: () => new Set<string>() })

mainBodies.on<typeof getMainBody>('S /main-body/get-mainBody', ({ user, text }) => {
  if (text('companyId') !== user.company?.companyId) return fail('无权查询该企业的网货主体')
  const km = Number(text('transportMileage')) / 1000
  // Written as a negation so that NaN, from a mileage that is no number, is refused too; km <= 0
  // would let it through.
  if (!(km > 0)) return fail('运输里程不能为空')
  // One unserved end is enough, whether sending or receiving. The answer is then an empty list,
  // not a failure.
  const isUnserved = [text('sendAddrProvince'), text('receiveAddrProvince')].some(code => UNSERVED.test(code))
  if (isUnserved || user.company.companyType === PERSONAL_SHIPPER) return ok([])
  // The lower bound is inclusive: 99000 metres are 99 km and give 71001 and 71003, while 100000
  // also give 71002. fromKm is taken out of the answer.
  return ok(MAIN_BODIES.filter(body => km >= body.fromKm).map(({ fromKm: _from, ...body }) => body))
})

mainBodies.on<typeof getMainBodyList>(
  '/gateway/platform/PlatformUmCompany/selectPlatformUmCompanyMainsEnableByCompanyIdOrSocialCreditCode',
  ({ user, text }) => {
    if (text('companyId') !== user.company?.companyId) return fail('无权查询该企业的网货主体')
    const enabled = user.company.companyType === PERSONAL_SHIPPER ? [] : MAIN_BODIES
    return ok(enabled.map(({ mainBodyId, mainBodyName }): object => ({ mainBodyId, mainBodyName })))
  },
)

mainBodies.on<typeof checkDynamicConfig>('S /main-body-wlist/check-dynamic-config', ({ user, text }) =>
  ok(text('bizId') === user.company?.companyId),
)

mainBodies.on<typeof queryMainBodyCntrSignStatus>(
  'S /third-contract-sign/querySignStatus',
  ({ state, user, text, outsideUrl }) => {
    if (text('companyId') !== user.company?.companyId) return fail('无权查询该企业的签约状态')
    const contract = contractOf(text('companyId'), text('mainBodyId'))
    if (state.has(contract)) return ok({ cntrSignStatus: '1' })
    return ok({ cntrSignStatus: '0', contractUrl: `${outsideUrl}/h5/main-body-contract/${contract}` })
  },
)

export default mainBodies
