import { latest } from '@/async/latest'
import type { CodeOf } from '@/configs/codes'
import { CapacityType } from '@/configs/trade-codes'
import { isGranted } from '@/store/rights'
import { usePublishPageContext } from '../context/context'
import { ShipmentRights } from '../rights'

/** What a tap on "找司机" or "找承运商" does. Whoever is refused has been told why. */
export function useCapacityChoice() {
  const { form, changeCapacityType } = usePublishPageContext()
  return latest(
    async (type: CodeOf<typeof CapacityType>) =>
      type === CapacityType.DRIVER || (await isGranted(ShipmentRights.findCarrier))
        ? type
        : form.publishMainBodyType,
    type => void changeCapacityType(type),
  ).run
}
