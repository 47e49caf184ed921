/*
 * Gives names to the ids of the cargo rights, each passed through `right` once, when the module
 * loads.
 */
import { right } from '@/store/rights'

export const CargoRights = {
  capacityPool: right('630707314315106'),
  rentals: right('632682638946305'),
  goodsNames: {
    view: right('756923408661623'),
    add: right('164793504928222'),
    edit: right('164796487968910'),
    release: right('164800245470729'),
  },
  blacklist: {
    view: right('868305186905184'),
    add: right('164270394315503'),
    release: right('164276202293129'),
  },
}
