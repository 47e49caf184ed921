// How the platform's margin on a freight is explained to the shipper.
import type { DictItem } from '@/api/platform/dictionaries'
import type { FreightDiffRateAlert } from '@/api/pricing/freight-margins'
import { asText, isSameCode } from '@/utils/text'

export interface AlertLine {
  text: string
  /** Per cent. */
  rate?: number
  /** Opens the list of light trucks. */
  link?: string
}

/**
 * Zero counts as unset, as a number or as text, so a fixed rate of 0 falls through to the later
 * explanations.
 */
const isRateSet = (rate: unknown) => asText(rate) !== '' && Number(rate) !== 0
const isYes = (code: unknown) => isSameCode(code, '10')

/** The first explanation that applies; none when no rate is set. */
export function explainFreightDiffRate(alert: FreightDiffRateAlert, isForOrderShipper: boolean): AlertLine[] {
  const { fixFreightDiffRate, lightTruckRate, shortPourRate, defaultRate, shipperCompanyName } = alert
  // A regional company with the switch open has its own rates, unless it is also a network freight
  // company; then the general rates below apply.
  const hasOwnRates =
    isYes(alert.isRegionalCompany) &&
    isYes(alert.isOpenDiffRateSwitch) &&
    !isYes(alert.isNetworkFreightCompany)
  // An alert without a short-haul mileage shows "-" in place of the number.
  const shortHaul = `运输距离小于${asText(alert.shortPourMileage) || '-'}公里,费率`
  const otherwise = { text: '2、不满足时,费率', rate: defaultRate }

  if (hasOwnRates && !isForOrderShipper && isRateSet(fixFreightDiffRate)) {
    return [{ text: '固定运费差价率', rate: fixFreightDiffRate }]
  }
  // This line names the shipper and carries no rate. Without a shipper name the general rates are
  // explained instead.
  if (hasOwnRates && isForOrderShipper && isYes(alert.hasCustomerCostDiffRate) && shipperCompanyName) {
    return [{ text: `使用发货方【${shipperCompanyName}】客户成本差价率` }]
  }
  // Both rates have to be tested together before either alone, or the four-line answer would never
  // be reached. A vehicle that meets both conditions gets the higher rate: 2 and 3.5 give 3.5.
  if (isRateSet(lightTruckRate) && isRateSet(shortPourRate)) {
    return [
      { text: '1、承运车辆为轻卡车辆时:费率', rate: lightTruckRate, link: '查看车辆类型' },
      { text: `2、${shortHaul}`, rate: shortPourRate },
      { text: '3、两者都满足时,费率', rate: Math.max(Number(lightTruckRate), Number(shortPourRate)) },
      { text: '4、两者都不满足时,费率', rate: defaultRate },
    ]
  }
  if (isRateSet(lightTruckRate)) {
    return [{ text: '1、承运车辆为轻卡车辆时:', rate: lightTruckRate, link: '查看轻卡车辆类型' }, otherwise]
  }
  if (isRateSet(shortPourRate)) return [{ text: `1、${shortHaul}`, rate: shortPourRate }, otherwise]
  return isRateSet(defaultRate) ? [{ text: '运费差价率', rate: defaultRate }] : []
}

/** By the first letter of a vehicle type's code. */
const TRUCK_GROUPS = { 货车: /^H/i, 半挂车: /^B/i, 全挂车: /^G/i, '牵引车/专项作业车': /^[QZ]/i }

/**
 * Each group is returned even when its names are empty. A type whose code begins with none of
 * these letters, or that has no name, appears in no group.
 */
export const groupLightTrucks = (types: DictItem[]) =>
  Object.entries(TRUCK_GROUPS).map(([title, code]) => ({
    title,
    names: types.filter(type => type.valueName && code.test(type.dictValue)).map(type => type.valueName),
  }))
