import { computed } from 'vue'
import type { CarrierOrderDetail } from '@/api/orders/carrier-orders'
import { onReturn } from '@/hooks/on-return'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { asText } from '@/utils/text'
import * as loads from './loads'
import { shownOf } from './view/shown'
import { useWords } from './view/useWords'
import type { Wanted } from './wanted'

/** What one page knows of its order. The parts load side by side, and again at each return. */
export function useOrderDetail(wanted: Wanted) {
  const isCarrier = wanted.side === 'carrier'

  let newest: Promise<CarrierOrderDetail>
  const order = useLoaded(() => (newest = loads.loadOrder(wanted)))
  /** Where a reload fails, the parts go on with the record that shows. */
  const record = () => newest.catch((failure: unknown) => order.data.value ?? Promise.reject(failure))

  /** Only a shipper's page has to wait for it. */
  const goodsId = async () => wanted.goodsId || (wanted.isInTms ? '' : asText((await record()).goodsId))
  const stmtNo = async () => (isCarrier ? '' : asText((await record()).stmtNo))

  const parts = {
    parentGoods: useLoaded(async () => loads.loadParentGoods(await goodsId())),
    carrierGoods: useLoaded(async () =>
      isCarrier ? loads.loadCarrierGoods(wanted.goodsId, await record()) : [],
    ),
    waybillCounts: useLoaded(async () => loads.loadWaybillCounts(await record())),
    statementFiles: useLoaded(async () => loads.loadStatementFiles(await stmtNo())),
    statement: useLoaded(async () => loads.loadStatement(await stmtNo())),
  }
  const { parentGoods, carrierGoods, ...others } = parts
  const refresh = () => refreshParts([order, parentGoods, carrierGoods], Object.values(others))
  onReturn(refresh)

  const words = useWords()
  const shown = computed(
    () => order.data.value && shownOf(wanted, order.data.value, parentGoods.data.value ?? {}, words),
  )

  return { ...parts, order, shown, refresh }
}

export type OrderDetail = ReturnType<typeof useOrderDetail>
