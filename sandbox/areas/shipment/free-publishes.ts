// A small shipper publishes a few times for free from the simple home; after that their deposit covers their goods.
import type { queryRemainingPublishCount } from '../../../src/api/payments/deposit'
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { fail, ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import type { Company } from '../../people/people'
import { coverOf } from '../../trade/settling/deposit'
import deposits, { depositOf, heldOf } from '../payments/deposit'
import { entry } from '../payments/ledger'

const FREE_PUBLISHES = 3
const PROFESSIONAL = '70'
const SMALL = '90'

/** What is left, by company. */
const quota = area({ seed: () => new Map<string, number>() })

/**
 * Both halves must hold: a type that starts with 7, and no professional code in the list. A
 * company whose list is missing is held to the deposit as well.
 */
const isHeldToDeposit = ({ companyType, status }: Company) =>
  companyType.startsWith('7') && !status.carryCooperatoryTypeList?.includes(PROFESSIONAL)

/** Uses up a free publish, or answers true: then the deposit covers the shipment. */
export function chargePublish(call: Pick<Call<unknown>, 'of' | 'user'>, shipment: ShipmentPayload) {
  const { company } = call.user
  // These cases are let through without using up a free publish: no company, a company not held to
  // a deposit, and a shipment of another template type.
  if (!company || !isHeldToDeposit(company) || shipment.tmplType !== '50') return false
  // A company not in the map still has all three. The third publish stores 0, and the fourth goes
  // on to the deposit. Zero is a stored value, so ?? doesn't turn it back into three.
  const left = call.of(quota).get(company.companyId) ?? FREE_PUBLISHES
  if (left > 0) {
    call.of(quota).set(company.companyId, left - 1)
    return false
  }
  // What other shipments hold is taken off the balance first. With 500 paid in and 420 held, a
  // cover of 80 passes and one of 81 is refused.
  if (depositOf(call.of(deposits), call.user).balance - heldOf(call) < coverOf(shipment))
    refuse('保证金余额不足，请先缴纳保证金')
  return true
}

quota.on<typeof queryRemainingPublishCount>(
  'S /goods/goods-source/query-remaining-publish-count',
  ({ state, user: { company }, body }) => {
    if (!company || company.companyId !== body.companyId) return fail('无权查看该企业的发货次数')
    return ok({
      depositSwitch: isHeldToDeposit(company) ? 1 : 0,
      remainPublishCount: state.get(company.companyId) ?? FREE_PUBLISHES,
    })
  },
)

/** `/control/free-publishes?companyId=620004&left=0&deposit=80`; `companyType=71` makes it a small enterprise. */
quota.control(
  'free-publishes',
  ({ state, of, people, query: { companyId = '', left, deposit, companyType } }) => {
    const company = people.companies.find(one => one.companyId === companyId)
    if (company && companyType) {
      // Type and status change together, since isHeldToDeposit reads both. The new list lacks the
      // professional code, so type 71 is held to the deposit.
      company.companyType = companyType
      Object.assign(company.status, {
        companyType,
        carryCooperatorType: SMALL,
        carryCooperatoryTypeList: [SMALL],
      })
    }
    state.set(companyId, Number(left))
    // This replaces the company's entries with a single one and doesn't add to them. A deposit of
    // 0 works too, because the query holds the text '0', which isn't empty.
    if (deposit) of(deposits).entries.set(companyId, [entry('缴纳保证金', Number(deposit), 9)])
  },
)

export default quota
