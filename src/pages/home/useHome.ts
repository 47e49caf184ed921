import ShipmentHome from '@/features/home/ShipmentHome.vue'
import { refreshWhiteList } from '@/features/shipment/navigation/white-list'
import { onShow } from '@/kit/pages'
import { loadRights } from '@/store/rights'
import { useTokenStore } from '@/store/token'

/** The home that the tab shows. What the user may do and which form his company has are asked anew at each show. */
export function useHome() {
  onShow(() => {
    if (!useTokenStore().isLogin) return
    void refreshWhiteList()
    // The request client has told the user.
    loadRights({ force: true }).catch(() => {})
  })
  return ShipmentHome
}
