/*
 * Works out which functions a user needs for a deed on a goods source. The answer depends on the
 * source itself, so `neededTo` returns a function that looks it up from the call.
 */
import type { Call } from '../../area'
import type { FunctionName } from '../../rights/functions'
import { ownSource } from '../../trade/book'
import { parentOrderIdOf } from '../../trade/deals/orders'
import type { GoodsSource } from '../../trade/records'
import { isForDrivers } from '../../trade/sources'

function deletionOf({ shipment }: GoodsSource): FunctionName {
  // Invoicing makes a difference just for sources for drivers; those for carriers are settled here
  // first.
  if (!isForDrivers(shipment)) return 'goods.deleteForCarriers'
  return shipment.settlementInfo.invoiceType === 20 ? 'goods.deleteInvoiced' : 'goods.delete'
}

export type Deed =
  'cancel' | 'delete' | 'entrust' | 'change' | 'appoint' | 'cancelAppointment' | 'confirmQuotes'

/**
 * Cancelling an appointment has no function of its own in the goods list and shares that of
 * appointing. On the board it keeps its own name.
 */
function inGoodsList(source: GoodsSource, deed: Deed): FunctionName {
  if (deed === 'delete') return deletionOf(source)
  return deed === 'cancelAppointment' ? 'goods.appoint' : `goods.${deed}`
}

/** A sub-order also stands on its order's board, which has functions of its own. */
export const neededTo =
  (deed: Deed) =>
  (call: Call<unknown, { goodsId?: unknown }>): FunctionName[] => {
    const source = ownSource(call, call.body.goodsId)
    return parentOrderIdOf(source)
      ? [inGoodsList(source, deed), `board.${deed}`]
      : [inGoodsList(source, deed)]
  }
