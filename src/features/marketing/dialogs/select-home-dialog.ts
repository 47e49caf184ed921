// At most one dialog for each entry into the classic home, and no kind too often.
import type { UserCoupon } from '@/api/payments/coupons'
import { CertificationStatus } from '@/configs/business-enums'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { loadUnusedCoupons } from '@/features/payments/coupons/unused-coupons'
import { storage } from '@/kit/storage'
import { useUserStore } from '@/store/user'
import { fetchAdResources, type AdResource } from '../ad-resources'

export type HomeDialog =
  | { name: 'urgent' | 'marketing'; resource: AdResource }
  | { name: 'auth' }
  | { name: 'coupon'; list: UserCoupon[] }

const PLACE = 201
const SubType = { URGENT: 210, MARKETING: 240 }
const HOUR = 3_600_000
/** Storage keys of when each kind last showed, with the hours that it then pauses. */
const PAUSES = { popupUrgentTime: 24, popupAuthTime: 24, popupCouponTime: 72, popupMarketingTime: 24 }
const LAST_MARKETING = 'popupMarketingId'

/** True when the kind's pause is over; its next one begins now. */
function claimSlot(key: keyof typeof PAUSES) {
  const isDue = Date.now() - Number(storage.get(key) || 0) > PAUSES[key] * HOUR
  if (isDue) storage.set(key, Date.now())
  return isDue
}

/** One after the other, in rounds that begin at most once a day. */
function nextMarketing(resources: AdResource[]) {
  if (!resources.length) return undefined
  const isNewRound = claimSlot('popupMarketingTime')
  const lastId = storage.get(LAST_MARKETING)
  if (!isNewRound && !lastId) return undefined
  const next = resources.at(isNewRound ? 0 : resources.findIndex(({ id }) => id === lastId) + 1)
  if (next) storage.set(LAST_MARKETING, next.id)
  return next
}

async function lacksLicence() {
  const status = await useLatestStatusStore().queryLatestStatusInfo()
  return status?.businessLicenseStatus === CertificationStatus.UNCERTIFIED
}

/** For a user who is logged in. Rejects when the platform can't be asked. */
export async function selectHomeDialog(): Promise<HomeDialog | undefined> {
  const resources = await fetchAdResources({ locationId: [PLACE] })
  const ofKind = (kind: number) => resources.filter(one => (one.moduleSubType || SubType.MARKETING) === kind)

  const [urgent] = ofKind(SubType.URGENT)
  if (urgent && claimSlot('popupUrgentTime')) return { name: 'urgent', resource: urgent }
  if (claimSlot('popupAuthTime') && (await lacksLicence())) return { name: 'auth' }

  const list = useUserStore().companyModel?.companyId ? await loadUnusedCoupons() : []
  if (list.length && claimSlot('popupCouponTime')) return { name: 'coupon', list }

  const resource = nextMarketing(ofKind(SubType.MARKETING))
  return resource && { name: 'marketing', resource }
}
