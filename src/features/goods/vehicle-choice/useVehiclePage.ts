/*
 * Runs the page on which vehicle lengths and types are chosen, for a shipment form or for a goods
 * source being changed. The asker supplies the shipment and takes the choice back. Loading fetches
 * the offer, restores the earlier choice against it and may propose cold-chain types instead;
 * confirming saves the selection as a requirement and then leaves.
 */
import { ref } from 'vue'
import { once } from '@/async/once'
import { loadColdChainTypes, loadVehicleOffer } from '@/features/cargo/vehicles/offer'
import { restoreSelection, toRequirement } from '@/features/cargo/vehicles/requirement'
import { constrain, withDefaults, type VehicleSelection } from '@/features/cargo/vehicles/selection'
import { isUnrestrictedVehicleAllowed } from '@/features/shipment/model/kinds'
import { vehicleModelPage } from '@/features/shipment/pages'
import { MODIFY_GOODS_FROM } from '../modify/vehicle-bridge'
import { AFTER_GOODS } from '@/features/shipment/goods/pages'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePage } from '@/kit/pages'
import { parseRecord } from '@/utils/json'
import { goodsSourceAsAsker, useFormAsAsker } from './askers'

export function useVehiclePage(isClassic: boolean) {
  const { from, pageFrom } =
    parseRecord<Record<'from' | 'pageFrom', string>>(vehicleModelPage.useQuery().query) ?? {}
  const isForGoodsSource = from === MODIFY_GOODS_FROM
  // The asker is settled once, during setup, and both loading and confirming save through it.
  const { shipment, save, page: askingPage } = isForGoodsSource ? goodsSourceAsAsker() : useFormAsAsker()
  const page = usePage()
  const leave = useLeave(askingPage)
  const selection = ref<VehicleSelection>({ lengths: [], types: [] })

  const loaded = useLoaded(async () => {
    const goods = shipment.goodsItemInfo
    const [offer, coldChainTypes] = await Promise.all([
      loadVehicleOffer(goods, !isClassic && isUnrestrictedVehicleAllowed(shipment)),
      isClassic || pageFrom === AFTER_GOODS ? loadColdChainTypes(goods) : [],
    ])
    // For a goods source the restored choice isn't saved here; its change waits for the
    // confirmation.
    const restored = restoreSelection(offer, shipment)
    // What no longer suits the goods leaves the form, even if the user now goes back.
    if (restored.types.length && !isForGoodsSource && page.onTop) save(toRequirement(offer, restored))
    // New goods overrule an earlier choice; the classic page only fills a gap.
    const proposes = coldChainTypes.length > 0 && !(isClassic && restored.types.length)
    // A classic page with a saved length but no type keeps that length beside the proposed types.
    // The other page proposes types alone and leaves lengths to the defaults.
    const proposal = { lengths: isClassic ? restored.lengths : [], types: coldChainTypes }
    selection.value = withDefaults(offer, proposes ? constrain(offer, proposal) : restored)
    return offer
  })

  const confirm = once(async (isComplete: () => boolean) => {
    const { lengths, types } = selection.value
    // On the classic page an empty choice for a form is allowed: it leaves without saving, without
    // a success message and without asking `isComplete`.
    if (isClassic && !isForGoodsSource && !lengths.length && !types.length) return leave()
    if (!isComplete()) return
    // Needs the loaded offer, so confirming makes sense only after `loaded` has its data.
    save(toRequirement(loaded.data.value!, selection.value))
    await leave('选择成功')
  })

  return { loaded, selection, confirm }
}
