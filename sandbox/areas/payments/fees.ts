import type {
  EntrustFeeDue,
  fundFeeConfigList,
  queryNeedPayEntrustFeeAPI,
} from '../../../src/api/payments/payments'
import { ok } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../own-rows'

const ENTRUST_FEE = '10'
const PACKAGES = [
  { id: '1', totalPrice: 450, quantity: 1000, unitType: '10' },
  { id: '2', totalPrice: 2000, quantity: 5000, unitType: '10' },
]

/** What the platform takes for its services, and the entrust fees that companies still owe. */
const fees = area({ seed: () => new Map<string, EntrustFeeDue[]>() })

fees.on<typeof fundFeeConfigList>('S /fund-fee-config/list', ({ text, outsideUrl }) =>
  ok(
    text('feeType') === ENTRUST_FEE
      ? [
          {
            unitPrice: 0.5,
            unitType: '10',
            detailList: PACKAGES,
            mobileRightsUrl: `${outsideUrl}/assets/shipper/images/qyzx.png`,
          },
        ]
      : [],
  ),
)

fees.on<typeof queryNeedPayEntrustFeeAPI>('S /sett/entrust-fee/query-need-pay', ({ state, user, text }) =>
  ok(ownRows(state, user).find(({ goodsId }) => !text('goodsId') || goodsId === text('goodsId'))),
)

/** `/control/owe-entrust-fee?goodsId=8600001&fee=12.5` sends the demo company a bill. */
fees.control('owe-entrust-fee', ({ state, query: { goodsId, fee } }) => {
  state.set('61001', [...(state.get('61001') ?? []), { goodsId, entrustFee: Number(fee) }])
})

export default fees
