/*
 * Saves the edit form of a waybill that is on its way or unloaded but not yet received: price,
 * ends, times, weights, photos and aliases. The helpers each change one of these on a copy, and
 * several can refuse. The copy is settled and compared with any payment before photos are handled,
 * and only then is it written back over the stored waybill. New changes belong between the copy
 * and that last step.
 */
import type {
  DestinationCommand,
  saveWaybillModification,
  WaybillModification,
} from '../../../src/api/receiving/modification'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { nameOf } from '../../people/people'
import { RECEIVING } from '../../rights/receiving'
import { ownWaybill, trade } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { bothPrices, reprice } from '../../trade/prices'
import type { Waybill, WaybillStop } from '../../trade/records'
import { addPhotos, removePhotos, retime, reweigh, spreadOver } from '../../trade/settling/corrections'
import { requireSameIfPaid } from '../../trade/settling/payments'
import { settle } from '../../trade/settling/settlement'
import { requireStatus, stepTo, weighedAt } from '../../trade/waybills/waybills'
import { asPhoto } from '../waybills/corrections'
import { END_FIELDS } from '../waybills/shapes'
import { inKilograms } from './trial'

const DONE = { load: 'loaded', unload: 'unloaded' } as const
const SIDES = ['load', 'unload'] as const

/**
 * A time or photo can only be attached to a step that has happened, so a missing one is refused
 * with a message for its side.
 */
const stepAt = (waybill: Waybill, side: WaybillStop['side']) =>
  stepTo(waybill, DONE[side]) ?? refuse(side === 'load' ? '运单尚未装货' : '运单尚未卸货')

/**
 * Touches only the first and the last stop; stops in between keep their addresses.
 */
function move({ stops }: Waybill, command: DestinationCommand) {
  for (const [end, stop] of [
    ['departure', stops[0]],
    ['destination', stops.at(-1)!],
  ] as const) {
    if (!command[`${end}CityCode`] || !command[`${end}Lng`]) refuse('装卸货地址不完整')
    // A part of the address that was not sent becomes an empty text, so nothing of the old address
    // lingers beside the new one.
    for (const [name, field] of END_FIELDS) stop[field] = String(command[`${end}${name}`] ?? '')
  }
}

function changeTimes(waybill: Waybill, command: WaybillModification['waybillLoadTimeCommand']) {
  // Of two times that both move on, the later goes first and makes room.
  const isLater = new Date(command.loadTime ?? 0) > (weighedAt(waybill, 'load')?.at ?? 0)
  // With loading at 10:00 and unloading at 12:00 moved to 13:00 and 15:00, the unloading goes
  // first; otherwise the loading would stand after it for a moment. The list is copied because
  // reverse would turn SIDES itself around.
  for (const side of isLater ? [...SIDES].reverse() : SIDES) {
    // The form sends unchanged times too. Comparing them in timeText's format skips those, and a
    // side without a time is left alone.
    const time = command[`${side}Time`]
    if (time && time !== timeText(stepAt(waybill, side).at))
      retime(waybill, stepAt(waybill, side), new Date(time))
  }
}

function changeWeights(waybill: Waybill, command: WaybillModification['waybillWeightCommand']) {
  for (const side of SIDES) {
    const net = inKilograms(command[`${side}Weight`] ?? null)
    const gross = inKilograms(command[`${side}RoughWeight`] ?? null)
    reweigh(waybill, ...spreadOver(waybill, side, net, gross))
  }
}

function changePhotos(call: Call<undefined, WaybillModification>, waybill: Waybill) {
  const command = call.body.attachmentCommand
  if (!command) return
  for (const [side, name] of [
    ['load', 'load'],
    ['unload', 'unLoad'],
  ] as const) {
    // The command spells the unloading with a capital L inside, unlike the side's name used
    // elsewhere, hence the pairs above.
    removePhotos(
      waybill,
      command[`${name}DeleteAttachment`].map(photo => photo.attachmentId),
    )
    const added = command[`${name}InsertAttachment`].map(photo => asPhoto(call, photo))
    // The step is looked up only if there are photos to add, so a waybill that is not unloaded yet
    // can be saved without any for that side.
    if (added.length) addPhotos(call.of(trade), waybill, stepAt(waybill, side), added)
  }
}

const modification = area()

modification.on<typeof saveWaybillModification>(
  '/gateway/rdk-waybill/waybill-opt/update-waybill-info',
  RECEIVING.edit,
  call => {
    const { waybillId, unitPrice, aliasCommand, destinationCommand } = call.body
    const stored = ownWaybill(call, waybillId)
    requireStatus(stored, ['loaded', 'unloading', 'unloaded'], '修改')
    if (stored.receipt.parts.arrival) refuse('运单已收货，不能修改')
    // Written as a negation so that a missing price or NaN is refused as well; a test for 0 or
    // less would let them through.
    if (!(unitPrice > 0)) refuse('运费单价必须大于0')

    // Changed as a copy, so that a refusal on the way leaves all as it was.
    const waybill = { ...structuredClone(stored), driver: stored.driver }
    const { freight } = waybill
    // The form holds the exclusive price, so it is compared with that one. An equal price skips
    // reprice altogether.
    if (unitPrice !== bothPrices(freight.unitPrice, freight.terms).exclusive)
      reprice(waybill, String(unitPrice), nameOf(call.user))
    if (destinationCommand) move(waybill, destinationCommand)
    changeTimes(waybill, call.body.waybillLoadTimeCommand)
    changeWeights(waybill, call.body.waybillWeightCommand)
    requireSameIfPaid(stored, settle(waybill))
    // Adding photos is given the trade itself and not just the copy, so it waits until the payment
    // check has passed.
    changePhotos(call, waybill)
    // Copies the fields into the existing object, so whatever refers to the stored waybill sees
    // the changes. The driver was left out of the cloning so that it stays the same shared object.
    // Without a new destination the mileage is kept.
    Object.assign(stored, waybill, {
      sourceAlias: aliasCommand.goodsAlias,
      alias: aliasCommand.waybillAlias,
      remark: aliasCommand.remark,
      mileage: destinationCommand?.transportMileage ?? waybill.mileage,
    })
    return ok()
  },
)

export default modification
