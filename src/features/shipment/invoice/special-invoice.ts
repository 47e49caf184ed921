/*
 * Judges in steps that each need the one before: a complete route, its mileage, then the main
 * bodies for that mileage. The first step that fails supplies the refusal, which useInvoice shows
 * instead of switching the form.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { settings } from '@/configs/settings'
import { fetchBusinessContactPhone } from '@/features/pricing/company'
import type { NetworkMainBodyLookup } from '@/features/pricing/main-bodies/lookup'
import { checkAddressCoordinates, hasCompleteRoute } from '../route/route'
import type { RouteLoader } from '../route/useRouteLoader'

/** The main bodies that a special invoice would have, or why there can't be one. Neither while there is no route. */
export async function judgeSpecialInvoice(
  { shippingInfo }: PublishFormData,
  { preview }: RouteLoader,
): Promise<{ lookup?: NetworkMainBodyLookup; refusal?: string }> {
  if (!hasCompleteRoute(shippingInfo)) return {}

  // Undefined stands for a failed request, which is kept apart from a mileage that is empty or 0
  // below.
  const mileage = await preview.mileage().catch(() => undefined)
  if (mileage === undefined) return { refusal: '运输里程获取失败，请稍后重试' }
  if (!Number(mileage))
    return { refusal: checkAddressCoordinates(shippingInfo).toastMessage || '请先获取运输里程' }

  const lookup = await preview.mainBodies(mileage).catch(() => undefined)
  if (!lookup) return { refusal: '网货主体获取失败，请稍后重试' }
  if (lookup.list.length) return { lookup }
  // An empty list has two reasons, and only the one about a missing contract gives a phone number.
  if (lookup.inDynamicWhitelist) return { refusal: '没有匹配您业务的网货主体' }
  const phone = (await fetchBusinessContactPhone()) || settings.customerServicePhone
  return { refusal: `您与岚岳暂无网货业务合同，请维护合同后再操作，如果问题，请联系${phone}` }
}
