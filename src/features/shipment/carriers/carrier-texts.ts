/*
 * Turns the chosen carriers and the demands on them into short texts, and masks the middle of
 * codes and names.
 */
import type { CarrierRequirement, DesignatedCarrier } from '@/api/shipment/shipment-types'
import { Switch } from '@/configs/trade-codes'

/** Always five stars, however long the middle is. */
const maskMiddle = (text: string, keepStart: number, keepEnd: number) =>
  text.length > keepStart + keepEnd ? `${text.slice(0, keepStart)}*****${text.slice(-keepEnd)}` : text

/**
 * A code of 18 characters keeps its first and last 4 around the stars; one of 8 or fewer stays
 * whole.
 */
export const maskCreditCode = (code: string) => maskMiddle(code, 4, 4)

export function summarizeAssignedCarriers(carriers: DesignatedCarrier[]) {
  // Only a single carrier is named; several become a count such as 3个.
  if (carriers.length > 1) return `${carriers.length}个`
  return maskMiddle(carriers[0]?.companyName ?? '', 2, 4)
}

export const summarizeRequirement = (asked: CarrierRequirement = {}) =>
  [
    asked.registeredCapitalReq && `注册资金${asked.registeredCapitalReq}万元`,
    asked.performanceBond && `保证金${asked.performanceBond}元`,
    asked.trackService === Switch.ON ? '需要轨迹' : '无需轨迹',
  ]
    .filter(Boolean)
    .join(' · ')
