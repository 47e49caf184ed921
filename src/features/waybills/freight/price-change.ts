import { onScopeDispose, ref } from 'vue'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { until } from '@/async/until'
import { useCommand } from '@/hooks/command/useCommand'
import { bus } from '@/kit/bus'
import { usePage } from '@/kit/pages'
import { isConsigned } from '../model/consigned'
import { canOpenFreightModify } from '../model/rules'
import { WaybillRights } from '../rights'
import { WAYBILL_SIDES } from '../sides'
import { trackWaybillEvent } from '../tracking'

/** Only what the company does with its own waybills is tracked. */
export const trackPriceChange = (event: string, waybill: WaybillDetail) =>
  isConsigned(waybill) || trackWaybillEvent(event, waybill, WAYBILL_SIDES.own.pageNames.detail)

/** When the sheet for a new unit price is open: on a tap, and after a new destination, which may call for one. */
export function usePriceChange(waybill: () => WaybillDetail) {
  const isOpen = ref(false)
  const { run: open } = useCommand({
    needs: WaybillRights.changePrice,
    run() {
      trackPriceChange('cargo_btn_edit_freight', waybill())
      isOpen.value = true
    },
  })

  const page = usePage()
  async function offerNewPrice({ waybillId }: { waybillId: string }) {
    if (waybillId !== waybill().waybillId) return
    await until(() => page.onTop)
    isOpen.value = canOpenFreightModify(waybill())
  }
  bus.on('open-modify-freight-after-destination-change', offerNewPrice)
  onScopeDispose(() => bus.off('open-modify-freight-after-destination-change', offerNewPrice))

  return { isOpen, open }
}
