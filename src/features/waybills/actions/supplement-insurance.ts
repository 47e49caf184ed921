/*
 * Checks whether a guarantee can still be added to a waybill and, if so, opens the page that sells
 * it. Missing data ends the action with a message before any request is made. The service's answer
 * goes through refusalOf, and only an offer that isn't refused is stored, together with the
 * waybill, for the next page to read through checkedWaybill.
 */
import { checkCompanyCanBuyService, type GuaranteeOffer } from '@/api/guarantee/guarantee'
import { isSpecialOffer } from '@/features/guarantee/offer'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import { guaranteeSupplementPage } from '../pages'
import type { ActedWaybill, WaybillStep } from '../step'

const ALREADY_BOUGHT = '当前运单已购买货物保障服务，无需重新购买'
const NOT_OFFERED = '当前运单暂不支持补充投保'

const CHECK_KEY = 'waybill_supplement_insurance_check'
const WAYBILL_KEY = 'waybill_supplement_insurance_waybill'

export type CheckedRow = ActedWaybill

/** What the check leaves for the page that buys. It holds for that one waybill only. */
export const checkedWaybill = {
  // Gives both parts or nothing. With an id, the stored waybill must be that one; without an id,
  // whatever is stored is returned.
  read(waybillId?: string) {
    const row = storage.get<CheckedRow>(WAYBILL_KEY)
    const check = storage.get<GuaranteeOffer>(CHECK_KEY)
    return row && check && (!waybillId || waybillId === row.waybillId) ? { row, check } : undefined
  },
  clear: () => [CHECK_KEY, WAYBILL_KEY].forEach(key => storage.remove(key)),
}

/** Why a guarantee can't be added; nothing when it can. */
export function refusalOf(offer?: GuaranteeOffer) {
  // An answer without any offer counts as already bought. A failed request must therefore be
  // sorted out before this is called.
  if (!offer) return ALREADY_BOUGHT
  if (isSpecialOffer(offer)) return '特殊渠道货物保障不支持运单补买'
  const status = asText(offer.status)
  if (status === '1') return undefined
  const texts: Partial<Record<string, string>> = {
    0: offer.desc || ALREADY_BOUGHT,
    2: ALREADY_BOUGHT,
    3: '暂不可投保',
  }
  // Statuses 0, 2 and 3 have texts of their own. Another one, such as 9, shows the service's
  // description, or the general refusal when there is none.
  return texts[status] ?? (offer.desc || NOT_OFFERED)
}

export async function supplementInsurance({ waybill, wait }: WaybillStep) {
  const companyId = ownCompanyId()
  const mainBodyId = asText(waybill.networkMainBodyId) || asText(waybill.accountInfoDTO?.networkMainBodyId)
  if (!companyId) return toast.show('企业信息缺失')
  if (!mainBodyId) return toast.show('网货主体信息缺失')
  // The guarantee service isn't asked about a route of unknown length.
  if (!(Number(waybill.transportMileage) > 0)) return toast.show(NOT_OFFERED)

  const check = checkCompanyCanBuyService({
    bizId: waybill.waybillId,
    numberType: '60',
    mainBodyId,
    sendCar: false,
    orderId: '',
    companyId,
    goodsId: asText(waybill.goodsId),
    goodsName: asText(waybill.goodsName),
    goodsNameId: asText(waybill.goodsNameId),
    sendAddrProvince: asText(waybill.departureAddress?.provinceCode),
    receiveAddrProvince: asText(waybill.destinationAddress?.provinceCode),
    categoryLevelSecond: asText(waybill.goodsType),
    shippingInfo: { transportMileage: waybill.transportMileage },
  })
  // Turning a failure into undefined keeps it apart from an answer with an empty list, which
  // refusalOf would report as already bought.
  const answer = await wait(
    check.catch(() => undefined),
    { busy: '校验中...' },
  )
  // A check that didn't take place says nothing of what was bought.
  if (!answer) return toast.show('校验失败，请重试')
  const offer = answer.model?.[0]
  const refusal = refusalOf(offer)
  if (refusal) return toast.show(refusal)

  // Both entries have to be written before the page opens, since checkedWaybill.read returns
  // nothing when either is missing.
  storage.set(CHECK_KEY, offer)
  storage.set(WAYBILL_KEY, waybill)
  await guaranteeSupplementPage.open({ waybillId: waybill.waybillId })
}
