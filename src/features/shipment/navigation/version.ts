// Loaded when the app starts, so it must not import anything of the form.
import { ref } from 'vue'
import { storage } from '@/kit/storage'
import { keep } from '@/store/persistence'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

export type ShipmentVersion = 'professional' | 'simple'

function versionKey() {
  const { userModel, companyModel } = useUserStore()
  const scope = [asText(userModel?.userBaseId) || 'anonymous', asText(companyModel?.companyId) || 'personal']
  return ['shipment-home-version', ...scope].join(':')
}

/** Storage isn't reactive: counting the writes makes readers update. */
const writes = ref(0)

/** What this user has chosen for this company. Whoever reads it is told when it changes. */
export function getStoredShipmentVersion(): ShipmentVersion | undefined {
  void writes.value
  const stored = storage.get(versionKey())
  return stored === 'professional' || stored === 'simple' ? stored : undefined
}

export function setStoredShipmentVersion(version: ShipmentVersion) {
  keep(versionKey(), version)
  writes.value++
}
