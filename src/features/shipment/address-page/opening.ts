import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { parseRecord } from '@/utils/json'
import { useOpenedFromForm } from '../draft/useOpenedFromForm'
import { isFindCarrier, isSpecialInvoice } from '../model/kinds'
import { placePage } from '../pages'
import type { AskedPlace } from '../places/choose-place'

/** Whom the page serves, and which rows it therefore shows and demands. */
export function useOpening() {
  const query = placePage.useQuery()
  const { draft, scene, visible, trackField } = useOpenedFromForm()
  const side: Side = query.type === 'unload' ? 'unload' : 'load'
  const isForWaybill = query.from === 'tmsWaybill'
  const isSimple = scene === 'simple'
  const isClassic = scene === 'classic'
  /** A carrier order says where its goods are. A waybill finds the same draft, and has nothing to do with it. */
  const isLocked = !isForWaybill && Boolean(draft.isFromCarrierOrder)
  const isForDrivers = !isForWaybill && !isFindCarrier(draft)

  return {
    side,
    sideWord: SIDE_WORDS[side],
    draft,
    scene,
    trackField,
    isClassic,
    isLocked,
    isForWaybill,
    asked: parseRecord<AskedPlace>(query.asked),
    /** On the newer page a waybill asks for the place alone. */
    hasContact: !isForWaybill || isClassic,
    mayKeepInBook: !isForWaybill && !isClassic,
    asksForContact: Boolean(query.isNeedContact),
    hasShortName: !isClassic && !isLocked && visible('addressShortName'),
    hasUnit: !isForWaybill && !isClassic && visible('locInstName'),
    hasTime: isForDrivers && !isClassic && visible('loadingTime', false),
    needsTime: !isSimple || side === 'load',
    needsContact: isForDrivers && !isSimple && (side === 'load' || isSpecialInvoice(draft)),
  }
}

export type Opening = ReturnType<typeof useOpening>
