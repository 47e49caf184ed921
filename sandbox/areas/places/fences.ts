import type {
  FenceCommand,
  updateAddressFenceRadius,
  updateLineFenceRadius,
} from '../../../src/api/places/addresses'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Entry } from '../../trade/places'
import { book, findEntry } from './book'

/** The circles around addresses and stops within which a driver counts as arrived. */
const fences = area()

/** All or none. A fence that is off needs no radius. */
function setFences(entry: Entry | undefined, commands: FenceCommand[]) {
  if (!entry) return fail('地址或线路不存在')
  const stops = structuredClone(entry.stops)
  const waiting = new Set(stops)
  for (const { lineId, elecFenceSw: isOn, electronicFenceRadius: sent } of commands) {
    // A line can call at one address twice.
    const stop = [...waiting].find(({ id }) => id === lineId)
    if (!stop) return fail('站点不存在，请刷新后重试')
    waiting.delete(stop)
    const radius = sent === undefined ? undefined : Number(sent)
    if (isOn && !(Number(radius) > 0)) return fail('围栏半径须大于0')
    stop.fence = { isOn, radius }
  }
  entry.stops = stops
  return ok()
}

fences.on<typeof updateAddressFenceRadius>(
  'S /common-address/update-address-electronicFenceRadius',
  'anybody',
  ({ of, user, body }) => setFences(findEntry(of(book), user.company?.companyId, body.lineId), [body]),
)

fences.on<typeof updateLineFenceRadius>(
  'S /common-address/update-line-electronicFenceRadius',
  'anybody',
  ({ of, user, body }) =>
    setFences(findEntry(of(book), user.company?.companyId, body.lineId), body.addressCommands),
)

export default fences
