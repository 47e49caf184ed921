import { queryWaybillWeightInfo, type WaybillWeights } from '@/api/waybills/waybills'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { numberOf } from '@/utils/figures'
import { pick } from '@/utils/records'

/** The timeline and the loss card ask at the same moment. */
const fetchWaybillWeightInfo = (waybillId: string) =>
  sharedLoad(`weights of ${waybillId}`, () => queryWaybillWeightInfo({ waybillId }), { owner: accountKey })()

/** The newest weights and quantities. What the platform doesn't tell, or can't, is as the detail has it. */
export async function loadWeights(waybillId: string, detail: WaybillWeights): Promise<WaybillWeights> {
  const answer = await fetchWaybillWeightInfo(waybillId).catch(error =>
    console.error('获取运单装卸重量和数量失败', error),
  )
  const newest = (field: keyof WaybillWeights) => numberOf(answer?.model?.[field]) ?? numberOf(detail[field])
  return {
    loadWeight: newest('loadWeight'),
    unloadWeight: newest('unloadWeight'),
    loadRoughGoodsWeight: newest('loadRoughGoodsWeight'),
    unloadRoughGoodsWeight: newest('unloadRoughGoodsWeight'),
    loadQuantity: newest('loadQuantity'),
    unloadQuantity: newest('unloadQuantity'),
  }
}

/** What the loss is judged by: all but the gross weights are the detail's. */
export const loadLossWeights = async (
  waybillId: string,
  detail: WaybillWeights,
): Promise<WaybillWeights> => ({
  ...pick(detail, 'loadWeight', 'unloadWeight', 'loadQuantity', 'unloadQuantity'),
  ...pick(await loadWeights(waybillId, detail), 'loadRoughGoodsWeight', 'unloadRoughGoodsWeight'),
})
