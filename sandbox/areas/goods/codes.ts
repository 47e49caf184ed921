/*
 * Lists a company's goods codes page by page, each with two counts worked out from the trade book
 * when asked. The codes are this area's own state, while goods sources and quotes belong to the
 * trade area and are reached through `of(trade)`. The two are joined by the `identifyCode` text,
 * not by the row's id.
 */
import type { pageQueryGoodsCode } from '../../../src/api/goods/goods-code'
import { page } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../people/own-rows'
import { sourcesOf, trade } from '../../trade/book'

const SEED = [
  { id: '5100001', identifyCode: '62081735', identifyCodeName: '太仓港熟车' },
  { id: '5100002', identifyCode: '62094402', identifyCodeName: '园区二期工地' },
  { id: '5100003', identifyCode: '62117860', identifyCodeName: '苏锡常短驳' },
]

/** The codes that companies hand their regular drivers, who find the goods by them. */
const codes = area({
  // The clone keeps changes to the state's rows from reaching the constant.
  seed: () => new Map([['61001', structuredClone(SEED)]]),
})

codes.on<typeof pageQueryGoodsCode>('S /mt-goods-code/query-goods-code-page', ({ state, of, user, body }) => {
  // `identifyCode` must match in full, while `searchCode` may be any part of the code or its name.
  // Its default '' is part of every text and so filters nothing.
  const { searchCode = '', identifyCode } = body.filterModel
  const rows = ownRows(state, user)
    .filter(code => !identifyCode || code.identifyCode === identifyCode)
    .filter(code => code.identifyCode.includes(searchCode) || code.identifyCodeName.includes(searchCode))
    .map(code => {
      const bound = sourcesOf(of(trade), user).filter(
        ({ shipment }) => shipment.identifyCode === code.identifyCode,
      )
      // Counts accepted quotes over all the bound sources: two sources with 3 and 1 accepted
      // quotes give a `supplyBindNum` of 2 and an `orderBindNum` of 4.
      const orders = bound.flatMap(({ quotes }) => quotes).filter(({ status }) => status === 'accepted')
      return { ...code, supplyBindNum: bound.length, orderBindNum: orders.length }
    })
  return page(rows, body)
})

export default codes
