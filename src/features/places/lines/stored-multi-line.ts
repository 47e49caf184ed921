/*
 * Carries lines with many stops between the editor and the platform. Reading puts the stops in
 * travel order, gives each its role and turns metres into kilometres. Saving checks the line,
 * leaves out placeholders, numbers the remaining stops and turns kilometres back into metres.
 * Fences are saved by a separate call, which needs stops that already have their ids.
 */
import { updateLineFenceRadius } from '@/api/places/addresses'
import { createMultiLine, queryMultiLineDetail, updateMultiLine } from '@/api/places/multi-lines'
import type { MultiLineStop } from '@/api/places/multi-lines'
import { stopWith } from '@/hooks/command/step'
import { kmToMetres, metresToKm, numberOf } from '@/utils/figures'
import type { Rule } from '@/utils/rules'
import { asText, isSameCode } from '@/utils/text'
import { SIDES } from '../address/address'
import { metresToKmText } from '../address/mileage'
import { readAddress, spellAddress } from '../address/spellings'
import { createLineStop, isStopFilled, type CommonLine, type LineStop } from './line'
import { stopComplaint } from './validation'

const ADDR_TYPES = { load: 1, unload: 2 }

function readStop(item: MultiLineStop) {
  // One unknown type fails the whole line. Skipping the stop would leave it out of the list that
  // the next save sends.
  const role = SIDES.find(side => isSameCode(ADDR_TYPES[side], item.addrType))
  if (!role) throw new Error('线路详情包含未知装卸类型，无法编辑或预览')
  const address = readAddress('stop', item)
  // Unit 0 stands for no unit. Half a pair of hours is read as none, since validation would refuse
  // it: 08:00 without a closing time becomes two empty texts. A missing radius is read as '', not
  // as the default of 1 for a new stop.
  return createLineStop(role, {
    ...address,
    ...(address.unitId === '0' && { unitId: '' }),
    ...(!(address.opensAt && address.closesAt) && { opensAt: '', closesAt: '' }),
    fenceEnabled: Boolean(item.elecFenceSw),
    radiusKm: asText(item.electronicFenceRadius),
  })
}

export interface LineSelection {
  lineId: string
  orgId?: string
  /** The platform's answer doesn't name it. */
  orgName?: string
}

export async function fetchMultiLine({ lineId, orgId, orgName = '' }: LineSelection): Promise<CommonLine> {
  const { model } = await queryMultiLineDetail({ lineId, orgId: orgId || undefined })
  if (!model?.addressList?.length) throw new Error('该线路暂无地址信息，请刷新后重试')
  // The list is copied because sort works in place. Type 1 before type 2 gives all loading before
  // all unloading, as CommonLine requires of its stops.
  return {
    id: asText(model.lineId) || lineId,
    name: asText(model.lineShortName),
    orgId: asText(model.orgId ?? orgId),
    orgName,
    mode: 'multiple',
    mileageKm: metresToKmText(model.lineMileage),
    transportMileageKm: metresToKm(model.transportMileage, { decimals: 3 }),
    stops: [...model.addressList]
      .sort((one, other) => one.addrType - other.addrType || one.addrSortNo - other.addrSortNo)
      .map(readStop),
  }
}

/**
 * The index must come from the list without placeholders, or the numbers would have gaps. What
 * follows the spread replaces what spellAddress wrote, so a unit is sent by its id and never by
 * its name.
 */
const spellStop = (stop: LineStop, index: number): MultiLineStop => ({
  ...spellAddress('stop', stop),
  addrId: stop.id || undefined,
  addrInstId: numberOf(stop.unitId),
  addrInstName: undefined,
  addrType: ADDR_TYPES[stop.role],
  addrSortNo: index + 1,
  // A stop gets its fence once it is stored.
  electronicFenceRadius: stop.id ? numberOf(stop.radiusKm) : undefined,
})

/** The platform takes regions and units by their codes only. */
const codeRules = ({ shortName }: LineStop): Rule<LineStop>[] => [
  [
    stop => ![stop.province, stop.provinceName, stop.city, stop.cityName].every(Boolean),
    `请重新选择「${shortName}」的位置，补全省市编码`,
  ],
  [
    ({ unitId, unitName }) => (unitId || unitName) && numberOf(unitId) === undefined,
    `请重新选择「${shortName}」的单位，单位名称不支持自由输入`,
  ],
]

export async function saveMultiLine(line: CommonLine) {
  const complaint = stopComplaint(line.stops, codeRules)
  if (complaint) stopWith(complaint)
  // '12.345' becomes 12345. The second figure is missing while the distance is unknown, and
  // stopWith then throws before anything is sent.
  const [lineMileage, transportMileage] = [line.mileageKm, line.transportMileageKm].map(km => kmToMetres(km))
  if (lineMileage === undefined) stopWith('请输入线路里程')
  if (transportMileage === undefined) stopWith('请先成功获取参考运输里程后再提交')

  const fields = {
    lineShortName: line.name.trim(),
    orgId: line.orgId,
    lineMileage,
    transportMileage,
    addressList: line.stops.filter(isStopFilled).map(spellStop),
  }
  await (line.id ? updateMultiLine({ ...fields, lineId: line.id }) : createMultiLine(fields))
}

export async function saveFences({ id, stops }: CommonLine) {
  // Placeholders aren't filtered out here, so a single stop without an id stops the save.
  if (!stops.every(stop => stop.id)) stopWith('缺少线路或站点地址ID，请返回列表刷新后重试')
  // The outer lineId is the line's, while the one in each command is the id of a stop.
  await updateLineFenceRadius({
    lineId: id,
    addressCommands: stops.map(stop => ({
      lineId: stop.id,
      electronicFenceRadius: numberOf(stop.radiusKm),
      elecFenceSw: stop.fenceEnabled,
    })),
  })
}
