// What the first step must hold, but for its fees.
import { MAX_SHORT_NAME_LENGTH, SIDE_WORDS } from '@/features/places/address/address'
import { validateLineMileage } from '@/features/places/address/mileage'
import { MAX_STOPS } from '@/features/places/lines/line'
import { validateNodeTimeOrder } from '@/features/shipment/places/stop-times'
import { firstComplaint, type Rule } from '@/utils/rules'
import { lengthOf } from '@/utils/text'
import { editedIdOf, orderOf, type TmsWaybillForm } from './form'
import { hasAnyMeasure } from './goods'
import { findFaultyRow, totalsComplaint } from './goods-rules'
import { endsOfRoute, hasDuplicateStops, hasLocation, stopTimesOf, type TmsStop } from './stops'

/**
 * Shared by both layouts: the route check of the multi layout and the general rules give the same
 * text for one point used twice.
 */
export const DUPLICATE_STOPS = '线路节点装卸货地址不支持重复'
export const TOO_MANY_STOPS = `最多仅支持${MAX_STOPS}条地址，无法添加更多`

/**
 * The address complaint stands twice on purpose. A stop with neither detail nor location is sent
 * to the address list first, even when its short name is missing too. One with a detail but no
 * short name is asked for the name first, and the last rule then catches a detail without a
 * location or a location without a detail.
 */
function stopComplaint(stop: TmsStop) {
  const word = SIDE_WORDS[stop.side]
  const unlocated = `${word}详细地址须从地址推荐列表中选择结果，或点击地图图标选点，以更新经纬度`
  return firstComplaint<TmsStop>(
    [
      [({ detail }) => !detail && !hasLocation(stop), unlocated],
      [({ shortName }) => !shortName, `请输入${word}地简称`],
      [({ shortName }) => lengthOf(shortName) > MAX_SHORT_NAME_LENGTH, `${word}地简称不能超过20个字符`],
      [({ detail }) => !detail || !hasLocation(stop), unlocated],
    ],
    stop,
  )
}

/**
 * Times are compared last, once every stop has passed and no point occurs twice, so their order is
 * not judged on half-filled stops.
 */
function validateRouteNodes(stops: TmsStop[]) {
  if (stops.length > MAX_STOPS) return TOO_MANY_STOPS
  return (
    stops.map(stopComplaint).find(Boolean) ??
    (hasDuplicateStops(stops) ? DUPLICATE_STOPS : validateNodeTimeOrder(stops.map(stopTimesOf)))
  )
}

const isUnnamed = ({ shortName, detail }: TmsStop) => !shortName || !detail

/**
 * Duplicates are looked for here as well, because the route check is skipped outside the multi
 * layout. The rules read the first goods row without testing for it, so a form needs at least one
 * row.
 */
const RULES: Rule<TmsWaybillForm>[] = [
  [({ stops }) => hasDuplicateStops(stops), DUPLICATE_STOPS],
  [({ stops }) => isUnnamed(endsOfRoute(stops).load), '请选择装货地'],
  [({ stops }) => isUnnamed(endsOfRoute(stops).unload), '请选择卸货地'],
  [({ goods }) => !goods[0].name, '请填写货物名称'],
  [form => orderOf(form) && !hasAnyMeasure(form.goods[0]), '总数量、重量、体积至少填写一项'],
  [form => !editedIdOf(form) && !form.orgId, '请选择所属组织'],
]

/**
 * Compares the two ends alone, as plain text. An empty loading phone passes, so two blank numbers
 * are no clash.
 */
function phonesComplaint({ stops }: TmsWaybillForm) {
  const { load, unload } = endsOfRoute(stops)
  return load.phone && load.phone === unload.phone ? '装卸货联系人电话相同，请重新修改' : undefined
}

/**
 * The order decides which complaint the user sees when several apply: a faulty goods row comes
 * before a missing place. Each part must give undefined, not an empty text, to let the next one
 * speak.
 */
export const planComplaint = (form: TmsWaybillForm, { isMultiLayout = false } = {}) =>
  (isMultiLayout ? validateRouteNodes(form.stops) : undefined) ??
  findFaultyRow(form)?.complaint ??
  firstComplaint(RULES, form) ??
  validateLineMileage(form.lineMileage, { required: false }) ??
  totalsComplaint(form) ??
  phonesComplaint(form)
