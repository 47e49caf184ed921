/*
 * Derives from the page query and the shipment draft which side the address page edits and which
 * rows it shows or demands.
 */
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { useOpenedFromForm } from '@/features/shipment/draft/useOpenedFromForm'
import { isFindCarrier, isSpecialInvoice } from '@/features/shipment/form/kinds'
import { placePage } from '@/features/shipment/pages'

/** Whom the page serves, and which rows it therefore shows and demands. */
export function useOpening() {
  const query = placePage.useQuery()
  const { draft, scene, visible, trackField } = useOpenedFromForm()
  // Anything but 'unload' counts as loading, a missing type included.
  const side: Side = query.type === 'unload' ? 'unload' : 'load'
  const isForWaybill = query.from === 'tmsWaybill'
  const isSimple = scene === 'simple'
  const isForDrivers = !isForWaybill && !isFindCarrier(draft)

  // needsTime doesn't depend on hasTime, so it can be true where hasTime is false. On the
  // unloading side of a driver shipment, a contact is needed only outside the simple scene and
  // with a special invoice.
  return {
    side,
    sideWord: SIDE_WORDS[side],
    draft,
    scene,
    trackField,
    /** A TMS waybill asks for the place alone. */
    isForWaybill,
    asksForContact: Boolean(query.isNeedContact),
    hasShortName: visible('addressShortName'),
    hasUnit: !isForWaybill && visible('locInstName'),
    hasTime: isForDrivers && visible('loadingTime', false),
    needsTime: !isSimple || side === 'load',
    needsContact: isForDrivers && !isSimple && (side === 'load' || isSpecialInvoice(draft)),
  }
}

export type Opening = ReturnType<typeof useOpening>
