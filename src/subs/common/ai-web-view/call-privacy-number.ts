/*
 * Turns the data of an H5 page into texts and opens the authorisation page, or shows a message
 * when an order, its type or the number is missing.
 */
import { phoneAuthPage } from '@/features/calls/pages'
import { textOf, type H5Data } from '@/features/h5/bridge'
import { toast } from '@/kit/toast'

/** Calls a driver whose own number stays hidden. */
export async function callPrivacyNumberFromH5(data: H5Data) {
  // Names and values are matched by position, so both lists must keep the same order.
  const [bizId, bizType, telB, goodsId, telA, bindType] = [
    data.bizId,
    data.bizType,
    data.telB,
    data.goodsId,
    data.telA,
    data.bindType,
  ].map(textOf)
  if (!bizId || !bizType || !telB) return toast.show('拨打参数不完整')
  await phoneAuthPage.open({ bizId, bizType, telB, goodsId, telA, bindType })
}
