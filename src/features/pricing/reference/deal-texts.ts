/*
 * Words a past deal for display: its route, its vehicle and load, and the person behind it. Parts
 * that are missing drop out, so no stray separators remain.
 */
import type { DealCase } from '@/api/pricing/pricing'
import { PricingUnit } from '@/configs/trade-codes'
import { asText } from '@/utils/text'
import type { Region } from './request'

/** "苏州 昆山" */
export const routeDisplayName = ({ cityName, districtName }: Region) =>
  [cityName, districtName]
    .map(name => name.trim().replace(/[省市区县]$/, ''))
    .filter(Boolean)
    .join(' ')

/**
 * A code without a word of its own is counted in vehicles, "车".
 */
const unitOf = (code: string) =>
  code === PricingUnit.CUBIC_METRE ? '立方' : PricingUnit.wordOf(code) || '车'

/** "13米/半挂/30吨" */
export const dealSpecs = ({ vehicleLength, carType, receivingNumber, pricingMd }: DealCase) =>
  [
    vehicleLength && `${vehicleLength}米`,
    carType?.replace(/^[重轻中]型|货车$/g, ''),
    Number(receivingNumber) && Number(receivingNumber) + unitOf(asText(pricingMd)),
  ]
    .filter(Boolean)
    .join('/')

/**
 * A deal without a surname is shown as "王老板".
 */
export const dealBoss = (deal: DealCase) => `${asText(deal.employeeUserSurname) || '王'}老板`
