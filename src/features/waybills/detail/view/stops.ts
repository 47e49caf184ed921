/*
 * Cuts each stop of the route down to what the viewer may see. The address lines need the right to
 * the detail of that side, the title of a loading stop goes through viewed, and a consigned
 * waybill can gain a line of opening hours.
 */
import type { WaybillDetail } from '@/api/waybills/waybills'
import { isConsigned, mayView, viewed } from '../../model/consigned'
import { isMultiLoadWaybill } from '../../model/kinds'
import { shownStops, type RouteNode } from '../../route/route-nodes'

/** The stops, with as much of each as may be seen. */
export const viewedStops = (waybill: WaybillDetail, nodes: RouteNode[]) =>
  shownStops(nodes, !isConsigned(waybill) && isMultiLoadWaybill(waybill)).map((stop, index) => {
    // The node is found by the stop's index, so shownStops has to keep the order of nodes and drop
    // none before the last stop shown.
    const { side, opensAt, closesAt } = nodes[index]
    const isOpen = mayView(waybill, side === 'load' ? 'departureAddressDetail' : 'destinationAddressDetail')
    // An unloading stop tells its hours even when its address lines are withheld; a loading stop
    // doesn't.
    const tellsHours = isConsigned(waybill) && opensAt && closesAt && (isOpen || side === 'unload')
    return {
      ...stop,
      title: side === 'load' ? viewed(waybill, 'departureAddress', stop.title) : stop.title,
      lines: [...(isOpen ? stop.lines : []), tellsHours ? `营业时间:${opensAt}-${closesAt}` : ''],
    }
  })
