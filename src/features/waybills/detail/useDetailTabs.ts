import { computed, ref, type Ref } from 'vue'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { usePermissionStore } from '@/store/permission'
import { loadRights, may } from '@/store/rights'
import { isSameCode } from '@/utils/text'
import type { WaybillRecord, WaybillSide } from '../model/readers'
import { WaybillRights } from '../rights'

const TABS = [
  { value: 'info', label: '运单信息', needs: WaybillRights.infoTab },
  { value: 'tracking', label: '查看跟踪', needs: WaybillRights.trackingTab },
]

/** The tabs that the user may see. What is known of their rights serves while they are asked for anew. */
export function useDetailTabs(side: WaybillSide, waybill: Ref<WaybillRecord | undefined>) {
  const store = usePermissionStore()
  const rights = useLoaded(() => loadRights({ force: true }))
  onReturn(rights.refresh)

  // Whether a consignor may follow its steps, the waybill itself says.
  const tabs = computed(() =>
    TABS.filter(({ value, needs }) =>
      side === 'own' ? may(needs) : value === 'info' || isSameCode(waybill.value?.viewWaybillTrackFlag, 1),
    ),
  )
  const chosen = ref('')
  const tab = computed({
    get: () => (tabs.value.find(({ value }) => value === chosen.value) ?? tabs.value.at(0))?.value ?? '',
    set: value => (chosen.value = value),
  })
  return { rights, areRightsKnown: computed(() => store.isSynced), tabs, tab }
}
